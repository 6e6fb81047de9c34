import type { BillDirectory } from '../../src/core/bill-kinds'
import { getCurrentMonthFirst, getCurrentMonthLast } from '../../src/core/dates'
import type { CommonFunction, PanelChoice } from '../../src/core/endpoints/home'
import { numberOf, rounded, sumOf } from '../../src/core/numbers'
import type { Call, Module } from '../core/backend'
import type { Bill } from '../core/bill-store'
import { perCompany } from '../core/per-company'
import { forbidden, Refusal } from '../core/reply'
import { idsOf, page, within } from '../core/select'
import type { Company } from '../data/company'
import { isDue } from '../data/leads'
import { goodsOf, levelsOf } from './stock'

interface Amount {
  bill: Bill
  amount: number
}

const amounts = (kind: BillDirectory, field: string) => (company: Company): Amount[] => company.bills.effective(kind)
  .filter(({ header }) => numberOf(header[field]))
  .map((bill) => ({ bill, amount: numberOf(bill.header[field]) }))

const [paid, prepaid, deposits] = [amounts('receivables', 'skje'), amounts('advancereceived', 'ysje'), amounts('dinhuo', 'ysje')]

/** The bills behind the figures of 销售看板, by the daily report that lists them. */
export const dailyBills = {
  订货日报: amounts('dinhuo', 'zje'),
  出库日报: amounts('delivery', 'zje'),
  退货日报: amounts('returndetail', 'zje'),
  收款日报: (company: Company) => [...paid(company), ...prepaid(company), ...deposits(company)],
}

const total = (rows: Amount[]) => rounded(sumOf(rows, ({ amount }) => amount), 2)

/** Whoever holds this right doesn't see the company's sales; the owner always does. */
const isBarred = ({ session }: Call) => session.user.username !== 'admin' && session.can('upms:customer:board')

function salesOf(report: keyof typeof dailyBills, call: Call): number {
  if (isBarred(call)) throw forbidden()
  const { startdate, enddate = startdate } = call.body
  return total(dailyBills[report](call.company).filter(({ bill }) => within(bill.header.kdrq, startdate, enddate)))
}

const isThisMonth = (day: unknown) => within(String(day), getCurrentMonthFirst(), getCurrentMonthLast())

function countLeads({ company }: Call) {
  const leads = company.bills.of('yixiang').map(({ header }) => header)
  const ended = (gzzt: string) => leads.filter((lead) => lead.gzzt === gzzt && isThisMonth(lead.ztgxrq)).length
  return [
    { name: '当日跟踪', value: leads.filter(isDue).length },
    { name: '当月新增', value: leads.filter(({ bbrq }) => isThisMonth(bbrq)).length },
    { name: '当月成交', value: ended('成交') },
    { name: '当月失败', value: ended('失败') },
  ]
}

function ranking({ company }: Call) {
  const sellers = new Map<string, Amount[]>()
  for (const row of dailyBills.收款日报(company).filter(({ bill }) => isThisMonth(bill.header.kdrq))) {
    const { ywy } = row.bill.header
    if (ywy) sellers.set(ywy, [...sellers.get(ywy) ?? [], row])
  }
  return [...sellers].map(([ywy, rows]) => ({ ywy, number: total(rows) })).toSorted((a, b) => b.number - a.number)
}

const panelChoices = perCompany(() => new Map<number, PanelChoice[]>())
const commonFunctions = perCompany(() => new Map<number, CommonFunction[]>())

function saveCommonFunctions({ body, company, session }: Call) {
  const { dets = [], deleteIds } = body.slaves ?? {}
  const chosen: CommonFunction[] = dets.map(({ id, permissionId }: { id?: number, permissionId: number }) =>
    ({ permissionId, customId: id ?? company.newId() }))
  const ids = new Set(chosen.map(({ permissionId }) => permissionId))
  if (chosen.length < 2 || chosen.length > 6 || ids.size < chosen.length) throw new Refusal('请选择2至6个功能！')
  if (chosen.some(({ permissionId }) => !session.user.rights.some(({ id }) => id === permissionId))) throw new Refusal('您没有此功能的权限！')
  const removed = idsOf(deleteIds)
  const saved = commonFunctions(company)
  const others = (saved.get(session.user.userId) ?? []).filter(({ customId, permissionId }) => !removed.includes(customId) && !ids.has(permissionId))
  saved.set(session.user.userId, [...chosen, ...others])
}

const codes = (rows: Iterable<{ spbm: string }>) => [...new Set(Array.from(rows, ({ spbm }) => spbm))].map((spbm) => ({ spbm }))
const stockCodes = (call: Call) => ({ rows: codes(levelsOf(call).filter(({ balance }) => balance > 0)) })

export default {
  salesKanban_skje: (call) => ({ skje: salesOf('收款日报', call) }),
  salesKanban_dhje: (call) => ({ dhje: salesOf('订货日报', call) }),
  salesKanban_ckje: (call) => salesOf('出库日报', call),
  salesKanban_thje: (call) => salesOf('退货日报', call),
  dealOrderform({ body: { startdate, enddate }, company }) {
    const orders = company.bills.effective('dinhuo').filter(({ header }) => within(header.kdrq, startdate, enddate))
    return ['新订', '补货', '取消'].map((name) => ({ name, value: orders.filter(({ header }) => header.ddlx === name).length }))
  },
  clients: countLeads,
  receipt: ranking,
  custom: ({ company, session: { user } }) => ({
    sortList: panelChoices(company).get(user.userId) ?? [], custom: commonFunctions(company).get(user.userId) ?? [],
  }),
  customsave({ body: { permissionId, sortstate }, company, session: { user } }) {
    const others = (panelChoices(company).get(user.userId) ?? []).filter((choice) => choice.permissionId !== permissionId)
    panelChoices(company).set(user.userId, [...others, { permissionId, sort: sortstate ? 1 : 0 }])
  },
  custom_common_save: saveCommonFunctions,
  standard_price_search(call) {
    call.session.need(call.session.user.distributor ? 'upms:FenxiaoCJG:read' : 'upms:intentionalBB:xsjgcx')
    return codes(goodsOf(call).values())
  },
  search_summary_list: { right: 'upms:kchzcx:read', run: stockCodes },
  check_inventory_search: { right: 'upms:FenxiaoCKC:read', run: stockCodes },
  goosrecord_list: {
    right: 'upms:goods:read',
    run(call) {
      const { data, total } = page([...goodsOf(call).values()], call.body)
      return { data, total, imgurl: '/api/files/' }
    },
  },
} satisfies Module
