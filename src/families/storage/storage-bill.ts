import type { Component } from 'vue'
import { newSupplier } from '@/core/blocks'
import { getNowDay } from '@/core/dates'
import maps from '@/core/field-maps/entrybank'
import { unchosen } from '@/core/input'
import { rkcountshoopinfo, type GoodsLine } from '@/core/lines'
import { clean, numberOf, sumOf, withoutCommas } from '@/core/numbers'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { GoodsBill } from '../bill/goods-bill'
import { bases, fees, spread, type Basis, type Fee } from './fees'
import type { StorageLine } from './storage-line'
import StorageBillView from './StorageBillView.vue'

const byHand = '手工录入'

/** 入库单 and 数量入库单: goods that have come in, from whom, and what it cost to bring them */
export abstract class StorageBill extends GoodsBill<StorageLine> {
  static view: Component = StorageBillView

  maps = maps
  protected lineNames = { loaded: 'detail', saved: 'storageDets' }
  /** The bill shows its money, and lets it be changed under review. */
  abstract showsMoney: boolean

  bills = {
    storageId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(),
    /** 付款状态 */
    fkzt: '未付款',
    /** 入库依据 */
    rkyj: byHand,
    /** 关联单号 */
    gldh: unchosen,
    bz: '',
  }
  client = {
    ...newSupplier(), ysbm: unchosen, ysgs: '', zyf: '' as number | string, bybm: unchosen, bygs: '', zzxf: '' as number | string,
    qtbm: unchosen, qtdw: '', qtzfy: '' as number | string,
  }
  /** How each fee was spread last */
  spreadBy: Record<Fee['total'], Basis> = { zyf: '按金额', zzxf: '按金额', qtzfy: '按金额' }
  /** Whose goods the lines are */
  private supplier = ''

  get isFromPurchase() { return this.bills.rkyj !== byHand }
  get mayChangeSupplier() { return this.editable && (this.isDraft || !this.isFromPurchase) }
  get mayChangeFees() { return this.editable && (this.isDraft || this.showsMoney) }
  /** 入库总金额 */
  get landed() { return sumOf(this.orderdetail.list, ({ rkje }) => rkje) }

  hide() {
    if (this.client.gysbm !== unchosen) this.supplier = this.client.gysbm
  }

  /** Lines of purchases are those of their supplier. */
  protected counterpartChanged() {
    if (this.isFromPurchase && this.client.gysbm !== this.supplier) this.orderdetail.drop()
  }

  protected lineOf(row: GoodsLine): GoodsLine {
    const line: GoodsLine = super.lineOf(row)
    return { ...line, jhdj: line.cgdj, jhje: line.cgje, jk: line.zk }
  }

  /** Another basis begins without lines; the same one changes nothing. */
  changeBasis(basis: string) {
    if (basis === this.bills.rkyj) return
    this.bills.rkyj = basis
    this.orderdetail.drop()
  }

  /** 关联单号: all lines of one purchase */
  choosePurchase() {
    const { gysbm } = this.client
    return gysbm === unchosen ? toast('请先选择供应商编码！') : open('/pages/entrybank/choose_purchase', { gysbm })
  }

  protected openGoods() {
    return this.isFromPurchase ? open('/pages/entrybank/choose_purchase_mx', { gysbm: this.client.gysbm, type: 2 }) : super.openGoods()
  }

  chooseFirm({ type }: Fee) { return open('/pages/expend/choose_wldw', { qy: true, type }) }

  /** What the lines bear of a fee less than its total, or more when it is below 0 */
  unspread({ total, share }: Fee) { return clean(numberOf(this.client[total]) - sumOf(this.orderdetail.list, (line) => line[share])) }

  setFee(fee: Fee, typed: string) {
    const amount = withoutCommas(typed)
    if (Number.isNaN(numberOf(amount))) return toast('请输入数字！')
    this.client[fee.total] = amount
    this.spreadFee(fee, '按金额')
  }

  /** 分摊方式: shares a fee among the lines. */
  spreadFee({ total, share }: Fee, basis: Basis = this.spreadBy[total]) {
    this.spreadBy[total] = basis
    const { list } = this.orderdetail
    spread(list, share, numberOf(this.client[total]), bases[basis])
    for (const line of list) rkcountshoopinfo(line, share)
  }

  /** Where nobody sees the shares, nobody can put them right: they follow the fees. */
  save() {
    if (this.mayChangeFees && !this.showsMoney) for (const fee of fees) if (this.unspread(fee)) this.spreadFee(fee)
    return super.save()
  }

  protected check() {
    if (!super.check()) return false
    const wrong = this.showsMoney && fees.find(this.unspread)
    if (wrong) toast(`本单据${wrong.names[1]}与明细${wrong.names[2]}不一致，请确认！`)
    return !wrong
  }
}
