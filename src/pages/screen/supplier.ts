/*
 * Lets the user pick a supplier, or add one, and writes it to the fields that the role of the
 * opener's `type` names.
 */
import type { Supplier } from '@/shared/endpoints/suppliers'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { chooseSupplier } from '@/families/choosers/counterparts'
import { supplierCard } from '@/families/record/counterparts'
import type { Query } from '@/shell/page'

/** 选择供应商 */
export default class ChooseSupplier extends Chooser<Supplier> {
  endpoint = 'supplier_list' as const
  name = '选择供应商'
  hint = '搜索供应商编码、供应商名称'
  adds = { page: '/pages/supplierrecord/add_supplierrecord', right: 'upms:provider:index:create', query: {} }

  get role() { return chooseSupplier.roleOf(this.given.type) }

  load(query: Query) {
    super.load(query)
    // The add page learns the type of this chooser: opened with type=2, it passes `enterType` '2'.
    this.adds.query = { enterType: this.type }
  }

  /**
   * Without `qy` false is sent, and disabled suppliers are listed too.
   */
  body() { return { ...super.body(), qy: this.given.qy ?? false } }

  idOf(row: Supplier) { return row.providerId }
  card(row: Supplier) { return supplierCard(row) }

  /**
   * For other types the condition is false, and spreading false adds nothing.
   */
  write(row: Supplier): Written { return { ...super.write(row), ...this.type === '1' && { isupdategys: true } } }
}
