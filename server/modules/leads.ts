/*
 * Manages leads from their first report to the customer, order or advance payment that grows out
 * of them. The shared bill module does the loading and saving, and the hooks here add codes, dates
 * and the tracks that record each contact. Whatever is made from a lead goes through source, which
 * checks that the user may read it, and then customerFor, which finds or creates the one customer
 * tied to the lead by leadId. Orders and payments are then drafted with that customer's data.
 */
import { billKinds, saveRight } from '../../src/shared/bill-kinds'
import { formatDate, getNowDay } from '../../src/shared/dates'
import type { Track } from '../../src/shared/endpoints/leads'
import { fromServer, toServer } from '../../src/shared/field-maps'
import orderMaps from '../../src/shared/field-maps/dinhuo'
import leadMaps from '../../src/shared/field-maps/yixiang'
import { ownMembership } from '../people/alliance'
import type { Call, Module } from '../calls/call'
import { billModule, billOf } from '../kinds/bill-module'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf, newAddress } from '../company/customers'
import type { Customer } from '../company/records'
import { datedRecords } from '../kinds/dated-records'
import { draftOnce } from '../kinds/drafts'
import { declareFiles } from '../calls/file-kinds'
import { isAskedFor, nextLeadCode, takeLatestTrack } from '../people/leads'
import { forbidden, Refusal } from '../calls/reply'
import { stamp } from '../calls/seen'
import { found, idsOf, isTrue, nextNumber, page, pick, typedPart } from '../calls/select'
import { sharingOf } from '../people/shared-customers'
import { lastOrders } from '../people/customers'
import { orderFrom } from '../goods/orders-made'

const mayWrite = saveRight(billKinds.yixiang)

const leadWith = (call: Call, body: Row) => billOf(call, 'yixiang', body.customerId)
/**
 * The link is kept on the customer as leadId; the lead itself holds no reference to its customer.
 */
const customerMade = ({ customers }: Company, lead: Bill) => customers.find(({ leadId }) => leadId === lead.id)

/**
 * Empty for a lead that isn't shared, which is what the list filter below relies on.
 */
const sysId = (company: Company, { id }: Bill) => sharingOf(company, { kind: 'yixiang', id })?.unionId ?? ''

const tracks = datedRecords<Track>({
  kind: 'yixiang', name: '跟踪记录', block: 'track', id: 'trackId', fields: ['lxr', 'lxfs', 'qtlr', 'zxjd', 'xcgzrq'],
  required: 'qtlr 洽谈内容, zxjd 装修进度, xcgzrq 下次跟踪日期', begun: ({ realname }) => ({ gzrq: formatDate(Date.now()), jsr: realname }), takeLatest: takeLatestTrack,
})

// Photos lie under their track, all other files under the lead. Both stay open when the lead is effective.
declareFiles(billKinds.yixiang.billType!, ({ company, session }, id, changes) => {
  // The id may be that of a lead or of a track, and a track leads to the lead that holds it.
  // Access is then decided by that lead.
  const lead = company.bills.find('yixiang', id) ?? tracks.holderOf(company, id)
  if (!lead) throw new Refusal('意向客户不存在或已被删除！')
  if (!session.mayRead(lead)) throw forbidden()
  // Looking at files takes no more than access to the lead; changing them needs the right to save
  // leads as well.
  if (changes) session.need(mayWrite)
})

/** The customer record that belongs to a lead, looked after by those to whom the lead was reported */
function customerFor(lead: Bill, { company, session }: Call): Customer {
  // Makes repeated calls harmless: making an order and then a payment from the same lead gives one
  // customer. The right to create customers is needed only when there is none yet.
  const known = customerMade(company, lead)
  if (known) return known
  session.need('upms:customer:index:create')
  // The people in the report become those in charge of the customer, so bbywy turns into ywy and
  // bbbm into xsbm, together with their ids.
  const { khmc, lxr, lxdh, ssxq, ssxqId = '', shdz, xsqd, khdj = '', bbbm: xsbm, bbbmId: xsbmId, bbywy: ywy, bbywyId: ywyId, ywygh, bbdgy: dgy, bbdgyId: dgyId, dgygh } = lead.header
  // The contact and address of the lead become the customer's first address, and leadId ties the
  // two together for later calls.
  const customer = {
    customerId: company.newId(), khbm: nextNumber(company.customers.map(({ khbm }) => khbm), 'KH'), khmc, xsqd, khdj, xsbm, xsbmId, ywy, ywyId, ywygh, dgy, dgyId, dgygh,
    addresses: [{ ...newAddress(), addressId: company.newId(), lxr, lxdh, ssxq, ssxqId, shdz }], cjrq: getNowDay(), qy: true, leadId: lead.id,
  }
  company.customers.unshift(customer)
  return customer
}

/** A lead of which something is to be made */
function source(call: Call): Bill {
  const lead = leadWith(call, call.body)
  if (!call.session.mayRead(lead)) throw forbidden()
  return lead
}

/** A line of goods that somebody is interested in, as a line of their order */
const ordered = (line: Row, { newId }: Company): Row => ({
  ...toServer(orderMaps.orderdetail, fromServer(leadMaps.orderdetail, line)), mxid: newId(), jyj: true, az: true,
})

