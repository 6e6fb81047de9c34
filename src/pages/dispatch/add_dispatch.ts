import { billKinds, billRight } from '@/shared/bill-kinds'
import { pcyjinfo } from '@/shared/config/options'
import { getNowDay } from '@/shared/dates'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { Trip } from '@/shared/kinds/dispatch'
import { sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { jurisdiction, newHandler } from '@/core/session'
import { freightOf, unitPriceOf, type DeliveryCategory, type Stop } from '@/shared/trips'
import { BillEditor } from '@/families/bill/bill-editor'
import { AmountRows } from '@/families/bill/document-rows'
import { agreesToReplace } from '@/families/bill/reminder'
import { chooseTripParty } from '@/families/choosers/counterparts'
import type { Values } from '@/families/editor/editor'
import { SharedFees } from '@/families/fees/fees'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

/** Where the bills of a trip are chosen, by its basis; without one its stops are entered by hand. */
const pickers: Record<string, string | undefined> = {
  依据出库: '/pages/dispatch/choose_order?type=1', 依据退货: '/pages/dispatch/choose_order?type=2', 依据调拨: '/pages/dispatch/choose_order?type=3',
  依据出库退货: '/pages/dispatch/choose_bill',
}

/** 派车送货单: which bills a driver takes where, and what that costs */
export default class AddTrip extends BillEditor {
  kind = billKinds.dispatch
  protected fillsHandler = true

  order = blockOf<Trip>()({
    dispatchId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), bz: '', yyrq: '', pcyj: pcyjinfo[0], cph: '', jffs: 1,
    sjbm: unchosen, sjxm: '', sjdh: '', ysbm: unchosen, ysgs: '', sfyf: '', bybm: unchosen, bygs: '', sfbyf: '', qtbm: unchosen, qtgs: '', sfqtfy: '',
  })
  client = newHandler()
  orderdetail = new AmountRows<Stop>({ id: 'detailsId', amount: 'ydzje' })
  fees = new SharedFees({
    list: [
      { code: 'ysbm', firm: 'ysgs', role: '运输', total: 'sfyf', share: 'ftyf', names: ['运输编码', '总运费', '运费'] },
      { code: 'bybm', firm: 'bygs', role: '搬运', total: 'sfbyf', share: 'ftbyf', names: ['搬运编码', '总装卸费', '装卸费'] },
      { code: 'qtbm', firm: 'qtgs', role: '其他', total: 'sfqtfy', share: 'ftqtfy', names: ['其他编码', '其他总费用', '其他费用'] },
    ],
    held: () => this.order, lines: () => this.orderdetail.list, weights: { 按金额: 'ydzje', 按重量: 'ydzzl', 按数量: 'ydzsl' },
    firms: chooseTripParty, shared: ({ share }) => share === 'ftyf' && this.reprice(),
  })
  /** 送货类别 of the basis */
  dj_info: DeliveryCategory[] = []
  /** The basis that they are for */
  private pricedBasis = ''

  /** The stops stand for bills. */
  get hasBills() { return Boolean(pickers[this.order.pcyj]) }
  get showsMoney() { return jurisdiction(billRight(this.kind, 'money')) }

  load(query: Query) {
    if (!query.id) this.selectinfo()
    return super.load(query)
  }

  protected fill(record: Values, { detail }: Partial<LoadedBill<'dispatch'>>) {
    this.takeHeader(record)
    this.orderdetail.fill(detail)
    this.elseinfo()
  }

  protected loaded(data: Values) {
    super.loaded(data)
    this.selectinfo()
  }

  protected slaves() {
    const { list, delid } = this.orderdetail
    return { det: { items: list.map((stop, index) => ({ ...stop, rowno: index + 1 })), deleteIds: delid } }
  }

  /** Has the categories of the basis ready; false when they can't be had. Without them new stops would ride for nothing. */
  async selectinfo(): Promise<boolean> {
    const { pcyj } = this.order
    if (this.pricedBasis === pcyj) return true
    const reply = await post('dispatch_type_list', { typeName: pcyj })
    if (pcyj !== this.order.pcyj) return false
    if (!reply.ok) {
      toast(reply.error)
      return false
    }
    this.dj_info = reply.data[0]?.list ?? []
    this.pricedBasis = pcyj
    return true
  }

  /** The stops have changed: they bear all of the freight. */
  elseinfo() { this.order.sfyf = sumOf(this.orderdetail.list, ({ ftyf }) => ftyf) || '' }

  /** The shares of the freight were set: the unit prices follow. */
  private reprice() {
    for (const stop of this.orderdetail.list) stop.yfdj = unitPriceOf(stop, this.order.jffs)
    this.elseinfo()
  }

  /** Another basis begins without stops; the same one changes nothing. */
  async yjchange(basis: string) {
    const { list } = this.orderdetail
    if (basis === this.order.pcyj || (list.length && !await agreesToReplace(list))) return
    this.order.pcyj = basis
    this.orderdetail.drop()
    this.elseinfo()
    return this.selectinfo()
  }

  /** Freight is charged in another way. */
  yfjfChange(jffs: number) {
    if (jffs === Number(this.order.jffs)) return
    this.order.jffs = jffs
    for (const stop of this.orderdetail.list) stop.ftyf = freightOf(stop, jffs)
    this.elseinfo()
  }

  async clickHxmx() {
    if (!await this.selectinfo()) return
    const picker = pickers[this.order.pcyj]
    return picker ? open(picker) : this.up(this.orderdetail.list.length)
  }

  up(index: number) { return open('/pages/dispatch/add_shop_mx', { index }) }

  async removeM(index: number) {
    const { list } = this.orderdetail
    const count = list.length
    await this.orderdetail.remove(index)
    if (list.length < count) this.elseinfo()
  }

  protected check() {
    if (!super.check()) return false
    const { problem } = this.fees
    toast(problem)
    return !problem
  }

  /** The message names the stops that the server knows. */
  showMsg() { return this.mustSave() ? undefined : open('/pages/dispatch/send_mess', { xtdh: this.order.xtdh }) }
}
