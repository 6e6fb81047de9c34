import type { Id } from '@/shared/id'
import { isEmpty } from '@/shared/field-maps'
import type { GoodsLine } from '@/shared/lines'
import { clean, numberOf, rounded } from '@/shared/numbers'
import { FeeLineEditor, newFeeLine, type FeeLine } from '@/families/jobs/fee-line'
import { missing, noNumber, type LineField } from '@/families/goods/line-editor'

/** Goods that are installed; `ckid` is the delivered line. */
export interface InstalledLine extends FeeLine {
  /** 计费数量 */
  jfsl: number | string
  /** 安装类别 */
  azlb: string
  /** 出库单价 */
  ckdj: number | string
  /** 本次安装业绩: what the installed goods were sold for */
  azyj: number | string
  /** 出库单号 and 出库日期 */
  ckdh: string
  ckrq: string
  /** 订货单号, and the line of the order */
  dhdh: string
  dhid: Id
}

/** 安装明细 */
export default class InstalledLineEditor extends FeeLineEditor<InstalledLine> {
  name = '安装'
  protected charged = 'jfsl'
  protected category: [string, 2] = ['azlb', 2]
  shopinfo: InstalledLine = { ...newFeeLine(), jfsl: '', azlb: '', ckdj: '', azyj: '', ckdh: '', ckrq: '', dhdh: '', dhid: '' }
  protected leading = ['jfsl', 'azlb', 'jhdj', 'jhje', 'azyj']
  rows: LineField[] = [
    this.quantity('本次安装数量'),
    { field: 'jfsl', label: '计费数量', kind: 'figure', required: true, counts: 'jfsl' },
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
    if (isEmpty(line.ckdj)) Object.assign(line, { ckdj: bzdj ?? '', ckid: '' })
  }

  protected count(line: InstalledLine, field: string) {
    if (field !== 'sl') return super.count(line, field)
    return Object.assign(line, { azyj: clean(numberOf(line.goods_num) * rounded(numberOf(line.ckdj), 2)) })
  }
}
