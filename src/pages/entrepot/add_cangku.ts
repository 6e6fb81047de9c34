/*
 * Lets a warehouse be picked for whichever field the given type stands for. The choice runs
 * through the inherited chooser, and `write` adjusts its result for goods lines.
 */
import type { Warehouse } from '@/shared/endpoints/warehouses'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { chooseWarehouse } from '@/families/choosers/goods'

/** 选择仓库 */
export default class ChooseWarehouse extends Chooser<Warehouse> {
  endpoint = 'ckbm_list' as const
  name = '选择仓库'
  hint = '搜索仓库编码、仓库名称'
  loadsOnce = true

  protected paged() { return super.paged(20) }

  /**
   * Without a `qy` from the opener, false is sent rather than nothing.
   */
  body() { return { ...super.body(), qy: this.given.qy ?? false } }

  idOf(row: Warehouse) { return row.warehouseId }
  card({ ckbm, ckmc, bz }: Warehouse) { return { title: ckmc, subtitle: [ckbm, bz].filter(Boolean).join(' · ') } }

  get role() { return chooseWarehouse.roleOf(this.given.type) }

  /** The goods lie somewhere else in another warehouse. */
  write(row: Warehouse): Written {
    // Only a result with `shopinfo` has a place to clear; otherwise the rest is passed on
    // unchanged.
    const { shopinfo, ...others } = super.write(row)
    return shopinfo ? { shopinfo: { ...shopinfo, cwid: '', cwmc: '' } } : others
  }
}
