/*
 * Shows the sales profit split by a chosen dimension, whose id decides which filters are offered,
 * what is sent, what the search hints at, how a row is drawn and where it leads. The page tells
 * two ids apart: type is what the filter holds now, shownType is what the loaded rows were asked
 * by. Filters and requests go by the first, cards, figures and ledgers by the second, so a choice
 * that isn't applied yet can't mislabel the rows. Rows by bill open that bill's ledger, goods and
 * single lines only show numbers, and the others lead to a ledger from their tiles.
 */
import { category, chooser, choice, department, dictionary, district, employee, lasting, organisation, phone, text, toggle } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { contactOf, reachedAt, servedBy, type Card } from '@/components/list/card'
import type { SalesProfit as SomeProfit } from '@/shared/endpoints/profits'
import { unchosen } from '@/shared/input'
import type { GoodsLine } from '@/shared/lines'
import { formatNum, numberOf, rounded } from '@/shared/numbers'
import { BasisFilter, PeriodFilter } from '@/families/report/filters'
import { codeOf, openBillLedger, profitTiles, rateText } from '@/families/report/profits'
import { newShoop, plainFigures, Report, type Figure } from '@/families/report/report'
import { open } from '@/shell/stack'

/** 分析维度: by what the profit is split, and what the search looks at */
const dimensions = [
  { title: '按机构', id: 1, hint: '搜索分支机构' }, { title: '按部门', id: 2, hint: '搜索部门名称' },
  { title: '按业务员', id: 3, hint: '搜索员工姓名' }, { title: '按导购员', id: 4, hint: '搜索员工姓名' },
  { title: '按渠道', id: 5, hint: '搜索渠道' }, { title: '按客户', id: 6, hint: '搜索客户编码、客户名称、联系人' },
  { title: '按单汇总', id: 7, hint: '搜索单号、客户编码、客户名称、联系人' }, { title: '按单明细', id: 11, hint: '搜索单号、客户编码、客户名称、联系人' },
  { title: '按品牌', id: 8, hint: '搜索品牌名称' }, { title: '按商品', id: 9, hint: '搜索商品编码、助记码、商品名称' },
  { title: '按品牌+部门', id: 10, hint: '搜索部门名称、品牌名称' },
] as const

/**
 * Lets the code read every field without a check by type; a value can still be absent at run time,
 * hence the fallbacks with ?? below.
 */
type SalesProfit = Required<SomeProfit>

/** The names by which a ledger is asked for a row */
const named: Record<number, (keyof SalesProfit)[]> = { 1: ['szjg'], 2: ['xsbm'], 3: ['ywy'], 4: ['dgy'], 5: ['xsqd'], 6: ['khbm'], 8: ['ppmc'], 10: ['ppmc', 'xsbm'] }

