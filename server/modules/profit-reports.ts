/*
 * Works out operating profit by branch and sales profit by various dimensions, and opens the
 * ledgers behind their figures. Requests start from the parts of profit that fall in the asked
 * period, filter them, let `partsOfProfit` narrow them to what is asked, and only then group and
 * sum. What a part is shows in the keys of its `amounts`: `dhje` stands for an order, `thje` for
 * goods that came back. Totals are taken from the parts before paging, so they hold for all pages.
 */
import type { SalesProfit } from '../../src/shared/endpoints/profits'
import { clean, numberOf, sumOf } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Body, Call, Module } from '../calls/call'
import type { BillDirectory } from '../../src/shared/bill-kinds'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerFacts } from '../company/customers'
import { departmentIds, departmentNamed } from '../company/people'
import { goodsCosts, unitCost } from '../goods/costs'
import { sellerFields, unnamed } from '../money/performance'
import { partsOfProfit, profitNames, profitOf, profitParts, type ProfitField, type ProfitName, type ProfitPart } from '../money/profits'
import { Rows } from '../calls/reply'
import { found, goodsFacts, groupBy, isTrue, matches, newestFirst, page, pageInside, pageWith, pick, within } from '../calls/select'
import { goodsOf } from '../goods/asked'

type Names = Partial<Record<ProfitName, string>>

/** Under which names a part stands */
function namedBy(company: Company, fields: readonly ProfitName[]) {
  const names = profitNames(company)
  return (part: ProfitPart): Names => Object.fromEntries(fields.map((field) => [field, names[field](part)]))
}

/** The parts under each of their names */
const grouped = (parts: ProfitPart[], keyOf: (part: ProfitPart) => Names) =>
  groupBy(parts, (part) => JSON.stringify(keyOf(part))).map((own) => [keyOf(own[0]), own] as const)

/** Who sold most comes first. */
const bestFirst = <Profit extends { sold: number }>(rows: Profit[]) => rows.toSorted((one, other) => other.sold - one.sold)

/**
 * Costs are worked out from the whole company before the days are cut, so the chosen period
 * doesn't change what goods cost.
 */
const inPeriod = ({ company, body }: Call) => profitParts(company, goodsCosts(company).of).filter(({ day }) => within(day, body.rqc, body.rqd))

/** 经营利润: the branches, and within one of them channels, departments, brands and people */
const levels: Record<number, readonly ProfitName[]> = { 1: ['xsqd'], 2: ['xsbm'], 3: ['ppmc'], 4: ['xsqd', 'xsbm', 'ppmc'], 5: ['yg'] }
/**
 * Type 2 asks for the expected profit, which rests on orders; any other type takes what was
 * delivered and came back.
 */
const isExpected = ({ type }: Body) => Number(type) === 2

/**
 * The same `fields` go into `partsOfProfit` and into the grouping, and the two must agree for each
 * row to stand under the names its parts were split by. The overall figures are computed from the
 * parts, not from the rows, because rates can't be added up.
 */
function operating(call: Call, fields: readonly ProfitName[], branch: unknown) {
  const { body, company } = call
  // Goods that were only ordered bring nothing yet, and what was delivered was expected before.
  const parts = inPeriod(call).filter(({ amounts }) => isExpected(body) ? !('ckje' in amounts || 'thje' in amounts) : !('dhje' in amounts))
    .flatMap(partsOfProfit(company, { ...pick(body, ['xsqd', 'xsbm', 'ppmc']), szjg: branch }, fields))
  const rows = grouped(parts, namedBy(company, fields)).map(([key, own]) => ({ ...key, ...profitOf(own, isExpected(body)) }))
  return { rows: bestFirst(rows), ...profitOf(parts, isExpected(body)) }
}

function branches(call: Call) {
  const ids = departmentIds(call.company.departments)
  // Adds the id with which `withinBranch` and `expenses` are later asked about the same branch;
  // they turn it back into a name.
  return page(operating(call, ['szjg'], call.body.szjg).rows.map((row) => ({ ...row, szjgId: ids.get(row.szjg!) })), call.body)
}

