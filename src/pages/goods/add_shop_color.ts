/*
 * Offers the stock of one article by batch and writes the tapped row into the line being edited on
 * the page below. The article comes in the query, sorting and the choice to see empty stock from
 * the page itself.
 */
import { billKinds } from '@/shared/bill-kinds'
import type { Component } from 'vue'
import { choice, toggle } from '@/components/filters/declare'
import type { StockRow } from '@/shared/endpoints/catalogue'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import StockPlaces from './StockPlaces.vue'

/**
 * The ids run from 1 to 4 in this order; body() sends 0 when nothing is chosen.
 */
const orders = ['可售库存升序', '可售库存降序', '实时库存升序', '实时库存降序'].map((title, index) => ({ title, id: index + 1 }))

/** 批次色号: what there is of the goods of a line, by batch; a tap takes the batch with its place and grade. */
export default class ChooseBatch extends Chooser<StockRow> {
  static view: Component = StockPlaces

  endpoint = 'pc_list' as const
  name = '选择批次色号'
  counted = false
  hint = '搜索商品编码、色号、仓库编码、仓位'
  private order = choice('库存排序', 'sort', orders)
  tabs = [this.order]
  /** 显示0库存 */
  empty = toggle('显示0库存', 'glkc', { values: [0, 1] })
  showsFigures = true

  body() {
    const { spbm, fxkc = '' } = this.given
    return { spbm, search: this.searchinfo, ...this.empty.query(), sort: this.order.chosen?.id ?? 0, fxkc }
  }

  /** Rows of one batch stand together. */
  day(row: StockRow) { return row.pc }
  /**
   * One batch can lie in several places and grades, so pc alone would not tell rows apart.
   */
  idOf({ pc, spdj, ckbm, cwmc }: StockRow) { return [pc, spdj, ckbm, cwmc].join('/') }
  card({ ckbm, ckmc, cwmc }: StockRow) { return { title: [ckmc || ckbm, cwmc].filter(Boolean).join(' ') } }

  write({ pc, ckbm, ckmc, warehouseId, cwid, cwmc, spdj }: StockRow): Written {
    const { shopinfo: line = {} } = this.below ?? {}
    // If the place stays the same and the row has no cwid, the line's own is left alone. At
    // another place cwid is written even when undefined, since the old id belongs to the old
    // place.
    const isSamePlace = line.ckbm === ckbm && line.cwmc === cwmc
    return {
      shopinfo: {
        pc, ckbm, ckmc, cwmc, spdj,
        ...Number(this.given.ordertype) !== billKinds.installation.lines.type && { ckid: warehouseId },
        ...!(isSamePlace && cwid === undefined) && { cwid },
      },
    }
  }
}
