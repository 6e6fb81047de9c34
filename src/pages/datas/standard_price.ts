/*
 * Fills a price query screen with fixed tabs, filters and goods. The filters and `listData` aren't
 * connected in this class.
 */
import { choice, text } from '@/components/filters/declare'
import type { GoodsLine } from '@/shared/lines'
import { Page } from '@/shell/page'

/**
 * Makes a text filter that already has a value, as if the user had typed it.
 */
const filled = (label: string, key: string, value: string) => Object.assign(text(label, key), { value })

/** 标准单价查询 as it looks, with made-up prices: nothing here asks the server. */
export default class PriceSample extends Page {
  title = '标准单价查询(3)'
  searchinfo = ''
  tabs = [choice('类别', 'splb', ['瓷砖', '卫浴']), choice('品牌', 'ppmc', ['晨光陶瓷', '星河砖业', '清泉卫浴']), choice('等级', 'spdj', ['优等', '一等', '二等'])]
  /**
   * A choice is preset through `chosen` and a text through `value`, so the two need different
   * handling.
   */
  filters = [
    Object.assign(choice('执行机构', 'zxjg', ['总部', '城东分店']), { chosen: { title: '总部' } }),
    filled('商品编码', 'spbm', 'YP001'), filled('商品名称', 'spmc', '浅灰地砖'), filled('商品规格', 'spgg', '800*800'), filled('批次色号', 'pc', 'A01'),
  ]

  /**
   * Goods are grouped by branch. `spjg` is a finished text with its currency sign and can't be
   * calculated with.
   */
  listData: { org: string, goodslist: GoodsLine[] }[] = [
    { org: '总部', goodslist: [
      { spbm: 'YP001', spmc: '浅灰地砖', spgg: '800*800', spdj: '优等', pc: 'A01', dw: '片', spjg: '￥128' },
      { spbm: 'YP002', spmc: '米白墙砖', spgg: '300*600', spdj: '一等', pc: 'B07', dw: '片', spjg: '￥36' },
    ] },
    { org: '城东分店', goodslist: [{ spbm: 'YP003', spmc: '连体马桶', spgg: '305坑距', spdj: '优等', pc: '', dw: '套', spjg: '￥1280' }] },
  ]
}
