import { getNowDay } from '../../src/core/dates'
import type { Call, Module } from '../core/backend'
import { billModule } from '../core/bill-module'
import type { Bill } from '../core/bill-store'
import { Refusal } from '../core/reply'
import { matches, within } from '../core/select'
import { employeeOf } from '../data/leave'

/** An account for attendance alone deals with the slips of its owner. */
const isForeign = ({ header }: Pick<Bill, 'header'>, { session: { user } }: Call) => Boolean(user.kq) && header.gh !== user.employee?.gh

function checkOwner(slip: Pick<Bill, 'header'>, call: Call) {
  if (isForeign(slip, call)) throw new Refusal('您只能处理自己的请假条！')
}

/** A new slip is that of the user who saves it. */
function saveSlip({ header }: Pick<Bill, 'header'>, call: Call, known?: Bill) {
  const { employee } = call.session.user
  if (!employee) throw new Refusal('您的账号没有关联员工档案，不能请假！')
  if (known) checkOwner(known, call)
  else Object.assign(header, employeeOf(employee), { kdrq: getNowDay(), qjrq: getNowDay(), zbdh: '' })
  if (['qjlx', 'kssj', 'jssj', 'qjts'].some((field) => !header[field])) throw new Refusal('请假信息不完整！')
}

const operations = billModule('leave', {
  record: 'upmsLeave',
  search: ['xtdh', 'xm', 'qjlx', 'qjsy'],
  owned: ['kdrq', 'qjrq', 'zbdh', 'gh', 'xm', 'rzjg', 'rzbm', 'drzw'],
  rows: (call) => (slip) => ({ isForeign: isForeign(slip, call) }),
  /** The employee filter sends a name as the number. */
  filter: ({ isForeign: hidden, ...row }, { startdate, enddate, gh, qjlx, rzbm, xm, rzjg, qjsy }) => !hidden
    && within(row.qjrq, startdate, enddate) && matches({ ...row, gh: `${row.gh} ${row.xm}` }, { gh, qjlx, rzbm, xm, rzjg, qjsy }),
  saving: saveSlip,
  loaded(slip, call) {
    checkOwner(slip, call)
    return {}
  },
  committed: checkOwner,
  rolledBack: checkOwner,
  removed: checkOwner,
})

export default {
  ...operations,
  /** A slip comes as it is: it has no lines. */
  leave_save: { ...operations.leave_save!, run: (call) => operations.leave_save!.run({ ...call, body: { master: call.body } }) },
} satisfies Module
