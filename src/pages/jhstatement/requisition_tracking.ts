/*
 * Shows how far each requisition has come, from what was asked for to what was received. The
 * filters and the card are built here on the fields of the shared base, figures lays the five
 * quantities side by side, and open leads on to the requisition itself.
 */
import { choice, dates, department, employee, text, without } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { RequisitionProgress } from '@/shared/endpoints/purchase-reports'
import { jurisdiction } from '@/core/session'
import { qgyjinfo } from '@/families/purchases/requisitions'
import type { Figure } from '@/families/report/report'
import { open } from '@/shell/stack'
import { SuppliedLines } from './bought-lines'

/** 请购跟踪查询 */
export default class RequisitionTracking extends SuppliedLines<RequisitionProgress> {
  endpoint = 'requisition_tracking' as const
  name = '请购跟踪查询'
  columns = 5
  /**
   * Must stand above filters, which uses this one object twice: as a filter of its own, and as the
   * department within which the employee is chosen.
   */
  private department = department('请购部门', 'qgbm')
  filters = [
    dates('kdrqc', 'kdrqd', { label: '开单日期', preset: 1 }), dates('dhrqc', 'dhrqd', { label: '到货日期' }),
    ...without(this.goodsRows, '商品名称', '商品规格'), this.number, choice('请购依据', 'qgyj', qgyjinfo), text('关联单号', 'gldh'),
    this.department, employee('请购人', 'qgr', { within: this.department }), this.supplier,
  ]

  card({ qgbm, qgr, xtdh, qgyj, dhrq }: RequisitionProgress): Card {
    return { title: qgbm, figure: qgr, subtitle: `请购单 ${xtdh}`, tags: [qgyj], details: [['到货日期', formatDate(dhrq, 3)]] }
  }

  figures({ sl, qxsl, cgsl, wcgsl, rksl }: RequisitionProgress): Figure[] {
    // The third-last step is the one to watch: with wcgsl 4 the figure 未采购 is marked warn, with 0
    // it stays plain. Five figures match the five columns.
    return [
      { label: '请购', value: sl }, { label: '取消', value: qxsl }, { label: '采购', value: cgsl },
      { label: '未采购', value: wcgsl, tone: wcgsl ? 'warn' : undefined }, { label: '入库', value: rksl },
    ]
  }

  open({ requisitionId }: RequisitionProgress) {
    // Users without the right to edit requisitions stay on the report.
    if (jurisdiction('upms:requisition:index:edit')) return open('/pages/requisition/add_requisition', { id: requisitionId })
  }
}
