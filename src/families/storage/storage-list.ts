/*
 * Lists stock-in bills, narrowed by tabs and filters, and turns each into a card without amounts.
 * The firm filters are all given the list's one `client` object, which starts with every firm
 * unchosen.
 */
import { choice, chooser, dates, state, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import type { Card } from '@/components/list/card'
import { fkztinfo, rklcztinfo, rkyjinfo } from '@/shared/config/options'
import { unchosen } from '@/shared/input'
import type { StockIn } from '@/shared/kinds/entrybank'
import { chooseSupplier } from '../choosers/counterparts'
import { feeFilters } from '../fees/fees'
import { BillList } from '../list/bill-list'

/**
 * A new object at each call, so that no two lists share their chosen firms.
 */
export const newFirms = () => ({ gysbm: unchosen, ysbm: unchosen, bybm: unchosen, qtbm: unchosen })

export const supplierFilter = (client: object): Filter => chooser('供应商编码', 'gysbm', () => chooseSupplier('供应商'), client)

/** 入库单 and 数量入库单 */
export abstract class StorageList extends BillList<StockIn> {
  hint = '搜索单号、供应商、备注'
  /**
   * Must stand before `filters`: fields are set in order, and the filters are handed this very
   * object.
   */
  client = newFirms()
  /**
   * 待审批 is not offered as a state.
   */
  tabs = [dates('kdrqc', 'kdrqd', { control: 'wheels' }), state('lczt', rklcztinfo.filter((one) => one !== '待审批')), choice('付款', 'fkzt', fkztinfo)]
  filters = [
    supplierFilter(this.client), choice('入库依据', 'rkyj', rkyjinfo), ...feeFilters(this.client), text('经手人', 'jsr'), text('备注', 'bz'),
  ]

  card({ gysmc, gysbm, lczt, rkyj, fkzt, xtdh, zbdh, gldh, jsr, bz }: StockIn): Card {
    return {
      title: gysmc, subtitle: gysbm, state: lczt, tags: [rkyj, fkzt], note: bz,
      facts: [xtdh, jsr], details: [['自编单号', zbdh], ['关联单号', gldh]],
    }
  }
}
