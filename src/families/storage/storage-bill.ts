import type { Component } from 'vue'
import type { ReviewStep } from '@/shared/bill-kinds'
import { newSupplier } from '@/core/blocks'
import { getNowDay } from '@/shared/dates'
import maps from '@/shared/field-maps/entrybank'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { StockIn, StorageLine } from '@/shared/kinds/entrybank'
import { rkcountshoopinfo, type GoodsLine } from '@/shared/lines'
import { sumOf } from '@/shared/numbers'
import { chooseCounterpart } from '../choosers/counterparts'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { GoodsBill } from '../bill/goods-bill'
import { SharedFees, type Fee } from '../fees/fees'
import StorageBillView from './StorageBillView.vue'

const byHand = '手工录入'

const fees: Fee[] = [
  { code: 'ysbm', firm: 'ysgs', role: '运输', total: 'zyf', share: 'yf', names: ['运输公司', '总运费', '运费'] },
  { code: 'bybm', firm: 'bygs', role: '搬运', total: 'zzxf', share: 'zxf', names: ['搬运公司', '总装卸费', '装卸费'] },
  { code: 'qtbm', firm: 'qtdw', role: '其他', total: 'qtzfy', share: 'qtfy', names: ['其他单位', '其他总费用', '其他费用'] },
]

/** 入库单 and 数量入库单: goods that have come in, from whom, and what it cost to bring them */
export abstract class StorageBill extends GoodsBill<StorageLine> {
  static view: Component = StorageBillView

  maps = maps
  protected basisField = 'rkyj'

  bills = blockOf<StockIn>()({
    storageId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), fkzt: '未付款', rkyj: byHand, gldh: unchosen, bz: '',
  })
  client = blockOf<StockIn>()({
    ...newSupplier(), ysbm: unchosen, ysgs: '', zyf: '', bybm: unchosen, bygs: '', zzxf: '', qtbm: unchosen, qtdw: '', qtzfy: '',
  })
  fees = new SharedFees({
    list: fees, held: () => this.client, lines: () => this.orderdetail.list, weights: { 按金额: 'cgje', 按重量: 'dzxj', 按数量: 'goods_num' },
    firms: chooseCounterpart, shared: ({ share }) => this.orderdetail.list.forEach((line) => rkcountshoopinfo(line, share)),
    hidden: () => !this.showsMoney,
  })

  get isFromPurchase() { return this.bills.rkyj !== byHand }
  get mayChangeSupplier() { return this.editable && (this.isDraft || !this.isFromPurchase) }
  /** Under review, who sees the money may still change it. */
  get mayChangeFees() { return this.editable && (this.isDraft || this.showsMoney) }
  /** 入库总金额 */
  get landed() { return sumOf(this.orderdetail.list, ({ rkje }) => rkje) }

  /** Lines of purchases are those of their supplier. */
  protected get tied() { return this.isFromPurchase ? ['gysbm'] : [] }

  protected lineOf(row: GoodsLine): GoodsLine {
    const line: GoodsLine = super.lineOf(row)
    return { ...line, jhdj: line.cgdj, jhje: line.cgje, jk: line.zk }
  }

  /** 关联单号: all lines of one purchase */
  choosePurchase() {
    const { gysbm } = this.client
    return gysbm === unchosen ? toast('请先选择供应商编码！') : open('/pages/entrybank/choose_purchase', { gysbm })
  }

  protected openGoods() {
    return this.isFromPurchase ? open('/pages/entrybank/choose_purchase_mx', { gysbm: this.client.gysbm, type: 2 }) : super.openGoods()
  }

  /** Where nobody sees the shares, nobody can put them right: they follow the fees. */
  save() {
    if (this.mayChangeFees && !this.showsMoney) for (const fee of fees) if (this.fees.unspread(fee)) this.fees.spread(fee)
    return super.save()
  }

  /** The fees are owed from the last review on: by then somebody has to say to whom. */
  protected review(step: ReviewStep) {
    if (step.operation !== 'cwsh' || !this.fees.lacking) return super.review(step)
    toast(this.fees.lacking)
    return
  }

  protected check() {
    if (!super.check()) return false
    const problem = this.showsMoney ? this.fees.problem : ''
    toast(problem)
    return !problem
  }
}
