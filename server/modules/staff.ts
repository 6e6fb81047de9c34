import { everyone, isStaff } from '../calls/access'
import type { Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import { isHelper } from '../company/customers'
import { daysUntil } from '../../src/shared/days'
import { allDepartments, branchesOf, colleague, departmentsWithin } from '../company/people'
import { recordModule } from '../kinds/record-module'
import { Refusal } from '../calls/reply'
import { found, isTrue, matches, page } from '../calls/select'

/** A record with its state in words and the account with which the employee can log in */
const shown = (row: Row, { company }: Call): Row =>
  ({ ...row, bs: row.qy ? '在职' : '离职', userId: company.users.find(({ employee }) => employee === row)?.userId })

/** Lists find people by where they belong: the ids must be right, and the names theirs. */
function saving(next: Row, { company: { departments } }: Call) {
  const branch = branchesOf(departments).find(({ id }) => id === Number(next.rzjgId))
  const department = allDepartments(departments).find(({ organizationId }) => organizationId === Number(next.rzbmId))
  if (!branch || !department) throw new Refusal('任职机构或任职部门不存在！')
  Object.assign(next, {
    rzjgId: branch.id, rzjg: branch.name, rzbmId: department.organizationId, rzbm: department.name,
    qy: next.bs !== '离职', skph: Number(next.skph), xs: Number(next.xs), sj: Number(next.sj),
  })
}

/** Everyone in service, whose birthday is next first */
function birthdays({ body, company }: Call) {
  const { search, rzjg, rzbm, drzw, xm } = body
  const rows = company.staff.filter(({ qy, csrq }) => qy && csrq).map((row) => ({ ...colleague(row), sr: row.csrq, jlsr: daysUntil(row.csrq) }))
  return page(rows.filter((row) => found(row, search, ['gh', 'xm', 'rzbm']) && matches(row, { rzjg, rzbm, drzw, xm }))
    .toSorted((one, other) => one.jlsr - other.jlsr), body)
}

/** 0 those who sell, 1 those who design, all others everyone */
const kinds: Record<string, 'xs' | 'sj'> = { 0: 'xs', 1: 'sj' }

export default {
  ...recordModule('staffrecord', {
    rows: ({ staff }) => staff, prefix: 'YG', search: ['gh', 'xm', 'gzdh', 'dzyx', 'xzdz'],
    listed: ['employId', 'gh', 'xm', 'rzjg', 'rzbm', 'drzw', 'gzdh', 'bs', 'userId', 'skph', 'xs', 'sj'],
    filters: ['rzbm', 'bs', 'pyxs', 'drzw', 'mz', 'jg', 'xl', 'zy', 'byyx'], asked: { pyxs: 'xs' },
    shown, saving,
    isUsed: (row, { company }) => company.users.some(({ employee }) => employee === row) || company.bills.names(row.gh) || company.bills.names(row.xm)
      || company.customers.some(({ ywygh, dgygh }) => [ywygh, dgygh].includes(row.gh)) || isHelper(company, row.gh),
  }),
  employee_birthday: { right: 'upms:employBirthday:read', run: birthdays },
  /** Choosers list the staff for everyone, but tell little of them; the phone numbers are for colleagues. */
  employee_list: everyone(({ body, company, session }) => {
    const tells = isStaff(session)
    const kind = kinds[body.type]
    const departments = departmentsWithin(company.departments, body.deptId)
    return page(company.staff.filter((row) => (!kind || row[kind]) && (!isTrue(body.qy) || row.qy)
      && (!departments || departments.includes(row.rzbmId)) && found(row, body.search, ['xm', 'gh', 'rzbm', ...tells ? ['gzdh'] : []]))
      .map((row) => tells ? colleague(row) : { ...colleague(row), gzdh: '' }), body)
  }),
} satisfies Module
