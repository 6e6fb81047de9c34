/*
 * Feeds the home page with sales totals, lead counts, a seller ranking, order counts and the
 * user's own panel settings, along with small searches for goods and stock. The figures are worked
 * out from postings and bills on each call and change nothing. The settings are the only state
 * kept here: two maps per company, keyed by user id. Each endpoint carries its own right, so the
 * same function can serve several of them.
 */
import { ddlxinfo } from '../../src/shared/config/options'
import { getCurrentMonthFirst, getCurrentMonthLast } from '../../src/shared/dates'
import type { CommonFunction, PanelChoice } from '../../src/shared/endpoints/home'
import { rounded, sumOf } from '../../src/shared/numbers'
import { everyone, readersOf, staffOnly } from '../calls/access'
import type { Body, Call, Module } from '../calls/call'
import { isAskedFor, isDue } from '../people/leads'
import { perCompany } from '../company/per-company'
import { unnamed } from '../money/performance'
import { orderPostings, orderTypeOf, postingParts, salesPostings, type Posting, type PostingKind } from '../money/postings'
import { Refusal } from '../calls/reply'
import { groupBy, idsOf, within } from '../calls/select'
import { goodsOf, levelsOf } from '../goods/asked'
import { seesSales } from '../calls/amounts'

/**
 * Rounds once, after adding up, so that rounding differences of single postings don't pile up.
 */
const total = (postings: Posting[]) => rounded(sumOf(postings, ({ amount }) => amount), 2)

const postingsOf = (asked: PostingKind, { company }: Call, from: unknown, to: unknown) =>
  salesPostings(company).filter(({ kind, day }) => kind === asked && within(day, from, to))

function salesOf(kind: PostingKind, call: Call): number {
  // Without an end date the range is the single start day.
  const { startdate, enddate = startdate } = call.body
  return total(postingsOf(kind, call, startdate, enddate))
}

function countLeads({ company }: Call) {
  const leads = company.bills.of('yixiang')
  const [first, last] = [getCurrentMonthFirst(), getCurrentMonthLast()]
  // Uses the same test as the list of leads, so a count here follows the meaning that the filters
  // have there.
  const count = (body: Body) => leads.filter((lead) => isAskedFor(lead, body)).length
  return [
    { name: '当日跟踪', value: leads.filter(isDue).length },
    { name: '当月新增', value: count({ bbrqForm: first, bbrqTo: last }) },
    { name: '当月成交', value: count({ gzzt: '成交', ztgxrqForm: first, ztgxrqTo: last }) },
    { name: '当月失败', value: count({ gzzt: '失败', ztgxrqForm: first, ztgxrqTo: last }) },
  ]
}

/** Who has brought in most this month */
function ranking(call: Call) {
  // One receipt may be split into several parts, one for each seller it counts for, so the
  // grouping below works on parts and not on whole postings.
  const received = postingsOf('收款', call, getCurrentMonthFirst(), getCurrentMonthLast()).flatMap(postingParts(call.company, {}, ['ywy']))
  // Every part in a group has the same seller, so the first one can give the name. The group
  // without a named seller is dropped only after grouping.
  return groupBy(received, ({ seller }) => seller!.ywy!)
    .map((own) => ({ ywy: own[0].seller!.ywy!, number: total(own) })).filter(({ ywy }) => ywy !== unnamed)
    .toSorted((one, other) => other.number - one.number)
}

const panelChoices = perCompany(() => new Map<number, PanelChoice[]>())
const commonFunctions = perCompany(() => new Map<number, CommonFunction[]>())

