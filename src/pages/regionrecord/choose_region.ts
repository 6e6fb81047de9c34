import type { District } from '@/shared/endpoints/districts'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'

/** 选择小区 */
export default class ChooseDistrict extends Chooser<District> {
  endpoint = 'regional_list' as const
  name = '选择小区'
  counted = false
  hint = '搜索小区名称'
  /** A district that was added isn't chosen yet: it stands in this list on return. */
  adds = { page: '/pages/regionrecord/add_region', query: { enterindex: undefined } }

  body() { return { ...super.body(), qy: true } }

  idOf(row: District) { return row.archiveId }
  card({ xqmc, xqlx, xqdz }: District) { return { title: xqmc, figure: xqlx, address: xqdz } }

  /**
   * The customer's record also keeps further addresses; its `addresssign` tells which kind is being edited. A home that
   * was entered in this district already says more than the district's own address.
   */
  write({ archiveId, xqmc, xqdz }: District): Written {
    const block = String(this.below.addresssign ?? 1) === '1' ? 'client' : 'address'
    const home = String(this.below[block]?.shdz ?? '')
    const isThere = [xqdz, xqmc].some((place) => place && home.includes(place))
    return { [block]: { ssxqId: archiveId, ssxq: xqmc, shdz: isThere ? home : xqdz } }
  }
}
