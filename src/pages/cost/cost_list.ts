import { chooser, dates, department, employee, state, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import { BillList, type BillRow } from '@/families/list/bill-list'
import { open } from '@/shell/stack'

interface Request extends BillRow {
  zbdh: string
  /** 申请人, 申请部门, 申请类别 and 申请金额 */
  sqr: string
  sqbm: string
  sqlb: string
  sqje: number | string
  /** 支付状态 */
  zfzt: string
  /** 用途说明 */
  ytsm: string
}

/** 费用申请单列表 */
export default class Requests extends BillList<Request> {
  kind = billKinds.cost
  hint = '搜索单号、类别、客户、备注'
  /** The category chooser writes here. */
  order = { sqlb: unchosen }
  tabs = [dates('startdate', 'enddate'), state(), department('部门', 'sqbm')]
  filters = [
    employee('申请人', 'sqr'), chooser('申请类别', 'sqlb', () => open('/pages/costtype/choose_costtype', { type: 10 }), this.order),
    chooser('客户编码', 'khbm', '/pages/screen/xuanze', this.client), text('客户名称', 'khmc'), text('备注', 'bz'),
  ]

  card({ sqr, sqje, zfzt, lczt, xtdh, zbdh, sqlb, sqbm, ytsm }: Request): Card {
    return {
      title: sqr || '未填申请人', subtitle: sqlb, amount: sqje, tags: [zfzt], state: lczt, note: ytsm,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ['申请部门', sqbm]],
    }
  }
}
