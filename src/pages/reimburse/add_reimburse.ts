import { billKinds } from '@/shared/bill-kinds'
import { formatDate, getNowDay } from '@/shared/dates'
import type { Id } from '@/shared/id'
import { newHandler, ownDepartment, session } from '@/core/session'
import { ClaimBill } from '@/families/claims/claim-bill'
import { FeeRows } from '@/families/claims/fee-rows'
import type { Values } from '@/families/editor/editor'

type Fee = number | string

/** 报销明细: what somebody has laid out on a day */
interface ReimbursementRow extends Record<string, unknown> {
  rowno: number | string
  mxid?: Id
  reimburseId?: Id
  /** 发生日期 */
  fsrq: string
  /** 招待费, 差旅费, 电话费 and 其他费用 */
  zdf: Fee
  clf: Fee
  dhf: Fee
  qtfy: Fee
  /** 金额小计 */
  jexj: Fee
  /** 说明 */
  sm: string
}

const nobody = { gh: '', xm: '', rzjg: '', rzbm: '', drzw: '' }

/** 报销单: somebody claims back what they have laid out. */
export default class AddReimbursement extends ClaimBill<ReimbursementRow> {
  kind = billKinds.reimburse
  protected replyField = 'upmsReimburse'
  protected rowsField = 'upmsReimburseDetail'

  order = {
    reimburseId: '', lczt: '制订', xtdh: '', zbdh: '',
    /** 报销日期 */
    bxrq: getNowDay(),
    /** 报销人: number, name, organisation, department and post */
    ...nobody,
    /** 报销类别 */
    fylb: '',
    /** 经手人, who has no id here */
    jsr: '',
    /** 报销部门 */
    bxbm: '', bxbmId: '' as Id,
    bz: '',
  }

  verifyys: ReimbursementRow = { rowno: '', mxid: undefined, reimburseId: undefined, fsrq: '', zdf: '', clf: '', dhf: '', qtfy: '', jexj: '', sm: '' }
  verifys = new FeeRows<ReimbursementRow>(this.verifyys, {
    id: 'mxid', amount: 'jexj', days: [['fsrq', '发生日期']], fees: [['zdf', '招待费'], ['clf', '差旅费'], ['dhf', '电话费'], ['qtfy', '其他费用']],
  })

  protected get isComplete() { return this.verifys.list.length > 0 }

  protected begin() {
    const { gh, xm, rzjg, rzbm, drzw } = session()?.upmsEmployeeFiles ?? nobody
    const { name: bxbm, id: bxbmId } = ownDepartment()
    return { gh, xm, rzjg, rzbm, drzw, jsr: newHandler().jsr, bxbm, bxbmId }
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.order.bxrq = formatDate(record.bxrq, 3) as string
  }

  /** Nobody is left of a reporter whose name is taken away. */
  clearReporter() { Object.assign(this.order, nobody) }
}
