/*
 * Declares the list of payable write-offs with its search hint and filters.
 */
import { employee, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import { OffsetList } from '@/families/money/offset-list'
import { supplierFilter } from '@/families/storage/storage-list'

/** 应付冲销单列表 */
export default class Writeoffs extends OffsetList {
  kind = billKinds.writeoff
  hint = '搜索单号、摘要'
  /**
   * Must stay above filters: supplierFilter receives this object while the fields are being set.
   */
  client = { gysbm: unchosen }
  filters = [employee('经手人', 'jsr'), text('摘要', 'zy'), supplierFilter(this.client), text('冲销原单号', 'cxydh')]
}