function withinBranch(call: Call) {
  // An unknown `xj` falls back to the channels of level 1.
  const { rows, mlr, jlr } = operating(call, levels[Number(call.body.xj)] ?? levels[1], departmentNamed(call.company.departments, call.body.szjgId))
  return pageWith(rows, call.body, { mje: mlr, zje: jlr })
}

/** To whom the money goes, and to what an expense is apportioned */
const apportioned = ['wlmc', 'wlbm', 'ftpp', 'ftbm', 'ftywy', 'ftdgy', 'khbm', 'khmc', 'shdz'] as const

/**
 * The category goes by `srlb` for other income and by `zclb` for the two kinds of expense.
 */
const posted = (parts: ProfitPart[], field: ProfitField) => parts.map(({ bill, day, djlx, row = {}, amounts, category }) => (
  { id: bill.id, djlx, xtdh: bill.header.xtdh, kdrq: day, je: amounts[field] ?? 0, ...pick(row, apportioned), [field === 'qtsr' ? 'srlb' : 'zclb']: category })).toSorted(newestFirst)

/** 待摊费用, 其他支出 or 其他收入 of a card: by their categories, or the postings of one */
function expenses(call: Call) {
  const { body, company } = call
  const field = ({ 1: 'dtfy', 2: 'qtzc', 3: 'qtsr' } as const)[Number(body.type)] ?? 'dtfy'
  // Tests for the key and not its value, so a posting of 0 still belongs to the list.
  const parts = inPeriod(call).filter(({ amounts }) => field in amounts)
    .flatMap(partsOfProfit(company, { ...pick(body, ['xsqd', 'xsbm', 'ppmc', 'yg']), szjg: departmentNamed(company.departments, body.szjgId) }))
  // With `xq` 2 the single postings of category `lb` are listed instead of the sums.
  if (Number(body.xq) === 2) return page(posted(parts.filter(({ category }) => category === body.lb), field), body)
  const above = (name: unknown) => {
    // Income and expense categories may share a name, so the side must fit as well before the
    // parent is looked up. A category without a parent gives an empty text.
    const category = company.costCategories.find(({ mc, szlb }) => mc === name && (szlb === '收入类') === (field === 'qtsr'))
    return company.costCategories.find(({ id }) => id === category?.pid)?.mc ?? ''
  }
  const rows = groupBy(parts, ({ category }) => category).map((own) =>
    ({ lb: own[0].category ?? '', je: sumOf(own, ({ amounts }) => amounts[field] ?? 0), sjlb: above(own[0].category) }))
  return page(rows.toSorted((one, other) => other.je - one.je), body)
}

/**
 * Gathers the ids of the bills that effective `finish` bills refer to. They are made numbers
 * because `has` compares them with `bill.id` without converting.
 */
const finishedBills = ({ bills }: Company) => new Set(bills.effective('finish').flatMap(({ blocks: { detail = [] } }) => detail.map(({ ydid }) => Number(ydid))))

/** By what was ordered, by what was delivered and came back, or by that of finished homes alone */
function basisOf(company: Company, fxlx: unknown): (part: ProfitPart) => boolean {
  if (fxlx === '按订货') return ({ amounts }) => 'dhje' in amounts
  const finished = ['1', '按完工'].includes(String(fxlx)) ? finishedBills(company) : undefined
  // Without a set of finished bills only orders are left out. With one, a goods line needs its
  // bill in the set, while parts without a line, such as expenses, stay in either case.
  return ({ amounts, line, bill }) => !('dhje' in amounts) && (!line || !finished || finished.has(bill.id))
}

/** 销售利润 by names: the sheet's dimensions, with what a search looks into */
const dimensions: Record<number, readonly ProfitName[]> = { 1: ['szjg'], 2: ['xsbm'], 3: ['ywy'], 4: ['dgy'], 5: ['xsqd'], 8: ['ppmc'], 10: ['xsbm', 'ppmc'] }

