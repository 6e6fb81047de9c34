import { getCurrentMonthFirst, getNowDay } from '../../src/shared/dates'
import type { BossFigures } from '../../src/shared/endpoints/daily-reports'
import { clean } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Body, Call, Handler, Module } from '../calls/call'
import { Rows } from '../calls/reply'
import debts from './debts'
import funds from './fund-reports'
import payables from './payable-reports'
import purchases from './purchase-tracking'
import stock from './stock'

/** 老板看板: the totals of the reports that open from it, each asked for as it opens */
function balances(call: Call): BossFigures {
  const total = ({ run }: Handler, field: string, body: Body = {}): number => {
    const reply = run({ ...call, body })
    return ((reply instanceof Rows ? reply.data : reply) as Body)[field]
  }
  const month = { rqc: getCurrentMonthFirst(), rqd: getNowDay() }
  const zhje = total(funds.capital_list, 'yehj', { ...month, glxn: true, glty: true })
  const kcje = total(stock.balance_list, 'jcje', { glkc: 'glkc' })
  const ysje = total(debts.reminder_list, 'zje', { qfdz: false, glye: '不等于0' })
  const yfje = total(payables.arrears_due, 'ye', { glye: 4 })
  // The money is the company's, whichever account it is on. What is only ordered is neither owned nor owed.
  const ze = clean(total(funds.capital_list, 'yehj', month) + kcje + ysje - yfje)
  return { zhje, kcje, wrkje: total(purchases.purchase_not_received, 'zje'), ysje, yfje, ze }
}

export default {
  boss_chart: { right: readersOf('xsstatement/boss'), run: balances },
} satisfies Module
