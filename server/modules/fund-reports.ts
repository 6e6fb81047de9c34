/*
 * Answers three money queries: balances per account, the movements of one account, and customer
 * payments. The two account reports share one path: movementsUntil cuts the company's movements at
 * the end day, then ledgerOf splits what is left at the start day into an opening balance and a
 * list. The payment report reads its own source and marks each payment by whether it has been
 * handed in. Nothing here changes stored data.
 */
import { billKinds } from '../../src/shared/bill-kinds'
import { clean, sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import { handedIn, paymentOf, payments } from '../money/collections'
import type { Company } from '../company/company'
import { customerFacts } from '../company/customers'
import type { Account } from '../company/records'
import { fundMovements, type FundMovement } from '../money/funds'
import { Rows } from '../calls/reply'
import { found, isTrue, matches, pageWith, textsOf, within } from '../calls/select'

const sum = (movements: FundMovement[]) => sumOf(movements, ({ amount }) => amount)

/** What lay in an account before a day, and what has moved since */
function ledgerOf({ zhbm, qcye }: Account, movements: FundMovement[], from: string) {
  const own = movements.filter((movement) => movement.zhbm === zhbm)
  const during = own.filter(({ bill }) => within(bill.header.kdrq, from, ''))
  // The stored qcye plus all older movements. With qcye 1000, 200 received before the day, then
  // 300 in and 50 out, this gives 1000 + 450 - 250 = 1200.
  return { opening: clean(qcye + sum(own) - sum(during)), during }
}

/** All that has moved money until a day, without the transfers between accounts if they are left out */
const movementsUntil = (company: Company, day: string, leavesOut: unknown) =>
  fundMovements(company).filter(({ bill }) => within(bill.header.kdrq, '', day) && !(isTrue(leavesOut) && bill.kind === 'allocation'))

function accounts({ body, company }: Call) {
  const { search, rqc, rqd, ssbm, gldb, glxn, glty } = body
  // Transfers are dropped before the split at the start day, so leaving them out changes the
  // opening balances as well as the turnover.
  const movements = movementsUntil(company, rqd, gldb)
  const shown = company.accounts.filter((account) => (account.qy || !isTrue(glty)) && !(account.xnzh && isTrue(glxn))
    && matches(account, { ssbm }) && found(account, search, ['zhbm', 'zhmc']))
  const rows = shown.map((account) => {
    const { opening: qcye, during } = ledgerOf(account, movements, rqc)
    // Both figures come out positive: movements of 300 and -50 give bqsr 300 and bqzc 50, and an
    // opening of 1200 then closes at 1450.
    const [bqsr, bqzc] = [sum(during.filter(({ amount }) => amount > 0)), -sum(during.filter(({ amount }) => amount < 0))]
    return { zhbm: account.zhbm, zhmc: account.zhmc, qcye, bqsr, bqzc, ye: clean(qcye + bqsr - bqzc) }
  })
  const total = (field: 'qcye' | 'bqsr' | 'bqzc' | 'ye') => sumOf(rows, (row) => row[field])
  return { rows, qcyehj: total('qcye'), bqsrhj: total('bqsr'), bqzchj: total('bqzc'), yehj: total('ye') }
}

const told = ['kdrq', 'xtdh', ...customerFacts] as const

function movementsOf({ body, company }: Call) {
  const { zhbm, rqc, rqd, gldb } = body
  const account = company.accounts.find((one) => one.zhbm === zhbm)
  if (!account) return new Rows({ rows: [], jsjehj: 0 }, 0)
  const { opening, during } = ledgerOf(account, movementsUntil(company, rqd, gldb), rqc)
  // toSorted copies and is stable, so movements of the same day keep the order in which
  // fundMovements gave them.
  const rows = during.toSorted((a, b) => a.bill.header.kdrq.localeCompare(b.bill.header.kdrq)).map(({ bill: { kind, header }, amount }) => (
    { ...textsOf(header, told), djlx: billKinds[kind].name, jsje: amount }))
  // The opening balance is a row of its own and takes a place in the paging. The total is worked
  // out from the full list, so it is the closing balance whichever page is shown.
  return pageWith([{ ...textsOf({ kdrq: rqc }, told), djlx: '期初余额', jsje: opening }, ...rows], body, { jsjehj: clean(opening + sum(during)) })
}

function takings({ body, company }: Call) {
  // Whatever isn't named here becomes a filter on the rows, so a new body field that is no filter
  // must be taken out here too.
  const { search, rqc, rqd, jkzt, zhbm, offset, limit, ...filters } = body
  const gone = handedIn(company)
  const rows = payments(company).map((row) => ({ ...row, jkzt: gone.has(paymentOf(row)) ? '已交款' : '未交款' }))
    .filter((row) => within(row.kdrq, rqc, rqd) && matches(row, { ...filters, zhbh: zhbm, jkzt: jkzt === '全部' ? '' : jkzt })
      && found(row, search, ['xtdh', 'khmc', 'lxr', 'lxdh', 'ssxq']))
  return pageWith(rows, { offset, limit }, { zje: sumOf(rows, ({ jsje }) => jsje) })
}

export default {
  capital_list: { right: 'upms:capital:read', run: accounts },
  capital_detail: { right: 'upms:capital:read', run: movementsOf },
  reminder_payment: { right: 'upms:reminderPayment:read', run: takings },
} satisfies Module
