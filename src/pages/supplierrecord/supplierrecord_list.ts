/*
 * Lists the suppliers, with tabs for whether they are enabled and for the kind of dealings, and
 * text filters for the details. The card comes from a shared function.
 */
import { choice, dictionary, enabled, phone, text } from '@/components/filters/declare'
import type { Supplier } from '@/shared/endpoints/suppliers'
import { recordKinds } from '@/shared/record-kinds'
import { supplierCard } from '@/families/record/counterparts'
import { RecordList } from '@/families/record/record-list'

/** 供应商档案 */
export default class Suppliers extends RecordList<Supplier> {
  kind = recordKinds.supplierrecord
  hint = '搜索供应商编码、供应商名称'
  /**
   * The choices for wlxz come from a dictionary, so they are not fixed here.
   */
  tabs = [enabled(), choice('性质', 'wlxz', dictionary('供应商往来性质'))]
  filters = [
    text('供应商编码', 'gysbm'), text('供应商名称', 'gysmc'), text('联系人', 'lxr'), phone('联系电话', 'lxdh'), text('联系地址', 'lxdz'),
    text('开户银行', 'khyh'), text('银行户名', 'yhhm'), text('银行账户', 'yhzh'), text('备注', 'bz'),
  ]

  card(row: Supplier) { return supplierCard(row) }
}
