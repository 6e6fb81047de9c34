/*
 * Shows what a customer has done with the dealer: orders, deliveries, returns, measurements,
 * history, services and visits. Each kind is a small description with a function that makes its
 * rows, whether from posted sales, lines of effective bills, whole bills or office tasks. One
 * handler collects the rows of the wanted kinds, filters, sorts and pages them together, then
 * sorts them back into a list and a total per kind. Both endpoints share it and differ only in the
 * kinds they pass.
 */
import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import { formatDate } from '../../src/shared/dates'
import type { Deal } from '../../src/shared/endpoints/customer-balances'
import { sumOf } from '../../src/shared/numbers'
import { officeKinds } from '../../src/shared/office-kinds'
import type { Call, Module } from '../calls/call'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { mayRead, recordsOf } from '../kinds/office'
import { postedLines, salesPostings, type PostedLine, type PostingKind } from '../money/postings'
import { found, page, pick } from '../calls/select'
import type { User } from '../company/records'

/** One kind of what customers do with the dealer */
interface Deals {
  /** Its rows and its totals in the reply */
  names: [rows: string, totals: string]
  /** The field of its rows that the total amount adds up */
  money: string
  /**
   * The user matters to tasks alone, which not everybody may read; the other kinds ignore it.
   */
  rows: (company: Company, khbm: string, user: User) => Deal[]
}

const isOf = (khbm: string) => ({ header }: Bill) => header.khbm === khbm

/** Lines of goods on bills, with the figures that belong to their kind */
function goodsRows({ goods }: Company, billscode: number, lines: { bill: Bill, line: Row, figures: Row, day?: string }[]): Deal[] {
  // Indexed once, so that lines needn't search the goods one by one. A line whose goods are no
  // longer on record simply gets no goodsId and url.
  const known = new Map(goods.map(({ spbm, goodsId, url }) => [spbm, { goodsId, url }]))
  // Figures are spread last and so win over fields of the same name. Without a day of its own, a
  // line takes the date of its bill.
  return lines.map(({ bill: { id, kind, header }, line, figures, day = header.kdrq }) => ({
    billscode, order_id: id, billstype: billKinds[kind].name, ...pick(header, ['xtdh', 'lxdh', 'shdz']), kdrq: day,
    ...pick(line, ['spbm', 'spmc', 'spgg', 'spdj', 'pc']), ...known.get(line.spbm), ...figures,
  }))
}

/** What effective bills hold that is no business yet */
const goodsLines = (billscode: number, kinds: readonly BillDirectory[], figures: (line: Row) => Row) => (company: Company, khbm: string) =>
  goodsRows(company, billscode, company.bills.effective(...kinds).filter(isOf(khbm)).flatMap((bill) =>
    linesOf(bill).map((line) => ({ bill, line, figures: figures(line) }))))

/**
 * The first call fixes kind and figures when the tables below are built; the second runs per
 * request. The customer is taken from the party of the posting, not from the bill's header.
 */
const posted = (billscode: number, kind: PostingKind, figures: (posted: PostedLine) => Row) => (company: Company, khbm: string) =>
  goodsRows(company, billscode, salesPostings(company).filter((posting) => posting.kind === kind && posting.party.khbm === khbm).flatMap((posting) =>
    postedLines(posting).map((one) => ({ bill: posting.bill, day: posting.day, line: one.line, figures: figures(one) }))))

/** The kinds of service by their number, and the field that names who does it */
const services = { maintenance: [1, 'wxsf'], installation: [2, 'azsf'], aftersaleservice: [4, 'fwzy'] } as const
type Service = keyof typeof services

/**
 * Tasks aren't bills: they name their customer in glkh, and their date is the day they were
 * created. One that has no completion time shows its deadline jzsj instead.
 */
const tasks = (company: Company, khbm: string, user: User) => recordsOf(company, 'task')
  .filter((task) => task.fields.glkh === khbm && mayRead(user, task))
  .map(({ id, created, fields: { xtdh, rwzt, rwxq, rwcy, wczt, wcsj, jzsj } }) => ({
    billscode: 6, id, typecode: 3, billstype: officeKinds.task.name, billstheme: rwzt, xq: rwxq, lczt: wczt, xtdh, kdrq: formatDate(created, 3), wgsj: wcsj || jzsj, sf: rwcy,
  }))