/** 销售利润 */
export default class SalesProfits extends Report<SalesProfit> {
  endpoint = 'profit_list' as const
  name = '销售利润'
  empty = '暂无利润数据'
  columns = 2
  /**
   * Handed to the customer chooser below; show() carries the name and address over into their own
   * filters.
   */
  client = { khbm: unchosen, khmc: '', shdz: '' }
  shoop = newShoop()
  ppmc = ''
  /**
   * This and the next filters are fields of their own because other methods need them, and they
   * must stand above the list that uses them.
   */
  private dimension = new BasisFilter('分析维度', 'type', dimensions)
  private customerName = text('客户名称', 'khmc')
  private address = text('送货地址', 'shdz')
  private category = category('splb', '商品类别')
  private people = department('销售部门', 'xsbm')
  /**
   * Two filters share the key fxlx, but no dimension offers both, so only one of them goes into a
   * request. Where undefined is passed to of(), the filter is reset in every dimension that offers
   * it.
   */
  filters = [
    ...lasting(this.dimension),
    ...this.of([1, 5, 6], [1], new BasisFilter('分析类型', 'fxlx', [{ title: '按出库', id: '' }, { title: '按完工', id: '1' }])),
    ...this.of([7, 11], undefined, new BasisFilter('分析类型', 'fxlx', [{ title: '按出库' }, { title: '按完工' }, { title: '按订货' }])),
    new PeriodFilter('rqc', 'rqd', undefined, '分析日期'),
    ...this.of([7, 11], undefined, text('系统单号', 'xtdh')),
    ...this.of([1], undefined, organisation('分支机构', 'szjg')),
    ...this.of([6, 7, 11], undefined, chooser('客户编码', 'khbm', '/pages/screen/xuanze', this.client), this.customerName),
    ...this.of([7, 11], undefined, text('联系人', 'lxr'), phone('联系电话', 'lxdh'), district()),
    ...this.of([6, 7, 11], [7, 11], this.address),
    ...this.of([5, 6, 7, 11], undefined, choice('销售渠道', 'xsqd', dictionary('销售渠道'))),
    ...this.of([8, 9, 10, 11], undefined, chooser('品牌名称', 'ppmc', '/pages/screen/brand', this)),
    ...this.of([2, 6, 7, 10, 11], undefined, this.people),
    ...this.of([5, 7, 11], undefined, choice('客户等级', 'khdj', dictionary('客户等级'))),
    ...this.of([3, 7, 11], undefined, employee('业务员', 'ywy', { kind: 'sales', within: this.people })),
    ...this.of([4, 7, 11], undefined, employee('导购员', 'dgy', { kind: 'sales', within: this.people })),
    ...this.of([9, 11], undefined, this.category, chooser('商品编码', 'spbm', '/pages/goods/select_shop', this.shoop),
      text('商品名称', 'spmc'), text('商品规格', 'spgg'), choice('商品等级', 'spdj', dictionary('商品等级')), text('批次色号', 'pc')),
    ...this.of([6], undefined, toggle('区分地址', 'qfdz', { start: true })),
  ]

  /** Filters that some dimensions have; 重置 clears them where they stand, or only in some of these. */
  private of(types: number[], resets = types, ...filters: Filter[]) {
    // Both are functions, so they follow the dimension chosen at the time of the call. The
    // address, for example, is offered in 6, 7 and 11 but reset only in 7 and 11; in 6 it keeps
    // its value. The filter itself is changed, not a copy.
    return filters.map((filter) => Object.assign(filter, { offered: () => types.includes(this.type), resets: () => resets.includes(this.type) }))
  }

  private get type() { return this.dimension.chosen!.id as number }
  /** What the rows on the screen are */
  private get shownType() { return this.asked.type as number }

  get heading() { return super.heading.replace('(', '（') }
  get subject() { return this.asked.rqc ? `${this.asked.rqc}至${this.asked.rqd}` : '' }

  /** A dimension sends its own filters alone. */
  protected body(): Record<string, unknown> {
    const own = this.filters.filter(({ offered }) => offered()).map((filter) => filter.query())
    // Dimensions 9 and 11 also send the id of the goods category, or '' if none is chosen. For the
    // others the last argument is false, which Object.assign passes over.
    return Object.assign({ search: this.searchinfo }, ...own, [9, 11].includes(this.type) && { id: this.category.chosen?.id ?? '' })
  }

  /** Rows of another dimension are gone until its own are loaded. */
  isShown() { return this.shownType === this.type }

  /** A chosen customer brings their name and address along. */
  show() {
    const { khmc, shdz } = this.client
    if (khmc) {
      this.customerName.value = String(khmc)
      this.address.value = String(shdz)
      // Emptied so that a choice is carried over once; otherwise each later show() would overwrite
      // what has been typed into the two filters since.
      this.client.khmc = ''
    }
    return super.show()
  }

  reload(keepPlace = false) {
    this.hint = dimensions.find(({ id }) => id === this.type)!.hint
    // Only a row of 7 stands for a whole bill that can be opened. This is set anew at each reload,
    // as the dimension may have changed.
    this.open = this.type === 7 ? this.toOrder : undefined
    return super.reload(keepPlace)
  }

  protected sumsOf({ zje }: Record<string, unknown>) { return [{ label: '销售利润合计:', value: `￥${formatNum(zje ?? 0)}` }] }

