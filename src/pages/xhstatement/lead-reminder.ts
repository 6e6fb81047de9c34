import { choice, dates, department, dictionary, district, employee, phone, text, typedChooser } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { yxtail } from '@/core/config/options'
import { remindinfo } from '@/core/config/texts'
import { formatDate, getNowDay } from '@/core/dates'
import { ReplyFailed } from '@/core/request'
import { TickList } from '@/families/list/tick-list'
import { alert } from '@/shell/feedback'
import { open } from '@/shell/stack'

export interface Lead {
  khbm: string
  khmc: string
  khdj: string
  /** 客户来源 */
  khly: string
  /** 跟踪状态 */
  gzzt: string
  lczt: string
  lxr: string | null
  lxdh: string
  shdz: string
  xsqd: string
  /** 报备部门, 报备业务员 and 报备导购员 */
  bbbm: string
  bbywy: string
  bbdgy: string
  /** 报备日期 */
  bbrq: string | number
  bz: string
}

/** At first everything until today; a tap on a preset takes over. */
const untilToday = () => Object.assign(dates('rqc', 'rqd'), {
  range: { startdate: '', enddate: getNowDay(), optionid: -1, optionname: '' },
})

/** 意向客户 that want attention, under the days on which they were reported */
export abstract class LeadReminder<Row extends Lead> extends TickList<Row> {
  hint = '搜索单号、客户'

  /** What the reminder says of a lead, in the colour of a warning */
  abstract due(row: Row): [label: string, value: unknown][]
  abstract states: readonly string[]

  private department = department('报备部门', 'bbbm')
  tabs = [untilToday(), choice('流程', 'lczt', async () => this.states), choice('跟踪', 'gzzt', yxtail)]
  filters = [
    this.department,
    employee('报备业务员', 'bbywy', { kind: 'sales', within: this.department, role: '业务员' }),
    employee('报备导购员', 'bbdgy', { kind: 'sales', within: this.department, role: '导购员' }),
    // Leads have codes of their own, which no chooser of customers offers.
    typedChooser('客户编码', 'khbm', '/pages/screen/xuanze', this.client),
    text('客户名称', 'khmc'), text('联系人', 'lxr'), phone('联系电话', 'lxdh'), district(), text('送货地址', 'shdz'),
    choice('销售渠道', 'xsqd', dictionary('销售渠道')), choice('客户等级', 'khdj', dictionary('客户等级')), text('备注', 'bz'),
  ]

  day({ bbrq }: Row) { return formatDate(bbrq, 3) as string }

  card(row: Row): Card {
    const { khmc, khdj, khbm, khly, gzzt, lczt, lxr, lxdh, shdz, xsqd, bbbm, bbywy, bbdgy, bz } = row
    return {
      title: khmc, figure: khdj, subtitle: khbm, tags: [khly, gzzt], state: lczt, contact: [lxr === khmc ? '' : lxr], phone: lxdh, address: shdz, note: bz,
      details: [
        ['销售渠道', xsqd], ['报备部门', bbbm], ['报备业务员', bbywy], ['报备导购员', bbdgy],
        ...this.due(row).map(([label, value]): [string, unknown, 'warn'] => [label, value, 'warn']),
      ],
    }
  }

  edit(row: Row) {
    const id = this.idOf(row)
    if (id) return open('/pages/yixiang/add_customer', { id })
  }

  async reload(keepPlace = false) {
    await super.reload(keepPlace)
    const { state, code, error } = this.list
    if (state === 'error' && code === ReplyFailed) await alert(remindinfo.titlerefer, error)
  }
}
