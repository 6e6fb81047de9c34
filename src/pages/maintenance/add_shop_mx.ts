/*
 * Describes the form for one line of a repair: its fields, their order and what must be filled in.
 * FeeLineEditor does the calculating, guided by the names given here.
 */
import type { RepairedLine } from '@/shared/kinds/maintenance'
import { missing, noNumber, type LineField } from '@/families/goods/line-editor'
import { FeeLineEditor, newFeeLine } from '@/families/jobs/fee-line'

/** 维修明细 */
export default class RepairedLineEditor extends FeeLineEditor<RepairedLine> {
  name = '维修'
  protected charged = 'goods_num'
  protected category = ['wxlb', '维修类别'] as const
  shopinfo: RepairedLine = { ...newFeeLine(), wxsl: '', wxlb: '', azid: '', ydjlx: '', yxtdh: '', ykdrq: '' }
  protected leading = ['wxsl', 'wxlb', 'jhdj', 'jhje']
  /**
   * Repaired and charged quantity are independent: 2 repaired and 3 charged at 12.5 make a fee of
   * 37.5. The last three fields tell of the earlier bill and are readonly.
   */
  rows: LineField[] = [
    { field: 'wxsl', label: '本次维修数量', kind: 'figure' },
    this.quantity('计费数量'),
    ...this.fee('维修'),
    this.usage(), this.grade(), this.batch(), this.note(),
    { field: 'ydjlx', label: '原单据类型', kind: 'text', readonly: true },
    { field: 'yxtdh', label: '原系统单号', kind: 'text', readonly: true },
    { field: 'ykdrq', label: '原开单日期', kind: 'text', readonly: true },
  ]
  checks = [missing<RepairedLine>('spdj', '商品等级'), noNumber<RepairedLine>('wxsl', '本次维修数量'), noNumber<RepairedLine>('goods_num', '计费数量')]

  /** 计费数量 may be in square metres already. */
  get beside() { return '' }
}