/**
 * Takes the fields first, so that one function can serve every entry of `dimensions`. The search
 * looks only into the names that the rows will show, and total and rows are made from the same
 * searched parts.
 */
const byNames = (fields: readonly ProfitName[]) => (parts: ProfitPart[], { company, body }: Call) => {
  const keyOf = namedBy(company, fields)
  const searched = parts.filter((part) => found(keyOf(part), body.search, [...fields]))
  return { rows: grouped(searched, keyOf).map(([key, own]) => ({ ...key, ...netOf(own) })), zje: profitOf(searched).jlr }
}

/**
 * Renames net profit and its rate to `xslr` and `rate`, the columns that `grossOf` fills with
 * gross profit, so all analyses share one shape of row.
 */
function netOf(parts: ProfitPart[]) {
  const { jlr, jll, ...sums } = profitOf(parts)
  return { ...sums, xslr: jlr, rate: jll }
}

/** What a bill, a line or goods have brought, before anything else is taken from it */
function grossOf(parts: ProfitPart[]) {
  // The first part speaks for the whole group. That works because `basisOf` never lets orders and
  // deliveries through together, and it needs a group that isn't empty.
  const isOrdered = 'dhje' in parts[0].amounts
  const { sold, mlr, mll } = profitOf(parts, isOrdered)
  // Returned goods count against the quantity: 5 delivered and 2 returned give 3. Cost is what
  // remains of the sales after gross profit, so 1000 sold with 300 profit gives 700.
  return { sold, xslr: mlr, rate: mll, zhje: sold, jyje: sold, cbje: clean(sold - mlr), sl: sumOf(parts, ({ line, amounts }) => numberOf(line?.sl) * ('thje' in amounts ? -1 : 1)) }
}

function byCustomer(parts: ProfitPart[], { company, body }: Call) {
  const homes = new Map(company.customers.map((customer) => [customer.khbm, customer]))
  // Parts without a customer code are gathered under the word for unnamed instead of being lost
  // from the total.
  const whoseOf = ({ party }: ProfitPart): Row => party.khbm ? party : { khbm: unnamed, khmc: unnamed }
  const searched = parts.filter((part) => found(whoseOf(part), body.search, ['khbm', 'khmc', 'lxr']))
  // Addresses separate rows only when `qfdz` asks for it. A part's own address comes first, then
  // the first one in the customer's record, then an empty text.
  const addressOf = ({ party }: ProfitPart) => isTrue(body.qfdz) && party.khbm ? party.shdz || homes.get(party.khbm)?.addresses[0]?.shdz || '' : ''
  const rows = groupBy(searched, (part) => `${part.party.khbm}/${addressOf(part)}`).map((own) => {
    // Customer facts are taken from a part with a goods line if the group has one, otherwise from
    // its first part.
    const party = whoseOf(own.find(({ line }) => line) ?? own[0])
    return { ...pick(party, customerFacts), shdz: addressOf(own[0]) || party.shdz, ...netOf(own) }
  })
  return { rows, zje: profitOf(searched).jlr }
}

/** Rows of goods, each from the parts with the same key */
const byGoods = (keyOf: (part: ProfitPart) => unknown, rowOf: (part: ProfitPart) => Partial<SalesProfit>, searched: string[]) => (parts: ProfitPart[], { body, company }: Call) => {
  // 助记码 stands in the record of the goods alone.
  const shortNames = new Map(company.goods.map(({ spbm, zjm }) => [spbm, zjm]))
  // Parts without a goods line are dropped, so expenses don't enter these gross figures and
  // `rowOf` can count on a line.
  const shown = parts.filter((part) => part.line && found({ ...rowOf(part), zjm: shortNames.get(part.line.spbm) }, body.search, searched))
  const isOrdered = body.fxlx === '按订货'
  return { rows: groupBy(shown, keyOf).map((own) => ({ ...rowOf(own[0]), ...grossOf(own) })), zje: profitOf(shown, isOrdered).mlr }
}

