/*
 * Declares the list of requisitions with its filters; the card comes from a shared function.
 */
import { choice, dates, department, employee, state, text } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import type { Requisition } from '@/shared/kinds/requisition'
import { BillList } from '@/families/list/bill-list'
import { qgyjinfo, requisitionCard } from '@/families/purchases/requisitions'

/** 请购单列表 */
export default class Requisitions extends BillList<Requisition> {
  kind = billKinds.requisition
  hint = '搜索单号、备注'
  /**
   * Must stand above `filters`, where it serves as a filter and also narrows the choice of
   * requester. Moved below, it would still be undefined there.
   */
  private department = department('请购部门', 'qgbm')
  tabs = [dates('kdstartdate', 'kdenddate'), state()]
  filters = [
    this.department, employee('请购人', 'qgr', { within: this.department }), choice('请购依据', 'qgyj', qgyjinfo), text('关联单号', 'gldh'), text('备注', 'bz'),
  ]

  card(row: Requisition) { return requisitionCard(row) }
}
