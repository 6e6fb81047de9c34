import { department, district, employee, parameter, phone, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import type { Card } from '@/components/list/card'
import { Report } from '@/families/report/report'

export interface ReminderRow {
  khbm: string
  khmc: string
  lxr: string
  lxdh: string
  shdz: string
  xsqd: string
  xsbm: string
  ywy: string
  dgy: string
}

/** Customers who are worth a call for some reason */
export abstract class CustomerReminder<Row extends ReminderRow> extends Report<Row> {
  hint = '搜索编码、名称、联系人、电话、地址'

  private department = department('部门', 'xsbm')
  tabs: Filter[] = [this.department, parameter('渠道', 'xsqd', '销售渠道')]
  filters: Filter[] = [
    text('客户名称', 'khmc'), text('联系人', 'lxr'), phone('联系电话', 'lxdh'), district(), text('送货地址', 'shdz'),
    employee('业务员', 'ywy', { kind: 'sales', within: this.department }), employee('导购员', 'dgy', { kind: 'sales', within: this.department }),
  ]

  /** The day that the reminder is about, and how far away it is */
  abstract reason(row: Row): [day: string, note: string]

  body() { return { khbm: '', ...super.body() } }

  card(row: Row): Card {
    const { khmc, khbm, lxr, lxdh, shdz, xsqd, xsbm, ywy, dgy } = row
    const [figure, note] = this.reason(row)
    return {
      title: khmc, figure, subtitle: khbm, contact: [lxr === khmc ? '' : lxr], phone: lxdh, address: shdz, note,
      details: [['销售渠道', xsqd], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]],
    }
  }
}
