/*
 * Serves dispatch bills, the delivery types they use, the lists of bills waiting for a trip and
 * the text messages about a trip. Both lists start from `waiting`, filter, cut out one page and
 * only then build its rows with `tripBill`. Messages work on a stored trip, so a trip must be
 * saved before anybody can be told of it.
 */
import { billKinds, billRight } from '../../src/shared/bill-kinds'
import { workmanTemplates } from '../../src/shared/config/sms'
import { numberOf } from '../../src/shared/numbers'
import { sheetKinds } from '../../src/shared/sheet-kinds'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import { Refusal, Rows } from '../calls/reply'
import { found, idsOf, matches, page, pick, within } from '../calls/select'
import { sheetModule } from '../kinds/sheet-module'
import { tripBill, tripKinds } from '../goods/trips'
import { freeBills, takenOn } from '../goods/whole-bills'
import { deliveryCategoriesOf } from '../data/trips'
import { send, template } from './sms'

/** What the trips of a basis take along; the stops of others are entered by hand. */
const basisTypes: Record<string, number[] | undefined> = { 依据出库: [1], 依据退货: [2], 依据出库退货: [1, 2], 依据调拨: [3] }

/** Refuses bills that ride elsewhere or can't ride. */
function checkStops(next: Content, { company }: Call, known?: Bill) {
  // 依据出库退货 stands for types 1 and 2, whose kinds end up in one flat list. A basis outside the
  // table gives an empty list.
  const kinds = (basisTypes[next.header.pcyj] ?? []).flatMap((type) => tripKinds[type]!)
  // With a basis every stop is checked, even one without `ydid`. Without a basis only stops that
  // have a `ydid` are, so those typed in by hand pass.
  takenOn(company, 'dispatch', linesOf(next).filter((stop) => kinds.length || stop.ydid), kinds, 'yxtdh', known)
}

/** Effective bills of a type that ride on no saved trip */
const waiting = (call: Call) => freeBills(call, 'dispatch', tripKinds[Number(call.body.type)] ?? [], call.body.dispatchId)

function offer(call: Call) {
  const { body, company } = call
  const listed = new Set(idsOf(body.ids))
  // Bills already listed in the form go before paging, so `total` counts only what can still be
  // chosen.
  const bills = waiting(call).filter(({ id, header }) => !listed.has(id) && found(header, body.search, ['xtdh', 'zbdh', 'khmc', 'khbm', 'lxdh', 'drck', 'bz']))
  const { data, total } = page(bills, body)
  return new Rows(data.map((bill) => tripBill(company, bill)), total)
}

const asked = ['xtdh', 'khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj', 'xsbm', 'ywy', 'dgy', 'bz']

/** 未派车提醒; `glzt` leaves out what customers fetch themselves. */
function remind(call: Call) {
  const { body, company } = call
  // `glzt` matters for type 1 alone. A bill without `shfs` counts as not fetched and stays in the
  // list.
  const isFetched = ({ header }: Bill) => Number(body.type) === 1 && body.glzt && String(header.shfs ?? '').includes('自提')
  const bills = waiting(call).filter((bill) => within(bill.header.kdrq, body.kdrqc, body.kdrqd) && !isFetched(bill)
    && matches(bill.header, pick(body, asked)) && found(bill.header, body.search, ['xtdh', 'khbm', 'khmc', 'lxdh']))
  const { data, total } = page(bills, body)
  return new Rows({ rows: data.map((bill) => ({ id: bill.id, ...tripBill(company, bill) })) }, total)
}

/** A stop as the driver reads it: who, whom to call and where to go */
const told = ({ khmc, xsbm, lxr, lxdh, shdz, sm }: Row, index: number) =>
  `${index + 1}. ${[...new Set([khmc || xsbm, lxr, lxdh, shdz, sm])].filter(Boolean).join(' ')}`

/** Sends a message to the driver, or one to everybody whom the trip visits. The text and the people are those that the company has stored. */
function tell(call: Call) {
  const { body: { master, xtdh }, company } = call
  const { mbdm, mbnr, ywdj } = template(master?.mbbm)
  const trip = company.bills.of('dispatch').find(({ header }) => header.xtdh === xtdh)
  // Besides refusing foreign templates, this makes sure that `ywdj` is the key of dispatch when
  // `workmanTemplates` is read below.
  if (!trip || ywdj !== String(billKinds.dispatch.ywdj)) throw new Refusal('派车送货单不存在或短信模板不适用！')
  const stops = linesOf(trip)
  const { sjxm, sjdh } = trip.header
  // A workman template makes one recipient, the driver, with all stops joined into `pcmx`; any
  // other template makes each stop a recipient.
  const people: Row[] = workmanTemplates[ywdj]!.codes.includes(mbdm) ? [{ lxr: sjxm, lxdh: sjdh, pcmx: stops.map(told).join('；') }] : stops
  // Recipients without a number are left out silently; sending is refused only if nobody remains.
  const reached = people.filter(({ lxdh }) => lxdh)
  if (!reached.length) throw new Refusal('接收人没有联系电话，不能发送！')
  // A placeholder such as ${lxdh} takes the recipient's value, then that of the trip's header,
  // then nothing. An empty string of the recipient counts as a value and hides the header's.
  send(call, reached.map((person) => (
    { jsr: person.lxr || person.khmc, lxdh: person.lxdh, dxmb: mbdm, mbyl: mbnr.replace(/\$\{(\w+)\}/g, (_, name) => String(person[name] ?? trip.header[name] ?? '')) })))
}

const planners = readersOf('dispatch')

export default {
  ...billModule('dispatch', {
    search: ['xtdh', 'zbdh', 'sjbm', 'sjxm', 'sjdh'],
    check: checkStops,
  }),
  ...sheetModule(sheetKinds.dispatchtype, {
    rows: deliveryCategoriesOf, prefix: 'SH', search: ['mc', 'bz'],
    // Zero is allowed. The negated comparison also refuses NaN, which a plain `< 0` would let
    // through.
    saving(next) {
      for (const field of ['dj', 'zlc', 'zld'] as const) if (!(numberOf(next[field]) >= 0)) throw new Refusal('单价和重量不能小于0！')
    },
  }),
  dispatch_type_list: {
    right: planners,
    run: ({ body, company }) => [{ list: deliveryCategoriesOf(company).filter(({ pcyj }) => pcyj === body.typeName) }],
  },
  dispatch_chooseOrder: { right: planners, run: offer },
  not_dispatch: { right: readersOf('xhstatement/not_dispatch'), run: remind },
  sms_dispatch_send: { right: billRight(billKinds.dispatch, 'read'), run: tell },
} satisfies Module
