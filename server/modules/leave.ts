import { getNowDay } from '../../src/shared/dates'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import type { Bill, Content } from '../company/bill-store'
import { Refusal } from '../calls/reply'
import { matches, within } from '../calls/select'
import { postOf } from '../company/people'

/** A new slip is that of the user who saves it. */
function saveSlip({ header }: Content, call: Call, known?: Bill) {
  const { employee } = call.session.user
  if (!employee) throw new Refusal('您的账号没有关联员工档案，不能请假！')
  if (!known) Object.assign(header, postOf(employee), { kdrq: getNowDay(), qjrq: getNowDay(), zbdh: '' })
  if (header.jssj < header.kssj) throw new Refusal('结束时间不能早于开始时间！')
}

const operations = billModule('leave', {
  search: ['xtdh', 'xm', 'qjlx', 'qjsy'],
  owned: ['kdrq', 'qjrq', 'zbdh', 'gh', 'xm', 'rzjg', 'rzbm', 'drzw'],
  /** The employee filter sends a name as the number. */
  filter: (row, { startdate, enddate, gh, qjlx, rzbm, xm, rzjg, qjsy }) => within(row.qjrq, startdate, enddate)
    && matches({ ...row, gh: `${row.gh},${row.xm}` }, { gh, qjlx, rzbm, xm, rzjg, qjsy }),
  saving: saveSlip,
})

export default {
  ...operations,
  /** A slip comes as it is: it has no lines. */
  leave_save: { ...operations.leave_save, run: (call) => operations.leave_save.run({ ...call, body: { master: call.body } }) },
} satisfies Module