function list({ body, company, session }: Call) {
  // Worked out once for the whole list. A lead finds its last order through the code of its
  // customer, so xdrq stays empty until there is one.
  const orders = lastOrders(company)
  const leads = company.bills.of('yixiang')
  const typed = ['jsr', ...typedPart(leads.map(({ header }) => header), 'khbm', body.khbm)]
  const rows = leads.filter((lead) => session.owns(lead) && isAskedFor(lead, body, typed) && found(lead.header, body.search, ['khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz']))
    .map((lead) => ({ ...lead.header, sysId: sysId(company, lead), xdrq: orders.get(customerMade(company, lead)?.khbm ?? '') ?? '' }))
  // The filter comes before the paging, so that the total counts only the shared leads when gxlm
  // is set.
  return page(isTrue(body.gxlm) ? rows.filter((row) => row.sysId) : rows, body)
}

function neighbour({ body, company, session }: Call) {
  // Only the user's own leads are stepped through, in stored order and without the filters of the
  // list.
  const ids = company.bills.of('yixiang').filter((one) => session.owns(one)).map(({ id }) => id)
  const place = ids.indexOf(Number(body.Id))
  // With ids 7, 5, 3 and Id 5, operate 1 gives 7 and any other value gives 3. Before the first and
  // after the last the index finds nothing, which turns into 0.
  return place < 0 ? 0 : ids[place + (Number(body.operate) === 1 ? -1 : 1)] ?? 0
}

/** Others look after the leads from now on; who isn't named stays. */
function handOver(call: Call) {
  // Empty values are left out here, so they can't wipe a person already on the lead.
  const given = Object.entries(pick(call.body, ['bbbmId', 'bbbm', 'bbywyId', 'ywygh', 'bbywy', 'bbdgyId', 'dgygh', 'bbdgy'])).filter(([, value]) => value)
  if (!call.body.bbbm) throw new Refusal('请报备部门！')
  // All leads are looked up before the first one is changed.
  const leads = idsOf(call.body.ids).map((customerId) => leadWith(call, { customerId }))
  for (const { header } of leads) stamp(Object.assign(header, Object.fromEntries(given)), call)
}

export default {
  ...billModule('yixiang', {
    owned: ['khbm', 'zxjd', 'hfts', 'xcgzrq', 'ztgxrq', 'ztgxr', 'sysId', 'bbdh'],
    saving({ header }, { company, session }, known) {
      const today = getNowDay()
      // Given once: a lead that already has a code keeps it on later saves.
      header.khbm ??= nextLeadCode(company)
      header.bbrq ||= today
      // kdrq always follows the report date, while gxrq takes the day of the save.
      Object.assign(header, { kdrq: header.bbrq, gxrq: today })
      // The date and name of the last change of state move only when gzzt really differs. A new
      // lead without a state compares empty with empty and gets neither.
      if ((header.gzzt ?? '') !== (known?.header.gzzt ?? '')) Object.assign(header, { ztgxrq: today, ztgxr: session.user.realname })
    },
    saveReply: ({ id }) => ({ customerId: id }),
    loaded(lead, { company }) {
      const { header, blocks: { track = [] } } = lead
      // The row numbers count down, so with three tracks the first in the list gets 3 and the last
      // gets 1.
      return {
        bills: { sysId: sysId(company, lead), bbdh: header.xtdh },
        track: track.map((one, index) => ({ ...one, rowno: track.length - index })), trackImage: tracks.photosOf(company, track),
      }
    },
  }),
  yixiang_list: { right: 'upms:intenttional:read', run: list },
  yixiang_savetracks: { right: mayWrite, run: tracks.save },
  yixiang_savetrackfj: { right: mayWrite, run: tracks.save },
  yixiang_deltracks: { right: mayWrite, run: tracks.remove },
  yixiang_shift: { right: 'upms:intenttional:index:edit', run: handOver },
  /** Whether the leads may be shared */
  yixiang_share: {
    right: 'upms:intenttional:index:share',
    // Changes nothing and returns nothing: it passes when the membership check and the lookup of
    // each lead go through.
    run(call) {
      ownMembership(call)
      for (const customerId of idsOf(call.body.ids)) leadWith(call, { customerId })
    },
  },
  /** The lead before (`operate` 1) or after another one in the list; 0 where there is none */
  paging_id: { right: 'upms:intenttional:read', run: neighbour },
  /** The code of the customer that a lead has become */
  cilentrecord_getCustomer: {
    right: 'upms:intenttional:read',
    // Finds the customer by way of the lead's own code, and refuses both when no lead has that
    // code and when the lead has no customer yet.
    run({ body, company }) {
      const lead = company.bills.of('yixiang').find(({ header }) => header.khbm === body.khbm)
      const customer = lead && customerMade(company, lead)
      if (!customer) throw new Refusal('该意向客户还没有客户档案！')
      return customer.khbm
    },
  },
  cilentrecord_generateCustomer: { right: 'upms:customer:index:create', run: (call) => void customerFor(source(call), call) },
  cilentrecord_generateDinhuo: {
    right: 'upms:orderForm:index:create',
    // The customer is found or created inside the callback, so it happens only when orderFrom asks
    // for the content of a new order.
    run(call) {
      const lead = source(call)
      return orderFrom(call, lead, () => (
        { header: { ...customerOf(customerFor(lead, call)), dhyj: '意向客户' }, detail: linesOf(lead).map((line) => ordered(line, call.company)) }))
    },
  },
  cilentrecord_generateAdvancereceived: {
    right: 'upms:paymentForm:index:create',
    // Works like the order above, but with an empty settlement and an amount of 0, which are left
    // for the user to fill in.
    run(call) {
      const lead = source(call)
      const { id } = draftOnce(call, lead, 'advancereceived', () => ({
        header: { ...customerOf(customerFor(lead, call)), skyj: '手工录入', ysje: 0, jszh: '', zy: '' }, blocks: { settlement: [] },
      }))
      return { upmsPaymentForm: { paymentId: id } }
    },
  },
} satisfies Module
