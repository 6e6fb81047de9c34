import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'

interface Location {
  detailsId: number
  cwmc: string
}

/** 选择仓位: a place in the warehouse `ckbm` */
export default class ChooseLocation extends Chooser<Location> {
  endpoint = 'cwmc_list' as const
  name = '选择仓位'
  hint = '搜索仓位名称'
  loadsOnce = true

  protected paged() { return super.paged(20) }

  body() { return { ...super.body(), warehouseCode: this.given.ckbm ?? '' } }

  idOf(row: Location) { return row.detailsId }
  card({ cwmc }: Location) { return { title: cwmc, subtitle: `${this.given.ckbm ?? ''}\u00A0\u00A0\u00A0${this.given.ckmc ?? ''}` } }

  write({ detailsId, cwmc }: Location): Written {
    switch (this.given.type ?? '') {
      case '': return { shopinfo: { cwid: detailsId, cwmc }, cw_idx: true, isscreen: undefined }
      case '2': return { client: { dccwId: detailsId, dccw: cwmc }, isscreen: undefined }
      case '3': return { client: { drcwId: detailsId, drcw: cwmc }, isscreen: undefined }
      default: return { isscreen: undefined }
    }
  }
}
