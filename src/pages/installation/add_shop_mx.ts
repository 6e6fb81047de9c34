/*
 * Edits one line of an installation. Two quantities run side by side: the fee goes by jfsl and is
 * left to the shared fee editor, while azyj, what the installed goods are worth, is worked out
 * here from goods_num and the price ckdj.
 */
import { isEmpty } from '@/shared/field-maps'
import type { InstalledLine } from '@/shared/kinds/installation'
import type { GoodsLine } from '@/shared/lines'
import { clean, numberOf, rounded } from '@/shared/numbers'
import { FeeLineEditor, newFeeLine } from '@/families/jobs/fee-line'
import { missing, noNumber, type LineField } from '@/families/goods/line-editor'

/** 安装明细 */
export default class InstalledLineEditor extends FeeLineEditor<InstalledLine> {
  name = '安装'
  protected charged = 'jfsl'
  protected category = ['azlb', '安装类别'] as const
  shopinfo: InstalledLine = { ...newFeeLine(), jfsl: '', azlb: '', ckdj: '', azyj: '', ckdh: '', ckrq: '', dhdh: '', dhid: '' }
  protected leading = ['jfsl', 'azlb', 'jhdj', 'jhje', 'azyj']
  rows: LineField[] = [
    this.quantity('本次安装数量'),
    { field: 'jfsl', label: '计费数量', kind: 'figure', counts: 'jfsl' },
    ...this.fee('安装'),
    { field: 'azyj', label: '本次安装业绩', kind: 'money', readonly: true },
    this.usage(), this.grade(), this.batch(),
    { field: 'ckdj', label: '出库单价', kind: 'money', readonly: true },
    this.note(),
    { field: 'ckdh', label: '出库单号', kind: 'text', readonly: true },
    { field: 'ckrq', label: '出库日期', kind: 'text', readonly: true },
    { field: 'dhdh', label: '订货单号', kind: 'text', readonly: true },
  ]
  checks = [missing<InstalledLine>('spdj', '商品等级'), noNumber<InstalledLine>('goods_num', '本次安装数量'), noNumber<InstalledLine>('jfsl', '计费数量')]

  /** Goods that weren't taken from a delivery are worth their standard price. */
  protected setNew({ bzdj }: GoodsLine) {
    const line = this.shopinfo
    // A price that is already there stays, and so does its ckid. Otherwise ckid is emptied, and
    // goods without a bzdj get a blank price instead of undefined.
    if (isEmpty(line.ckdj)) Object.assign(line, { ckdj: bzdj ?? '', ckid: '' })
  }

  protected count(line: InstalledLine, field: string) {
    // A change of goods_num arrives as 'sl' and is the only one that moves azyj; the other fields
    // go to the parent.
    if (field !== 'sl') return super.count(line, field)
    // The price is rounded to two places before it is multiplied: 12.345 becomes 12.35, so a
    // quantity of 2 gives 24.7, where rounding at the end would give 24.69.
    return Object.assign(line, { azyj: clean(numberOf(line.goods_num) * rounded(numberOf(line.ckdj), 2)) })
  }
}
