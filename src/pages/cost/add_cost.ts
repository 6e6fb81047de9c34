import { billKinds } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import type { Id } from '@/shared/id'
import { withoutCommas } from '@/shared/numbers'
import { newHandler } from '@/core/session'
import { typedFigure } from '@/core/validator'
import { ApprovalRequest } from '@/families/bill/approval'
import { ClaimBill } from '@/families/claims/claim-bill'
import { FeeRows } from '@/families/claims/fee-rows'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

type Fee = number | string

/** 费用明细: what a part of it will cost */
interface CostRow extends Record<string, unknown> {
  rowno: number | string
  mxid?: Id
  costId?: Id
  /** 开始日期 and 截止日期 */
  ksrq: string
  jzrq: string
  /** 交通费, 的士费, 餐费, 住宿费 and 其他费用 */
  jtf: Fee
  dsf: Fee
  cf: Fee
  zsf: Fee
  qtfy: Fee
  /** 费用小计 */
  fyxj: Fee
  /** 说明 */
  sm: string
}

/** 费用申请单: somebody asks for money that they want to spend. */
export default class AddRequest extends ClaimBill<CostRow> {
  kind = billKinds.cost
  protected replyField = 'upmsCost'
  protected rowsField = 'upmsCostDetail'
  apply = new ApprovalRequest(this, { keeps: true })

  order = {
    costId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(),
    /** 申请部门 and 申请人 */
    sqbm: '', sqbmId: '', sqr: '', sqrId: '',
    /** 申请类别 */
    sqlb: '',
    /** 申请金额 */
    sqje: '' as number | string,
    /** 品牌名称 */
    ppmc: '',
    khbm: '', khmc: '', shdz: '',
    /** 用途说明 */
    ytsm: '',
  }

  verifyys: CostRow = { rowno: '', mxid: undefined, costId: undefined, ksrq: '', jzrq: '', jtf: '', dsf: '', cf: '', zsf: '', qtfy: '', fyxj: '', sm: '' }
  verifys = new FeeRows<CostRow>(this.verifyys, {
    id: 'mxid', amount: 'fyxj', days: [['ksrq', '开始日期'], ['jzrq', '截止日期']],
    fees: [['jtf', '交通费'], ['dsf', '的士费'], ['cf', '餐费'], ['zsf', '住宿费'], ['qtfy', '其他费用']],
  })

  protected begin() { return { sqr: newHandler().jsr } }

  sqjeChange(typed: string) { this.order.sqje = typedFigure(withoutCommas(typed)) }

  /** An address belongs to a customer. */
  chooseAddress() {
    const { khbm } = this.order
    return khbm ? open('/pages/screen/addr', { khbm, type: 5 }) : toast('请选择客户编码！')
  }
}
