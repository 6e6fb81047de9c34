import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import { formatDate } from '../../src/shared/dates'
import { sumOf } from '../../src/shared/numbers'
import { officeKinds } from '../../src/shared/office-kinds'
import type { Call, Module } from '../calls/call'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { mayRead, recordsOf } from '../kinds/office'
import { deliveries as deliveryKinds, returns as returnKinds } from '../../src/shared/sales'
import { found, page, pick } from '../calls/select'
import type { User } from '../company/records'

/** One kind of what customers do with the dealer */
interface Deals {
  /** Its rows and its totals in the reply */
  names: [rows: string, totals: string]
  /** The field of its rows that the total amount adds up */
  money: string
  rows: (company: Company, khbm: string, user: User) => Row[]
}

const isOf = (khbm: string) => ({ header }: Bill) => header.khbm === khbm

/** The lines of effective bills, with the figures that belong to their kind */
const goodsLines = (billscode: number, kinds: readonly BillDirectory[], figures: (line: Row) => Row) => (company: Company, khbm: string): Row[] => {
  const goods = new Map(company.goods.map(({ spbm, goodsId, url }) => [spbm, { goodsId, url }]))
  return company.bills.effective(...kinds).filter(isOf(khbm)).flatMap(({ id, kind, header, blocks }) =>
    (blocks.detail ?? blocks.details ?? []).map((line) => ({
      billscode, order_id: id, billstype: billKinds[kind].name, ...pick(header, ['xtdh', 'kdrq', 'lxdh', 'shdz']),
      ...pick(line, ['spbm', 'spmc', 'spgg', 'spdj', 'pc']), ...goods.get(line.spbm), ...figures(line),
    })))
}

/** The kinds of service by their number, and the field that names who does it */
const services = { maintenance: [1, 'wxsf'], installation: [2, 'azsf'], aftersaleservice: [4, 'fwzy'] } as const
type Service = keyof typeof services

const tasks = (company: Company, khbm: string, user: User): Row[] => recordsOf(company, 'task')
  .filter((task) => task.fields.glkh === khbm && mayRead(user, task))
  .map(({ id, created, fields: { xtdh, rwzt, rwxq, rwcy, wczt, wcsj, jzsj } }) => ({
    billscode: 6, id, typecode: 3, billstype: officeKinds.task.name, billstheme: rwzt, xq: rwxq, lczt: wczt, xtdh, kdrq: formatDate(created, 3), wgsj: wcsj || jzsj, sf: rwcy,
  }))

const serviceBills = (company: Company, khbm: string): Row[] => company.bills.of(...Object.keys(services) as Service[]).filter(isOf(khbm)).map(({ id, kind, header }) => {
  const [typecode, worker] = services[kind as Service]
  return {
    billscode: 6, id, typecode, billstype: billKinds[kind].name, billstheme: '', ...pick(header, ['lczt', 'xtdh', 'kdrq', 'lxr', 'lxdh', 'shdz']),
    wgsj: header.wgsj || header.kdrq, sf: header[worker],
  }
})

const visits = (company: Company, khbm: string): Row[] => company.bills.of('interview').filter(isOf(khbm)).map(({ id, header }) => ({
  billscode: 7, interviewId: id, ztpj: String(header.ztpj ?? ''),
  ...pick(header, ['lczt', 'kdrq', 'khmc', 'khbm', 'lxr', 'lxdh', 'shdz', 'xtdh', 'xsbm', 'ywy', 'dgy', 'bz']),
}))

const amounts = ({ sl, jhje }: Row) => ({ sl, jhje })
const deliveries: Deals = { names: ['deliveryrows', 'deliverytotal'], money: 'jhje', rows: goodsLines(2, deliveryKinds, amounts) }
const returns: Deals = { names: ['returnrows', 'returntotal'], money: 'jhje', rows: goodsLines(3, returnKinds, amounts) }

/** In the order of the tabs that ask for one kind alone */
const ofCustomers: Deals[] = [
  {
    names: ['orderrows', 'ordertotal'], money: 'dhmoney',
    rows: goodsLines(1, ['dinhuo'], ({ sl, qxsl = 0, jhdj, jhje }) => ({ sl, qxsl, jhdj, dhmoney: jhje })),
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
  const tab = Number(queryType)
  const deals = kinds.filter((_, index) => !tab || index === tab - 1)
    .flatMap((kind) => kind.rows(company, khbm, user).filter((row) => found(row, search, ['xtdh', 'lxdh', 'shdz'])).map((row) => ({ kind, row })))
    .toSorted((one, other) => other.row.kdrq.localeCompare(one.row.kdrq))
  const shown = page(deals, range).data as typeof deals
  return Object.fromEntries(kinds.flatMap((kind) => {
    const rowsIn = (some: typeof deals) => some.filter((deal) => deal.kind === kind).map(({ row }) => row)
    const all = rowsIn(deals)
    const [rows, totals] = kind.names
    return [[rows, rowsIn(shown)], [totals, [{ total: all.length, sumdhsl: sumOf(all, ({ sl }) => sl), sumdhmoney: sumOf(all, (row) => row[kind.money]) }]]]
  }))
}

export default {
  cilentrecord_deal: { right: 'upms:customer:read', run: dealsAmong(ofCustomers) },
  cilentrecord_dealCustomer: { right: 'upms:intenttional:read', run: dealsAmong([deliveries, returns]) },
} satisfies Module