const billOf = ({ bill, djlx, day, party }: ProfitPart) => ({ id: bill.id, djlx, xtdh: bill.header.xtdh, kdrq: day, ...pick(party, customerFacts) })
const batchOf = ({ line }: ProfitPart) => pick(line!, ['spbm', 'spmc', 'spgg', 'spdj', 'pc', 'ppmc', 'dw'])
const billTexts = ['xtdh', 'khbm', 'khmc', 'lxr']

/**
 * Keys are the sheet's `type`. Those from `dimensions` give net profit by names, and 6 does so by
 * customer. The others give gross profit: 7 for each bill, 9 for goods with the same `spdj` and
 * `pc`, and 11 for each single part, as the part is its own key.
 */
const analyses: Record<number, (parts: ProfitPart[], call: Call) => { rows: (SalesProfit & { sold: number })[], zje: number }> = {
  ...Object.fromEntries(Object.entries(dimensions).map(([type, fields]) => [type, byNames(fields)])),
  6: byCustomer,
  7: byGoods(({ bill }) => bill, billOf, billTexts),
  9: byGoods(({ line }) => `${line!.spbm}/${line!.spdj}/${line!.pc}`, batchOf, ['spbm', 'zjm', 'spmc']),
  11: byGoods((part) => part, (part) => ({ ...billOf(part), ...batchOf(part) }), billTexts),
}

/** What narrows 销售利润 beside the names */
function isAsked({ company, body }: Call): (part: ProfitPart) => boolean {
  const { splb, spbm, spmc, spgg, spdj, pc } = body
  // The goods are looked up only if one of these fields is filled; otherwise `goods` stays
  // undefined and restricts nothing. Once it is set, parts without a line fall out, since no goods
  // are stored under undefined.
  const goods = [splb, spbm, spmc, spgg].some(Boolean) ? goodsOf({ company, body: { splb, spbm, spmc, spgg } }) : undefined
  const party = pick(body, ['khmc', 'shdz', 'lxr', 'lxdh', 'ssxq'])
  return (part) => matches(part.party, party) && matches(part.bill.header, { xtdh: body.xtdh })
    && (!goods || goods.has(part.line?.spbm)) && ((!spdj && !pc) || matches(part.line ?? {}, { spdj, pc }))
}

function profits(call: Call) {
  const { body, company } = call
  const goods = new Map(company.goods.map((item) => [item.spbm, item]))
  // Basis and filters run on whole parts, before `partsOfProfit` divides them. Types that aren't
  // in `dimensions` pass no fields to it.
  const parts = inPeriod(call).filter(basisOf(company, body.fxlx)).filter(isAsked(call)).flatMap(partsOfProfit(company, body, dimensions[Number(body.type)]))
  const { rows, zje } = (analyses[Number(body.type)] ?? analyses[1])(parts, call)
  // Sorting must come before paging, or the best seller could land on a later page. Facts and unit
  // cost are then added to the rows of this page alone.
  const { data, total } = page(bestFirst(rows), body)
  // Pictures and names are those that the goods have now.
  const shown = data.map((row) => row.spbm ? { ...row, ...pick(goods.get(row.spbm) ?? row, goodsFacts), cbdj: unitCost(row.cbje ?? 0, row.sl) } : row)
  return new Rows({ rows: shown, zje }, total)
}

/** The figures whose ledgers can be opened, by `money` */
const figures: ProfitField[] = ['ckje', 'ckcb', 'thje', 'thcb', 'fdje', 'cxje', 'dtfy', 'qtzc', 'qtsr']

