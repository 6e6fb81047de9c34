/*
 * Edits a claim for expenses: a header that names the reporter, and fee rows that are kept in
 * `verifys`. A new claim is filled by `begin` from the session, a saved one by `fill` from its
 * record. Both write to the same header, `order`.
 */
import { billKinds } from '@/shared/bill-kinds'
import { formatDate, getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import type { LaidOut, Reimbursement } from '@/shared/kinds/reimburse'
import { newHandler, ownDepartment, session } from '@/core/session'
import { ClaimBill } from '@/families/claims/claim-bill'
import { FeeRows } from '@/families/claims/fee-rows'
import type { Values } from '@/families/editor/editor'

/**
 * The reporter's five fields, all empty. The blank header, a session without an employee file and
 * `clearReporter` share them, so a field added here is covered in all three.
 */
const nobody = { gh: '', xm: '', rzjg: '', rzbm: '', drzw: '' }

/** 报销单: somebody claims back what they have laid out. */
export default class AddReimbursement extends ClaimBill<LaidOut> {
  kind = billKinds.reimburse

  order = blockOf<Reimbursement>()({
    reimburseId: '', lczt: '制订', xtdh: '', zbdh: '', bxrq: getNowDay(), ...nobody, fylb: '', jsr: '', bxbm: '', bxbmId: '', bz: '',
  })

  /**
   * The blank fee row. It must be declared before `verifys`, whose initialiser passes it on.
   */
  verifyys: LaidOut = { rowno: '', mxid: undefined, reimburseId: undefined, fsrq: '', zdf: '', clf: '', dhf: '', qtfy: '', jexj: '', sm: '' }
  verifys = new FeeRows<LaidOut>(this.verifyys, {
    id: 'mxid', amount: 'jexj', days: [['fsrq', '发生日期']], fees: [['zdf', '招待费'], ['clf', '差旅费'], ['dhf', '电话费'], ['qtfy', '其他费用']],
  })

  protected get isComplete() { return this.verifys.list.length > 0 }

  /**
   * The reporter comes from the employee file, but the handler and the claiming department have
   * sources of their own. They are filled even if there is no file.
   */
  protected begin() {
    const { gh, xm, rzjg, rzbm, drzw } = session()?.upmsEmployeeFiles ?? nobody
    const { name: bxbm, id: bxbmId } = ownDepartment()
    return { gh, xm, rzjg, rzbm, drzw, jsr: newHandler().jsr, bxbm, bxbmId }
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    // Runs after `super.fill`, so that the formatted date is the one that stays in the header.
    this.order.bxrq = formatDate(record.bxrq as string, 3)
  }

  /** Nobody is left of a reporter whose name is taken away. */
  clearReporter() { Object.assign(this.order, nobody) }
}
