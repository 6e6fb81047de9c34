import { sent, unchosen } from '@/shared/input'
import type { TargetRow } from '@/shared/kinds/sales'
import { numberOf } from '@/shared/numbers'
import { typedFigure } from '@/core/validator'
import { DocumentRows } from '@/families/bill/document-rows'

export const newTargetRow = (): TargetRow => ({ mxid: '', rowno: '', mblx: 1, rwcy: unchosen, rwcyId: '', gh: '', mbcs: '', sm: '' })

/** The kinds of targets in the order of their numbers */
export const targetKinds = [
  { title: '收款金额', total: '总金额', row: '收款金额', figure: '收款金额', isMoney: true },
  { title: '意向客户', total: '总个数', row: '新增客户', figure: '新增客户' },
  { title: '订货金额', total: '总金额', row: '订货金额', figure: '订货金额', isMoney: true },
  { title: '订货笔数', total: '总笔数', row: '订单笔数', figure: '订货笔数' },
] as const

/** The rows of one kind. All kinds share the form, where the staff chooser writes. */
export class TargetRows extends DocumentRows<TargetRow> {
  private mblx: number

  constructor(form: TargetRow, mblx: number) {
    super(form, { id: 'mxid', document: 'rwcy', noDocument: '请选择任务成员！', amount: 'mbcs', noAmount: `请输入${targetKinds[mblx - 1].row}` })
    this.mblx = mblx
  }

  protected check(): boolean {
    const { rwcy, mbcs } = this.form
    if (!sent(rwcy) || !Number.isNaN(numberOf(mbcs))) return super.check()
    this.form.mbcs = typedFigure(mbcs)
    return false
  }

  /** The rows as a save sends them, numbered by their places */
  get items(): TargetRow[] { return this.list.map((row, index) => ({ ...row, rowno: index + 1, mblx: this.mblx })) }
}
