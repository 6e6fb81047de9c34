import { billKinds } from '@/shared/bill-kinds'
import { newSupplier } from '@/core/blocks'
import { getNowDay } from '@/shared/dates'
import { sent, unchosen } from '@/shared/input'
import type { Values } from '@/families/editor/editor'
import { SettlingBill } from '@/families/money/settling-bill'
import { WriteOffRows } from '@/families/money/write-offs'
import { toast } from '@/shell/feedback'

/** 核销: what is paid on a document of the supplier */
interface WriteOffRow extends Record<string, unknown> {
  rowno: number | string
  writeoffId?: number
  paymentId?: number
  ydId: number | string
  /** 业务单号 */
  ywdh: string
  /** 单据类型: 期初应付, 入库单 or 采购退货单 */
  djlx: string
  kdrq: string
  /** 单据金额 */
  djje: number | string
  /** 已付款金额 */
  yfkje: number | string
  /** 未付款金额 */
  wfkje: number | string
  /** 本次付款 */
  bcfkje: number | string
  /** 冲销金额 */
  cxje: number | string
  /** 说明 */
  sm: string
}

/** 预付核销: what is used of an earlier prepayment */
interface AdvanceRow extends Record<string, unknown> {
  rowno: number | string
  prepaidId?: number
  paymentId?: number
  /** 预付单号 */
  yfdh: string
  /** 期初预付 or 预付款单 */
  djlx: string
  kdrq: string
  /** 预付金额 */
  yfje: number | string
  /** 已核销金额 */
  yhxje: number | string
  /** 未核销金额 */
  whxje: number | string
  /** 本次核销 */
  bchxje: number | string
  /** 说明 */
  sm: string
}

const newWriteOff = (): WriteOffRow => ({
  rowno: '', writeoffId: undefined, paymentId: undefined, ydId: '', ywdh: unchosen, djlx: '', kdrq: '', djje: '', yfkje: '', wfkje: '', bcfkje: '', cxje: '', sm: '',
})
const newAdvance = (): AdvanceRow => ({
  rowno: '', prepaidId: undefined, paymentId: undefined, yfdh: unchosen, djlx: '', kdrq: '', yfje: '', yhxje: '', whxje: '', bchxje: '', sm: '',
})

/** 付款单: what a supplier is paid, from which accounts, and for what */
export default class AddPayment extends SettlingBill<WriteOffRow, AdvanceRow> {
  kind = billKinds.payment
  protected replyField = 'upmsPayment'
  protected documents = '/pages/payment/choose_bill'
  money: [string, string] = ['fkje', '付款']

  order = { paymentId: '', xtdh: '', zbdh: '', lczt: '制订', kdrq: getNowDay(), zy: '' }
  client = newSupplier()

  verifyys = newWriteOff()
  verifys = new WriteOffRows<WriteOffRow>(this.verifyys, {
    id: 'writeoffId', document: 'ywdh', documentLabel: '业务单号', amount: 'bcfkje', amountLabel: '本次付款金额',
    facts: [['djlx', '单据类型'], ['kdrq', '开单日期']], figures: [['djje', '单据金额'], ['yfkje', '已付款金额'], ['wfkje', '未付款金额']],
    open: 'wfkje', offset: 'cxje', offsetYields: true, tooMuch: '本次付款金额不能大于未付款金额！',
  })
  prepaid = newAdvance()
  prepaids = new WriteOffRows<AdvanceRow>(this.prepaid, {
    id: 'prepaidId', document: 'yfdh', documentLabel: '预付单号', amount: 'bchxje', amountLabel: '本次核销金额',
    facts: [['djlx', '单据类型'], ['kdrq', '开单日期']], figures: [['yfje', '预付金额'], ['yhxje', '已核销金额'], ['whxje', '未核销金额']],
  })

  /** 本次应付 */
  get bcyf() { return this.owed }
  get due(): [string, number] { return ['本次应付', this.bcyf] }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.completeHandler(record.jsr)
  }

  protected owner() {
    const { gysbm } = this.client
    if (sent(gysbm)) return { gysbm }
    toast('请先选择供应商！')
    return
  }
}
