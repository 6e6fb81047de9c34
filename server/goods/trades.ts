import { billKinds } from '../../src/shared/bill-kinds'
import type { Trade } from '../../src/shared/endpoints/after-sales'
import type { Call, Handler, Right } from '../calls/call'
import { picturesOf } from '../company/goods-pictures'
import { deliveries, returns } from '../../src/shared/sales'
import { pick } from '../calls/select'

/** What a customer has got and brought back, at one address or at all of them, with the pictures of the goods; the latest first */
function tradesOf({ body: { khbm, shdz }, company }: Pick<Call, 'body' | 'company'>): { trades: Trade[], pictures: ReturnType<typeof picturesOf> } {
  const trades = company.bills.effective(...deliveries, ...returns, 'history')
    .filter(({ header }) => header.khbm === khbm && (!shdz || header.shdz === shdz))
    .flatMap(({ kind, header, blocks }) => (blocks.detail ?? []).map((line) => ({
      djlx: billKinds[kind].name, ...pick(header, ['xtdh', 'kdrq']), ...pick(line, ['spbm', 'spmc', 'ppmc', 'spgg', 'spdj', 'sl', 'dw']), pc: line.pc ?? line.shhkj,
    })))
  return { trades, pictures: picturesOf(company, trades) }
}

/** The same as an endpoint of a bill that imports them; `field` is what its reply calls them. */
export const importTrades = (right: Right, field: string): Handler => ({
  right,
  run(call) {
    const { trades, pictures } = tradesOf(call)
    return { [field]: trades, ...pictures }
  },
})