const serviceBills = (company: Company, khbm: string) => company.bills.of(...Object.keys(services) as Service[]).filter(isOf(khbm)).map(({ id, kind, header }) => {
  // The cast holds because bills.of was asked for just these kinds. An installation gives typecode
  // 2 and takes sf from azsf.
  const [typecode, worker] = services[kind as Service]
  return {
    billscode: 6, id, typecode, billstype: billKinds[kind].name, billstheme: '', ...pick(header, ['lczt', 'xtdh', 'kdrq', 'lxr', 'lxdh', 'shdz']),
    wgsj: header.wgsj || header.kdrq, sf: header[worker],
  }
})

/**
 * A visit without a rating gets an empty text instead of "undefined".
 */
const visits = (company: Company, khbm: string) => company.bills.of('interview').filter(isOf(khbm)).map(({ id, header }) => ({
  billscode: 7, interviewId: id, billstype: billKinds.interview.name, ztpj: String(header.ztpj ?? ''),
  ...pick(header, ['lczt', 'kdrq', 'khmc', 'khbm', 'lxr', 'lxdh', 'shdz', 'xtdh', 'xsbm', 'ywy', 'dgy', 'bz']),
}))

/**
 * The quantity is that of the line, but the amount is the one worked out for the posting.
 */
const amounts = ({ line: { sl }, amount: jhje }: PostedLine) => ({ sl, jhje })
/**
 * Deliveries and returns have names because both endpoints use them.
 */
const deliveries: Deals = { names: ['deliveryrows', 'deliverytotal'], money: 'jhje', rows: posted(2, '出库', amounts) }
const returns: Deals = { names: ['returnrows', 'returntotal'], money: 'jhje', rows: posted(3, '退货', amounts) }

/** In the order of the tabs that ask for one kind alone */
const ofCustomers: Deals[] = [
  {
    names: ['orderrows', 'ordertotal'], money: 'dhmoney',
    // What was cancelled has a row of its own.
    rows: posted(1, '订货', ({ line: { sl, jhdj }, amount: dhmoney }) => ({ sl, qxsl: Math.max(0, -sl), jhdj, dhmoney })),
  },
  deliveries,
  returns,
  { names: ['measurerows', 'measuretotal'], money: 'jhje', rows: goodsLines(4, ['ceramic', 'floor', 'doorindustry'], ({ sl, zhje }) => ({ sl, jhje: zhje })) },
  { names: ['historyRows', 'historyTotal'], money: 'je', rows: goodsLines(5, ['history'], ({ sl, je }) => ({ sl, je })) },
  { names: ['serverows', 'servetotal'], money: '', rows: (company, khbm, user) => [...serviceBills(company, khbm), ...tasks(company, khbm, user)] },
  { names: ['interviewrows', 'interviewtotal'], money: '', rows: visits },
]

/** A page of all deals, the latest first, each in the list of its kind */
const dealsAmong = (kinds: Deals[]) => ({ body: { khbm, search, queryType, ...range }, company, session: { user } }: Call) => {
  // Counts from 1 within the kinds passed in, so 2 means deliveries for one endpoint and returns
  // for the other. A missing queryType gives NaN, which like 0 selects all kinds.
  const tab = Number(queryType)
  // Each row keeps its kind beside it, since after sorting nothing else tells which list it
  // belongs to. Dates are compared as text, so they must be written year first.
  const deals = kinds.filter((_, index) => !tab || index === tab - 1)
    .flatMap((kind) => kind.rows(company, khbm, user).filter((row) => found(row, search, ['xtdh', 'lxdh', 'shdz'])).map((row) => ({ kind, row })))
    .toSorted((one, other) => other.row.kdrq.localeCompare(one.row.kdrq))
  // The page is cut from the mixed list: ten rows may be seven deliveries and three returns, not
  // ten of each.
  const shown = page(deals, range).data
  // Goes through all kinds, not just the chosen one, so the other lists are there but empty, with
  // a total of 0.
  return Object.fromEntries(kinds.flatMap((kind) => {
    const rowsIn = (some: typeof deals) => some.filter((deal) => deal.kind === kind).map(({ row }) => row)
    // Totals cover everything that passed the search, not just the page: with 12 deliveries of
    // which 7 are shown, total is 12.
    const all = rowsIn(deals)
    const [rows, totals] = kind.names
    return [[rows, rowsIn(shown)], [totals, [{ total: all.length, sumdhsl: sumOf(all, ({ sl }) => sl), sumdhmoney: sumOf(all, (row) => row[kind.money]) }]]]
  }))
}

export default {
  cilentrecord_deal: { right: 'upms:customer:read', run: dealsAmong(ofCustomers) },
  cilentrecord_dealCustomer: { right: 'upms:intenttional:read', run: dealsAmong([deliveries, returns]) },
} satisfies Module