/** The bills and postings behind a figure of a card */
function figureLedger(call: Call) {
  const { body, company } = call
  // `money` counts from 1, so 3 opens `thje`. A missing or unknown number opens `ckje`.
  const field = figures[Number(body.money) - 1] ?? 'ckje'
  // For customers the name carries the address, unless all of them count together.
  const { khmc: address, ...asked } = Number(body.type) === 6 ? body : { ...body, khmc: '' }
  // Stands in for parts without an address of their own, as in `byCustomer`, so that the ledger
  // finds the parts its row was made of.
  const homes = new Map(company.customers.map((customer) => [customer.khbm, customer.addresses[0]?.shdz]))
  const parts = inPeriod(call).filter(({ amounts }) => amounts[field]).filter(basisOf(company, body.fxlx)).flatMap(partsOfProfit(company, asked))
    .filter(({ party }) => (!address || (party.shdz || homes.get(party.khbm)) === address) && matches(party, pick(body, ['shdz'])))
  // Figures that come from rows of postings are listed one by one; the rest are summed for each
  // bill.
  if (parts.some(({ row }) => row)) return pagedInside(posted(parts, field), body)
  // Amounts of `cxje` are shown under the name `je`, the others under their own.
  const amount = field === 'cxje' ? 'je' : field
  // A bill with parts for two customers gives two rows, each with its own amount.
  const rows = groupBy(parts, ({ bill, party }) => `${bill.id}/${party.khbm}`)
    .map((own) => ({ ...billOf(own[0]), [amount]: sumOf(own, ({ amounts }) => amounts[field] ?? 0) }))
  return pagedInside(rows.toSorted(newestFirst), body)
}

function pagedInside<T>(rows: T[], body: Body) {
  // `Rows` takes the total on its own, so it is separated from the rest of the page.
  const { total, ...data } = pageInside(rows, body)
  return new Rows(data, total)
}

const kinds: Record<number, BillDirectory> = { 1: 'delivery', 2: 'returndetail', 3: 'dinhuo' }

/** The goods of a bill with what they have brought, on the days and of the brand that the figure was about */
function billLedger(call: Call) {
  const { body, company } = call
  const kind = kinds[Number(body.type)]
  // A type that `kinds` doesn't know leaves `bill` undefined, and the answer is an empty list.
  const bill = kind && company.bills.findEither(kind, body.id)
  const goods = new Map(company.goods.map((item) => [item.spbm, item]))
  const parts = bill ? inPeriod(call).filter((part) => part.bill === bill && part.line).flatMap(partsOfProfit(company, pick(body, ['ppmc', ...sellerFields, 'yg']))) : []
  return pagedInside(parts.map((part) => {
    const { line = {} } = part
    // Relies on the order of the keys in `amounts`: the money comes first and the cost second.
    // Adding a key before them would change what is read here.
    const [amount = 0, cost = 0] = Object.values(part.amounts)
    const qtfy = 'dhje' in part.amounts ? numberOf(line.qtfy) : 0
    // The cost of an order includes its `qtfy`, which has its own column: a cost of 120 with 20 of
    // `qtfy` shows 100. For deliveries and returns nothing is taken off.
    const cbje = clean(cost - qtfy)
    return {
      ...pick(line, ['spdj', 'pc', 'xslb', 'sl']), ...pick(goods.get(line.spbm) ?? line, goodsFacts), cbdj: unitCost(cbje, line.sl),
      zk: line.jk, zhdj: line.jhdj, zhje: amount, cbje, qtfy, xslr: grossOf([part]).xslr,
    }
  }), body)
}

/**
 * Both are lists of rights, so the two ledgers below can join them and open for readers of either
 * report.
 */
const operators = readersOf('xsstatement/operate')
const sellers = readersOf('xsstatement/profit')

export default {
  operate_list: { right: operators, run: branches },
  operate_second_list: { right: operators, run: withinBranch },
  operate_summary: { right: operators, run: expenses },
  profit_list: { right: sellers, run: profits },
  profit_detail: { right: [...operators, ...sellers], run: figureLedger },
  profit_order: { right: [...operators, ...sellers], run: billLedger },
} satisfies Module
