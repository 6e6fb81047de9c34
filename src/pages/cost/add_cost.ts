/*
 * Edits a request for money: a header with the applicant, purpose and amount, and rows of dated
 * costs split by kind of fee. `order` holds the header, `verifys` manages the rows, and `apply`
 * handles the approval.
 */
import { billKinds } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import type { CostRequest, RequestedCost } from '@/shared/kinds/cost'
import { inCents } from '@/shared/numbers'
import { newHandler } from '@/core/session'
import { typedFigure } from '@/core/validator'
import { ApprovalRequest } from '@/families/bill/approval'
import { chooseAddress } from '@/families/choosers/customers'
import { ClaimBill } from '@/families/claims/claim-bill'
import { FeeRows } from '@/families/claims/fee-rows'
import { toast } from '@/shell/feedback'

/** 费用申请单: somebody asks for money that they want to spend. */
export default class AddRequest extends ClaimBill<RequestedCost> {
  kind = billKinds.cost
  apply = new ApprovalRequest(this, { keeps: true })

  order = blockOf<CostRequest>()({
    costId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), sqbm: '', sqbmId: '', sqr: '', sqrId: '', sqlb: '', sqje: '', ppmc: '', khbm: '', khmc: '', shdz: '', ytsm: '',
  })

  /**
   * The blank row that `FeeRows` is built from; it must stay declared above `verifys`, as fields
   * are initialised in order.
   */
  verifyys: RequestedCost = { rowno: '', mxid: undefined, costId: undefined, ksrq: '', jzrq: '', jtf: '', dsf: '', cf: '', zsf: '', qtfy: '', fyxj: '', sm: '' }
  verifys = new FeeRows<RequestedCost>(this.verifyys, {
    id: 'mxid', amount: 'fyxj', days: [['ksrq', '开始日期'], ['jzrq', '截止日期']],
    fees: [['jtf', '交通费'], ['dsf', '的士费'], ['cf', '餐费'], ['zsf', '住宿费'], ['qtfy', '其他费用']],
  })

  /**
   * A new request starts with the current handler as its applicant.
   */
  protected begin() { return { sqr: newHandler().jsr } }

  sqjeChange(typed: string) { this.order.sqje = typedFigure(inCents(typed)) }

  /** An address belongs to a customer. */
  chooseAddress() {
    // Without a customer code the chooser stays closed and a message asks for one.
    const { khbm } = this.order
    return khbm ? chooseAddress('费用地址', { khbm }) : toast('请选择客户编码！')
  }
}
