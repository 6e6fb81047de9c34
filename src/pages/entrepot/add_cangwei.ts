/*
 * Lets a storage place be picked within one warehouse, whose code the opener passes as `ckbm`. The
 * request is limited to it, and the cards show its name, or its code if no name was given.
 */
import type { SavedLocation } from '@/shared/endpoints/warehouses'
import { Chooser } from '@/families/chooser/chooser'
import { chooseLocation } from '@/families/choosers/goods'

/** 选择仓位: a place in the warehouse `ckbm` */
export default class ChooseLocation extends Chooser<SavedLocation> {
  endpoint = 'cwmc_list' as const
  name = '选择仓位'
  hint = '搜索仓位名称'
  loadsOnce = true

  protected paged() { return super.paged(20) }

  body() { return { ...super.body(), warehouseCode: this.given.ckbm ?? '' } }

  idOf(row: SavedLocation) { return row.detailsId }
  card({ cwmc }: SavedLocation) { return { title: cwmc, subtitle: this.given.ckmc ?? this.given.ckbm } }
  get role() { return chooseLocation.roleOf(this.given.type) }
}
