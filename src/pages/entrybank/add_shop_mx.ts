import type { StorageLine } from '@/shared/kinds/entrybank'
import { inCents } from '@/shared/numbers'
import type { LineField } from '@/families/goods/line-editor'
import { StorageLineEditor } from '@/families/storage/storage-line'

const fees = ['yf', 'zxf', 'qtfy']
const fee = (field: string, label: string): LineField => ({ field, label, kind: 'money', counts: field })

/** 入库明细: what comes in, what it cost, and its share of freight and fees */
export default class PricedStorageLineEditor extends StorageLineEditor {
  protected openFields = ['jk', 'cgdj', 'cgje', 'yf', 'zxf', 'qtfy', 'rkdj', 'rkje', 'sm']
  rows: LineField[] = [
    this.quantity(), ...this.packages(), this.sets(), ...this.prices(), this.grade(), this.batch(), this.category(), ...this.place(),
    fee('yf', '运费'), fee('zxf', '装卸费'), fee('qtfy', '其他费用'),
    { field: 'rkdj', label: '入库单价', kind: 'money', readonly: true }, { field: 'rkje', label: '入库金额', kind: 'money', readonly: true },
    ...this.origin(), this.note(),
  ]
  checks = this.needs('数量', '采购单价')

  /** The shares of a fee add up to its total, which is money. */
  protected count(line: StorageLine, field: string) {
    if (fees.includes(field)) Object.assign(line, { [field]: inCents(line[field]) })
    return super.count(line, field)
  }
}
