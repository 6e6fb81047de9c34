import type { District } from '@/shared/endpoints/districts'
import { sent } from '@/shared/input'
import { Chooser } from '@/families/chooser/chooser'
import { choose } from '@/shell/feedback'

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

  /** A district brings its address. A home that was entered in it says more than that; what else was typed is replaced only if the user says so. */
  async choose({ archiveId, xqmc, xqdz }: District) {
    if (!this.below) return
    // The customer's record also keeps further addresses; its `addresssign` tells which kind is being edited.
    const block = String(this.below.addresssign ?? 1) === '1' ? 'client' : 'address'
    const [home, before] = [this.below[block]?.shdz, this.below[block]?.ssxq].map((text) => String(sent(text ?? '')))
    const isThere = !xqdz || [xqdz, xqmc].some((place) => home.includes(place))
    const isTyped = home && !this.list.rows.some((district) => district.xqdz === home)
    const addresses = isThere ? [home] : isTyped ? [...before ? [] : [xqdz + home], home, xqdz] : [xqdz]
    const index = addresses.length > 1 ? await choose(addresses, '送货地址') : 0
    if (index !== undefined) this.finish({ [block]: { ssxqId: archiveId, ssxq: xqmc, shdz: addresses[index] } })
  }
}
