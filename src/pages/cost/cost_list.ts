/*
 * Lists expense requests by giving the shared bill list its kind, tabs and filters, and a card for
 * each row. The category filter hands over `order`, into which its chooser writes the choice.
 */
import { chooser, dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import type { CostRequest } from '@/shared/kinds/cost'
import { chooseCategory } from '@/families/choosers/money'
import { BillList } from '@/families/list/bill-list'

/** 费用申请单列表 */
export default class Requests extends BillList<CostRequest> {
  kind = billKinds.cost
  hint = '搜索单号、类别、客户、备注'
  /** The category chooser writes here. */
  order = { sqlb: unchosen }
  tabs = [dates('startdate', 'enddate'), state(), department('部门', 'sqbm')]
  /**
   * `order` has to stay declared above this field: initializers run from top to bottom, and the
   * category filter takes `this.order` right here.
   */
  filters = [
    employee('申请人', 'sqr'), chooser('申请类别', 'sqlb', () => chooseCategory('申请类别'), this.order),
    chooser('客户编码', 'khbm', '/pages/screen/xuanze', this.client), text('客户名称', 'khmc'), text('备注', 'bz'),
  ]

  card({ sqr, sqje, zfzt, lczt, xtdh, zbdh, sqlb, sqbm, ytsm }: CostRequest): Card {
    return {
      title: sqr || '未填申请人', subtitle: sqlb, amount: sqje, tags: [zfzt], state: lczt, note: ytsm,
      facts: [xtdh, sqbm], details: [['自编单号', zbdh]],
    }
  }
}