  private get isGoods() { return this.shownType === 9 }

  card(row: SalesProfit): Card | undefined {
    // Goods have no card; goods() gives their line instead.
    if (this.isGoods) return
    // What belongs to no customer has only that for a name.
    if (this.shownType === 6 && row.khbm !== row.khmc) return { title: row.khmc, subtitle: row.khbm, ...reachedAt(row), details: [['销售渠道', row.xsqd], ...servedBy(row)] }
    if (this.shownType === 11) return { title: row.djlx, subtitle: row.xtdh }
    // Here 1 to 6, 8 and 10 are left. A row takes the first of its fields in named as title, so a
    // row of 6 whose code equals its name shows the code; 10 joins department and brand.
    if (this.shownType !== 7) return { title: this.shownType === 10 ? `${row.xsbm}-${row.ppmc}` : String(row[named[this.shownType][0]] ?? '') }
    return {
      title: row.djlx, subtitle: row.xtdh, contact: [row.khmc, row.khbm, contactOf(row)], phone: row.lxdh,
      address: row.shdz, details: [['销售渠道', row.xsqd], ...servedBy(row)],
    }
  }

  /**
   * A row of 11 has both a card and a goods line, a row of 9 the goods line alone.
   */
  goods(row: SalesProfit): GoodsLine | undefined { return [9, 11].includes(this.shownType) ? { ...row } : undefined }

  note({ sl, jyje, cbdj, cbje }: SalesProfit) {
    if (!this.isGoods) return ''
    // The selling price is worked out from the amount: jyje 300 for sl 4 gives 75. With no
    // quantity there is nothing to divide by, so a dash is shown. The cost price comes with the
    // row.
    const price = numberOf(sl) ? formatNum(rounded(numberOf(jyje) / numberOf(sl), 2)) : '—'
    return `销售金额：￥${price} x ${sl} = ￥${formatNum(jyje)}\n成本金额：￥${formatNum(rounded(numberOf(cbdj), 2))} x ${sl} = ￥${formatNum(cbje)}`
  }

  figures(row: SalesProfit): Figure[] {
    const profit = plainFigures({ 销售利润: `￥${formatNum(row.xslr)}`, 利润率: rateText(row.rate) })
    if (this.shownType === 7 || this.isGoods) return profit
    if (this.shownType === 11) return [...profit, ...plainFigures({ 销售金额: `￥${row.zhje}`, 成本金额: `￥${row.cbje}`, 数量: `${row.sl} ${row.dw ?? ''}` })]
    // Each tile hands its amount to the ledger, along with the number that codeOf() gives for its
    // field.
    return [...profit, ...profitTiles(row, (field, je) => this.toDetail(row, codeOf(field), je))]
  }

  /** A ledger gets all that has narrowed the row. */
  private toDetail(row: SalesProfit, money: number, je: unknown) {
    // Read from what was asked, so the ledger fits the row even if the filters have been changed
    // since.
    const { rqc, rqd, type, fxlx, qfdz, khdj, xsqd, xsbm, shdz } = this.asked
    // Only 10 has two names: mc is the brand and mc2 the department. 7, 9 and 11 are missing from
    // named, but figures() returns before it makes tiles for them.
    const [mc, mc2] = named[this.shownType].map((field) => row[field])
    // For dimensions other than 5 and 6 this is undefined, which spreads to nothing.
    const more = { 5: { khdj }, 6: { fxlx, xsqd, xsbm, shdz } }[this.shownType]
    // When customers are split by address (qfdz), the row's address goes out as mc2. fxlx is
    // passed as wgzt for 1 and 5, while 6 passes it under its own name.
    return open('/pages/xsstatement/profit_detail', {
      rqc, rqd, type, money, mc, mc2: this.shownType === 6 && qfdz ? row.shdz : mc2 ?? '', je, wgzt: [1, 5].includes(this.shownType) ? fxlx : '', ...more,
    })
  }

  private toOrder(row: SalesProfit) { return openBillLedger(row, 1, row.xslr, this.asked) }
}
