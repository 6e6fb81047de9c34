/*
 * Defines the form for one purchase line: a blank line with the fields a purchase adds, and the
 * rows that edit or show them. The suggested and reference figures and the source bill numbers are
 * read-only rows.
 */
import type { PurchaseLine } from '@/shared/goods-line'
import { unchosen } from '@/shared/input'
import type { LineField } from '@/families/goods/line-editor'
import { newPurchaseLine, PurchaseLineEditor } from '@/families/goods/purchase-line'

/**
 * The kind falls back to 'text', so the two bill numbers need no third argument.
 */
const shown = (field: string, label: string, kind: LineField['kind'] = 'text'): LineField => ({ field, label, kind, readonly: true })

/** 采购明细 */
export default class PurchaseOrderLine extends PurchaseLineEditor {
  name = '采购'
  /**
   * The spread comes first, so a field named here wins over the one from newPurchaseLine().
   */
  shopinfo: PurchaseLine = {
    ...newPurchaseLine(), jycg: '', czdj: '', czje: '', ckje: '', zqcgje: '', jhdj: '', jhje: '', cglb: unchosen, dhrq: '', dhdh: '', qgdh: '',
  }

  rows: LineField[] = [
    this.quantity('采购数量'), ...this.packages(), this.sets(),
    ...this.prices(),
    { field: 'czdj', label: '厂装费单价', kind: 'money', counts: 'czdj' }, { field: 'czje', label: '厂装费金额', kind: 'money', counts: 'czje' },
    this.grade(), this.batch(), this.category(),
    { field: 'dhrq', label: '到货日期', kind: 'date' },
    ...this.place(),
    shown('jycg', '建议采购', 'figure'), shown('ckjj', '参考进价', 'money'), shown('ckje', '参考金额', 'money'), shown('zqcgje', '折前采购金额', 'money'),
    shown('dhdh', '订货单号'), shown('qgdh', '请购单号'),
    this.note(),
  ]

  checks = this.needs('采购数量', '采购单价')
}
