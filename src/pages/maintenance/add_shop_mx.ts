import type { Id } from '@/shared/id'
import { missing, noNumber, type LineField } from '@/families/goods/line-editor'
import { FeeLineEditor, newFeeLine, type FeeLine } from '@/families/jobs/fee-line'

/** Goods that are repaired; `goods_num` is 计费数量. */
export interface RepairedLine extends FeeLine {
  /** 本次维修数量 */
  wxsl: number | string
  /** 维修类别 */
  wxlb: string
  /** The installed or repaired line that it was made from: 原单据类型, 原系统单号 and 原开单日期 */
  azid: Id
  ydjlx: string
  yxtdh: string
  ykdrq: string
}

/** 维修明细 */
export default class RepairedLineEditor extends FeeLineEditor<RepairedLine> {
  name = '维修'
  protected charged = 'goods_num'
  protected category: [string, 3] = ['wxlb', 3]
  shopinfo: RepairedLine = { ...newFeeLine(), wxsl: '', wxlb: '', azid: '', ydjlx: '', yxtdh: '', ykdrq: '' }
  protected leading = ['wxsl', 'wxlb', 'jhdj', 'jhje']
  rows: LineField[] = [
    { field: 'wxsl', label: '本次维修数量', kind: 'figure', required: true },
    this.quantity('计费数量'),
    ...this.fee('维修'),
    this.usage(), this.grade(), this.batch(), this.note(),
    { field: 'ydjlx', label: '原单据类型', kind: 'text', readonly: true },
    { field: 'yxtdh', label: '原系统单号', kind: 'text', readonly: true },
    { field: 'ykdrq', label: '原开单日期', kind: 'text', readonly: true },
  ]
  checks = [missing<RepairedLine>('spdj', '商品等级'), noNumber<RepairedLine>('wxsl', '本次维修数量'), noNumber<RepairedLine>('goods_num', '计费数量')]
}
