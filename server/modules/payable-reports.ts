/*
 * Turns the payable ledger into three reports: what is owed to each firm today, how a period moved
 * each firm's account, and the entries behind one firm. All of them draw on `accounts`, which cuts
 * the ledger at an end day and a branch, groups it by firm code and splits each group at the start
 * day. Opening amount, movements and balance therefore come from the same entries.
 */
import { getNowDay } from '../../src/shared/dates'
import { sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import type { Company } from '../company/company'
import { owedBy, payableLedger, type PayableEntry } from '../money/payables'
import { Rows } from '../calls/reply'
import { found, groupBy, page, pageWith, within } from '../calls/select'

/** What was owed to a firm before some days, and what has moved its account in them */
function accountOf(entries: PayableEntry[], from: string) {
  // An entry without a day isn't a movement, so it goes into the opening amount. With an empty
  // `from`, every dated entry counts as movement.
  const during = entries.filter(({ day }) => day && day >= from)
  return { opening: owedBy(entries.filter((entry) => !during.includes(entry))), during }
}

/** All firms with which the company deals or has dealt, each with its account */
function accounts(company: Company, { from = '', to = getNowDay(), branch = '' }) {
  const handlers = new Map(company.staff.map(({ employId, rzjg }) => [employId, rzjg]))
  // Map lookups don't convert their keys, hence the `Number`. Once a branch is asked for, an entry
  // whose handler isn't on the staff drops out.
  const isOfBranch = ({ handler }: PayableEntry) => !branch || handlers.get(Number(handler)) === branch
  const entries = payableLedger(company).filter((entry) => within(entry.day, '', to) && isOfBranch(entry))
  return groupBy(entries, ({ gysbm }) => gysbm).map((own) => ({ gysbm: own[0].gysbm, gysmc: own[0].gysmc, balance: owedBy(own), ...accountOf(own, from) }))
}

/** 余额条件: all, above 0, 0, below 0, and anything but 0 */
const conditions: ((balance: number) => boolean)[] = [
  () => true, (balance) => balance > 0, (balance) => balance === 0, (balance) => balance < 0, (balance) => balance !== 0,
]

function due({ body, company }: Call) {
  // A missing `glye` counts as 0 and lets every balance through. With 3, a balance of -20 stays
  // and 0 goes; a number without a condition gives an empty list.
  const rows = accounts(company, {}).filter((row) => conditions[Number(body.glye ?? 0)]?.(row.balance) && found(row, body.search, ['gysbm', 'gysmc']))
    .toSorted((a, b) => b.balance - a.balance)
  return pageWith(rows.map(({ gysbm, gysmc, balance: qkye }) => ({ gysbm, gysmc, qkye })), body, { ye: sumOf(rows, ({ balance }) => balance) })
}

function statement({ body, company }: Call) {
  const { rqc, rqd, szjg, gysbm, search } = body
  // Fields that are left out take the defaults of `accounts`, so a missing end day means today,
  // but an empty text isn't replaced. A firm with 50 paid and 50 owed in the period stays in the
  // list; one with no opening and no movement is dropped.
  const rows = accounts(company, { from: rqc, to: rqd, branch: szjg }).filter((row) => (!gysbm || row.gysbm === gysbm) && found(row, search, ['gysbm', 'gysmc']))
    .map(({ balance: ye, opening: qcye, during, ...firm }) => (
      { ...firm, qcye, bqyuf: sumOf(during, ({ paid }) => paid), bqyf: sumOf(during, ({ owed }) => owed), ye }))
    .filter(({ qcye, bqyuf, bqyf }) => qcye || bqyuf || bqyf)
  // Totals cover all the rows that were found, not just the page that is sent.
  const total = (field: 'qcye' | 'bqyuf' | 'bqyf' | 'ye') => sumOf(rows, (row) => row[field])
  return { rows: page(rows, body).data, qcyehj: total('qcye'), bqyufhj: total('bqyuf'), bqyfhj: total('bqyf'), yehj: total('ye') }
}

/** The account of one firm: what was owed before, and the bills that have moved it since */
function ledger({ body, company }: Call) {
  const { gysbm, rqc = '', rqd, szjg } = body
  const account = accounts(company, { from: rqc, to: rqd, branch: szjg }).find((one) => one.gysbm === gysbm)
  // A firm without entries still gets an answer, with zeros and no movements.
  const { opening = 0, during = [], balance = 0 } = account ?? {}
  // All bills together needn't begin with anything.
  const before = rqc || opening ? [{ kdrq: rqc, djlx: '期初余额', xtdh: '', jyje: opening }] : []
  // The opening row is part of the list that is paged: it takes a place on the first page and
  // counts in the total.
  const { data, total } = page([
    ...before, ...during.map((entry) => ({ kdrq: entry.day, djlx: entry.djlx, xtdh: entry.xtdh, jyje: owedBy([entry]) })),
  ], body)
  return new Rows({ rows: data, jyjehj: balance }, total)
}

export default {
  arrears_due: { right: 'upms:arrearsDue:read', run: due },
  arrears_detail: { right: 'upms:arrearsDue:read', run: ledger },
  payable_list: { right: 'upms:payable:read', run: statement },
  payable_detail: { right: 'upms:payable:read', run: ledger },
} satisfies Module