function saveCommonFunctions({ body, company, session }: Call) {
  const { dets = [], deleteIds } = body.slaves ?? {}
  // An entry that was saved before comes with its id and keeps it, and a new one gets its customId
  // here.
  const chosen: CommonFunction[] = dets.map(({ id, permissionId }: { id?: number, permissionId: number }) =>
    ({ permissionId, customId: id ?? company.newId() }))
  const ids = new Set(chosen.map(({ permissionId }) => permissionId))
  // The set is smaller than the list when a function was chosen twice: 5, 5 and 8 give two ids for
  // three choices and are refused. A body without choices fails here too.
  if (chosen.length < 2 || chosen.length > 6 || ids.size < chosen.length) throw new Refusal('请选择2至6个功能！')
  const isAllowed = ({ permissionId }: CommonFunction) => session.user.rights.some(({ id }) => id === permissionId)
  if (!chosen.every(isAllowed)) throw new Refusal('您没有此功能的权限！')
  const removed = idsOf(deleteIds)
  const saved = commonFunctions(company)
  // What stays from before is neither deleted nor sent again, and the user must still have the
  // right to it. Functions whose right was lost therefore drop out without a message.
  const others = (saved.get(session.user.userId) ?? []).filter((one) => !removed.includes(one.customId) && !ids.has(one.permissionId) && isAllowed(one))
  // The limit holds for old and new together. With four chosen and five saved, of which one is
  // deleted and one sent again, three stay, and 4 + 3 = 7 is refused.
  if (chosen.length + others.length > 6) throw new Refusal('最多只能选择六个！')
  // Stored only after all checks have passed, with the newly sent functions in front.
  saved.set(session.user.userId, [...chosen, ...others])
}

const searchGoods = (call: Call) => Array.from(goodsOf(call).values(), ({ spbm, spmc }) => ({ spbm, spmc }))

function searchStock(call: Call) {
  // Goods count as stocked when at least one of their levels is above zero. The set holds each
  // code once, however many levels it has.
  const stocked = new Set(levelsOf(call).filter(({ balance }) => balance > 0).map(({ spbm }) => spbm))
  return { rows: searchGoods(call).filter(({ spbm }) => stocked.has(spbm)) }
}

export default {
  salesKanban_skje: { right: seesSales, run: (call) => ({ skje: salesOf('收款', call) }) },
  salesKanban_dhje: { right: seesSales, run: (call) => ({ dhje: salesOf('订货', call) }) },
  salesKanban_ckje: { right: seesSales, run: (call) => salesOf('出库', call) },
  salesKanban_thje: { right: seesSales, run: (call) => salesOf('退货', call) },
  dealOrderform: staffOnly(({ body: { startdate, enddate }, company }) => {
    const postings = orderPostings(company).filter(({ day }) => within(day, startdate, enddate))
    // The set counts orders, not postings: three postings of one type from the same bill make 1.
    // Types without orders still appear, with 0.
    return ddlxinfo.map((name) => ({ name, value: new Set(postings.filter((posting) => orderTypeOf(posting) === name).map(({ bill }) => bill)).size }))
  }),
  clients: staffOnly(countLeads),
  // Who sells how much is for those who sell, and for whoever runs the business.
  receipt: { right: readersOf('销售', '财务', '经营'), run: ranking },
  custom: everyone(({ company, session: { user } }) => ({
    sortList: panelChoices(company).get(user.userId) ?? [], custom: commonFunctions(company).get(user.userId) ?? [],
  })),
  customsave: everyone(({ body: { permissionId, sortstate }, company, session: { user } }) => {
    // Takes out the old choice for this panel before the new one is added, so there is at most one
    // for each permissionId.
    const others = (panelChoices(company).get(user.userId) ?? []).filter((choice) => choice.permissionId !== permissionId)
    panelChoices(company).set(user.userId, [...others, { permissionId, sort: sortstate ? 1 : 0 }])
  }),
  custom_common_save: everyone(saveCommonFunctions),
  standard_price_search: { right: ['upms:FenxiaoCJG:read', 'upms:intentionalBB:xsjgcx'], run: searchGoods },
  search_summary_list: { right: 'upms:kchzcx:read', run: searchStock },
  check_inventory_search: { right: 'upms:FenxiaoCKC:read', run: searchStock },
} satisfies Module
