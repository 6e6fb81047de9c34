import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'

interface Warehouse {
  warehouseId: number
  /** 仓库编码 */
  ckbm: string
  /** 仓库名称 */
  ckmc: string
  bz: string
}

/** 选择仓库 */
export default class ChooseWarehouse extends Chooser<Warehouse> {
  endpoint = 'ckbm_list' as const
  name = '选择仓库'
  hint = '搜索仓库编码、仓库名称'
  loadsOnce = true

  protected paged() { return super.paged(20) }

  body() { return { ...super.body(), qy: this.given.qy ?? false } }

  idOf(row: Warehouse) { return row.warehouseId }
  card({ ckbm, ckmc, bz }: Warehouse) { return { title: `${ckbm}\u00A0\u00A0\u00A0${ckmc}`, subtitle: bz } }

  write({ warehouseId, ckbm, ckmc }: Warehouse): Written {
    switch (this.given.type ?? '') {
      // The goods lie somewhere else in another warehouse.
      case '': return { shopinfo: { ckid: warehouseId, ckbm, ckmc, cwid: '', cwmc: '' }, ck_idx: true }
      case '2': return { order: { dcbmId: warehouseId, dcbm: ckbm, dcck: ckmc } }
      case '3': return { order: { drbmId: warehouseId, drbm: ckbm, drck: ckmc } }
      default: return {}
    }
  }
}
