/*
 * Fixes the tabs and filters that rankings of goods share and puts the department over each row.
 * The goods chooser gets the page's own `shoop` block to fill.
 */
import { brand, choice, chooser, department, dictionary, lasting, text, toggle } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import type { RankedGoods } from '@/shared/endpoints/price-reports'
import { BasisFilter } from './filters'
import { newShoop, Report } from './report'

/**
 * An id is the place in this list counted from 1, so 金额降序 is 4; moving a title changes its id.
 */
const orders = ['数量升序', '数量降序', '金额升序', '金额降序'].map((title, index) => ({ title, id: index + 1 }))

/** Goods in the order of what was sold of them, by orders or by deliveries */
export abstract class Ranking<Figures extends object> extends Report<RankedGoods & Figures> {
  empty = '暂无商品'
  reloadsOnChoice = true
  shoop = newShoop()
  tabs = [choice('排序', 'px', orders, { none: 0 }), brand(), choice('等级', 'spdj', dictionary('商品等级'))]
  protected common: Filter[] = [
    ...lasting(new BasisFilter('排行依据', 'yj', [{ title: '依据订货' }, { title: '依据出库' }])),
    department('销售部门', 'xsbm'), chooser('商品编码', 'spbm', '/pages/goods/select_shop', this.shoop),
    text('商品规格', 'spgg'), text('批次色号', 'pc'), toggle('区分色号', 'qfsh', { start: true }), toggle('区分部门', 'qfbm', { start: true }),
  ]
  /**
   * Set after `common`. A subclass that replaces `common` alone still has this list here.
   */
  filters = this.common

  place({ xsbm }: RankedGoods) { return xsbm }
}
