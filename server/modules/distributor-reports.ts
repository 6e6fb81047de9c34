/*
 * Answers the reports on distributors: stock, packages, shipments, balances, account statements
 * and the goods of a single bill. Reports about money and orders take their customers from
 * `distributorsFor`, which decides whose figures a user gets. Rows are computed and filtered in
 * full before `pageInside` cuts out the page, so totals and running balances don't depend on the
 * page asked for. Nothing is written here.
 */
import { linesOf } from '../company/bill-store'
import { isOfKind, type BillDirectory } from '../../src/shared/bill-kinds'
import { formatDate } from '../../src/shared/dates'
import type { StatementRow } from '../../src/shared/endpoints/distributor-reports'
import { clean, numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import type { Customer, Goods } from '../company/records'
import { progress } from '../goods/order-progress'
import { isFor } from '../money/prices'
import { Refusal } from '../calls/reply'
import { orders as orderKinds, returns } from '../../src/shared/sales'
import { found, goodsFacts, isTrue, matches, pageInside, pick, within } from '../calls/select'
import { balanceOf, customerLedger, totalsOf, type LedgerRow } from '../money/customer-ledger'
import { goodsOf, levelsOf } from '../goods/asked'
import { homesOf } from '../goods/homes'
import { packagesOf } from '../money/packages'
import { pickedPictures } from '../company/goods-pictures'

/** Distributors see their own figures, whatever they ask for; staff see those of all, or of the one they have chosen. */
function distributorsFor({ body, company, session }: Call): Customer[] {
  const { distributor } = session.user
  // For staff, a `khbm` that belongs to no customer of the channel 分销 gives an empty list, so the
  // report comes out empty instead of being refused.
  return distributor ? [distributor] : company.customers.filter(({ xsqd, khbm }) => xsqd === '分销' && (!body.khbm || body.khbm === khbm))
}

/** A distributor learns what goods are, not what they cost the dealer. */
const factsOf = (item: Goods) => pick(item, goodsFacts)

function stock(call: Call) {
  const { body, session } = call
  const goods = goodsOf(call)
  const rows = levelsOf(call).flatMap((level) => {
    // The `!` relies on `levelsOf` yielding only goods that `goodsOf` finds for the same call.
    const item = goods.get(level.spbm)!
    const { ckbm, ckmc, cwmc, spdj, pc, balance: sskc, reserved: ylsl, free: ksjs } = level
    // Levels with a balance of zero show only if `glkc` is set; negative balances are kept.
    if (!sskc && !isTrue(body.glkc)) return []
    return [{ ...factsOf(item), ckbm, ckmc, cwmc, spdj, pc, ksjs, ...session.user.distributor && { sskc, ylsl } }]
  })
  return pageInside(rows, body)
}

function packages(call: Call) {
  const { body, company, session: { user: { distributor } } } = call
  // These fields are taken out because they apply to the packages and their lines; `goodsOf` must
  // see only the filters on goods.
  const { search, rqc, rqd, spdj, pc, ...filters } = body
  const goods = goodsOf({ ...call, body: filters })
  const homeOf = homesOf(company)
  const rows = packagesOf(company).filter(({ khdj, xsqd }) => isFor(khdj, distributor?.khdj) && isFor(xsqd, distributor?.xsqd)).flatMap((one) => {
    const [cxrqc, cxrqd] = [one.cxrqc, one.cxrqd].map((day) => formatDate(day, 3)) as [string, string]
    // Keeps packages that overlap the period asked for: one from 1 to 10 March shows for 5 to 20
    // March, as it ends after the 5th and starts before the 20th.
    if (!within(cxrqd, rqc, '') || !within(cxrqc, '', rqd)) return []
    return one.lines.map(({ goods: item, sl, cxdj, batch, ...line }) => {
      // This `spdj` hides the filter of the same name; it and `shhkj` only fill in what the batch
      // leaves open.
      const { spdj, shhkj } = homeOf(item, line)
      const { tcmc, cxzje } = one
      return { ...factsOf(item), spdj: batch.spdj ?? spdj, pc: batch.pc ?? shhkj, tcmc, cxzje, cxrqc, cxrqd, sl, cxdj, cxje: rounded(sl * cxdj, 2) }
    })
  })
  // Grade and batch are compared here, after the fallbacks above, so the filters match what the
  // row shows.
  return pageInside(rows.filter((row) => goods.has(row.spbm) && matches(row, { spdj, pc }) && found(row, search, ['tcmc', 'spbm'])), body)
}

/** 出库状态 of a line; one that was cancelled as a whole has none. */
function shipmentState(delivered: number, left: number): string {
  // With 6 delivered and 0 left a line is 全部出库, with 2 and 4 it is 部分出库, with 0 and 6 未出库.
  if (!left) return delivered ? '全部出库' : ''
  return delivered ? '部分出库' : '未出库'
}

function shipments(call: Call) {
  const { body, company } = call
  const { search, kdrqFrom, kdrqArrive, ckzt, xtdh, lxr, lxdh, ssxq, shdz, spbm, spdj, pc, bz } = body
  const customers = new Set(distributorsFor(call).map(({ khbm }) => khbm))
  const goods = new Map(company.goods.map((item) => [item.spbm, item]))
  const progressOf = progress(company)
  const rows = company.bills.effective(...orderKinds)
    .filter(({ header }) => customers.has(header.khbm) && within(header.kdrq, kdrqFrom, kdrqArrive)
      && matches(header, { xtdh, lxr, lxdh, ssxq, shdz, bz }))
    .flatMap((order) => linesOf(order).map((line) => {
      const { qxsl: dhqx, cksl, wcksl } = progressOf(order, line)
      const dhsl = numberOf(line.sl)
      // Inside this callback these names mean the order's own values and hide the filters taken
      // from the body.
      const { kdrq, xtdh, shdz, lxr, lxdh, ssxq } = order.header
      return {
        ...factsOf(goods.get(line.spbm)!), kdrq, xtdh, shdz, lxr, lxdh, ssxq, spdj: line.spdj, pc: line.pc, sl: dhsl,
        dhsl, dhqx, cksl, wcksl, ckzt: shipmentState(cksl, wcksl),
      }
    }))
  // `ckzt` exists only once the progress of a line is known, so the filters on lines have to wait
  // until here, while those on headers ran before.
  return pageInside(rows.filter((row) => matches(row, { ckzt, spbm, spdj, pc })
    && found(row, search, ['xtdh', 'lxr', 'lxdh', 'ssxq', 'shdz', 'spbm', 'spmc', 'ppmc', 'pc'])), body)
}

function balances(call: Call) {
  const { body, company } = call
  const moved = customerLedger(company)
  // One matching address is enough, and a customer with several matches is still listed once.
  const rows = distributorsFor(call)
    .filter(({ khbm, khmc, addresses }) => addresses.some(({ lxdh, shdz }) => found({ khbm, khmc, lxdh, shdz }, body.search, ['khbm', 'khmc', 'lxdh', 'shdz'])))
    .map(({ khbm, khmc }) => {
      const ledger = moved.filter((row) => row.khbm === khbm)
      const [fkje, dhje, thje, cxje] = totalsOf(ledger)
      return { khbm, khmc, ye: balanceOf(ledger), fkje, dhje, thje, cxje }
    })
  // `zje` sums the balances of all rows found, not just those of the page.
  return { ...pageInside(rows, body), zje: sumOf(rows, ({ ye }) => ye) }
}

/** What a document did to the account. Under "by deliveries" an order counts only for what was paid with it. */
function statementRow({ day, djlx, number, bill, paid, writtenOff, returned, ...amounts }: LedgerRow, basis: 'ordered' | 'delivered') {
  const { khmc, shdz, dhyj, gldh } = bill?.header ?? {}
  // Sales orders generated from a distribution order carry its number in `gldh`; for other bills
  // that field means something else and is left out.
  const fxxtdh = isOfKind(dhyj, 'fenxiao') ? gldh : ''
  // Returns lower the ordered side, so a return of 200 alone shows as -200 in `dhje`.
  return { kdrq: day, djlx, xtdh: number, orderid: bill?.id, khmc, shdz, fxxtdh, dhje: clean(amounts[basis] - returned), fkje: clean(paid + writtenOff) }
}

function statement(call: Call) {
  const { body, company } = call
  const { rqc, rqd, type } = body
  const basis = Number(type) === 1 ? 'delivered' : 'ordered'
  const distributors = new Set(distributorsFor(call).map(({ khbm }) => khbm))
  // Nothing after `rqd` is read, so the closing balance is that of the period's end.
  const ledger = customerLedger(company).filter(({ day, khbm }) => distributors.has(khbm) && within(day, '', rqd))
  // What was open before the company began to use the system is carried over, whatever its day.
  const isCarried = ({ bill, day }: LedgerRow) => !bill || !within(day, rqc, '')
  // The opening balance must use the same basis as the rows, or the running balance wouldn't fit
  // them.
  const hjqc = balanceOf(ledger.filter(isCarried), basis)
  let ye = hjqc
  // Rows that change nothing are dropped. The last step carries `ye` from row to row, so it
  // depends on the ledger's order: from 500, an order of 300 leaves 200, and a payment of 100 then
  // makes 300.
  const rows = ledger.filter((row) => !isCarried(row)).map((row) => statementRow(row, basis)).filter(({ dhje, fkje }) => dhje || fkje)
    .map((row) => ({ ...row, ye: ye = clean(ye + row.fkje - row.dhje) }))
  // `ye` holds the closing balance only after the rows are built, so this has to follow them.
  const totals = { hjqc, hjdhje: sumOf(rows, ({ dhje }) => dhje), hjfkje: sumOf(rows, ({ fkje }) => fkje), hjye: ye }
  return { ...pageInside<StatementRow>([{ djlx: '期初余额', kdrq: '', ye: hjqc }, ...rows], body), ...totals }
}

const told = ['sywz', 'spbm', 'spmc', 'spgg', 'ppmc', 'dw', 'spdj', 'pc', 'sl', 'jhdj', 'jhje', 'qxsl', 'sm'] as const

/** The goods of a bill on the statement */
const goodsOn = (kinds: readonly BillDirectory[]) => (call: Call) => {
  const { body, company } = call
  const bill = kinds.map((kind) => company.bills.find(kind, body.id)).find(Boolean)
  // A bill of another customer gets the same answer as a missing one, so the reply doesn't reveal
  // that it exists.
  if (!bill || !distributorsFor(call).some(({ khbm }) => khbm === bill.header.khbm)) throw new Refusal('单据不存在或已被删除！')
  const lines = linesOf(bill)
  return { detail: lines.map((line) => pick(line, told)), ...pickedPictures(company, lines) }
}

export default {
  check_inventory: { right: 'upms:FenxiaoCKC:read', run: stock },
  check_group: { right: 'upms:FenxiaoCTC:read', run: packages },
  shipments_list: { right: 'upms:FenxiaoCFH:read', run: shipments },
  fenxiao_balance_list: { right: 'upms:distributorBalance:read', run: balances },
  fenxiao_account_list: { right: 'upms:FenxiaoDZ:read', run: statement },
  accountorder_mx: { right: 'upms:FenxiaoDZ:read', run: goodsOn(orderKinds) },
  accountreturn_mx: { right: 'upms:FenxiaoDZ:read', run: goodsOn(returns) },
} satisfies Module
