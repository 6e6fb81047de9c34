import { billKinds, saveRight } from '../../src/shared/bill-kinds'
import { skztinfo } from '../../src/shared/config/options'
import { remindinfo } from '../../src/shared/config/texts'
import maps from '../../src/shared/field-maps/delivery'
import type { DeliveryAdvance } from '../../src/shared/kinds/delivery'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { ServedCustomer } from '../../src/shared/parties'
import type { Call, Module } from '../calls/call'
import { billOf } from '../kinds/bill-module'
import { linesOf, type Bill, type Content, type Row } from '../company/bill-store'
import { checkOffered } from '../goods/goods'
import { goodsModule } from '../goods/goods-module'
import { withInstalled } from '../goods/installations'
import { hungOnLines } from '../goods/processing'
import { sourceOf } from '../kinds/drafts'
import { isReserved, mustStillTake } from '../kinds/takes'
import { move } from '../goods/moves'
import { advances, advancesByNow, checkSettled, receivables, settledStates } from '../money/receivables'
import { Refusal } from '../calls/reply'
import { mustHaveSeen, stamp } from '../calls/seen'
import { deliveries } from '../../src/shared/sales'
import { idsOf, pick } from '../calls/select'
import { shortages } from '../goods/stock'
import { tripState } from '../goods/trips'
import { amountOf } from '../money/prices'

type Kind = (typeof deliveries)[number]

const writtenOff = ({ blocks }: Content) => sumOf(blocks.verifys ?? [], ({ bchxje }) => bchxje)

/** 货款余额: what is still to be paid for a delivery */
function owedFor(bill: Bill, { company }: Call): number {
  const document = receivables(company).find(({ ybid }) => ybid === bill.id)
  return rounded(document ? document.jsje - document.jsysje : numberOf(bill.header.zje) - writtenOff(bill), 2)
}

/** A delivery uses advances of its own customer only, and no more of them than it costs. */
function checkWriteOffs(bill: Content, { company }: Call, known?: Bill) {
  const own = advances(company, known).filter(({ khbm }) => khbm === bill.header.khbm)
  checkSettled(bill.blocks.verifys ?? [], own, { names: ['yskdh', 'xtdh'], open: ['hxwglje', '未核销金额'], amount: ({ bchxje }) => Number(bchxje) })
  if (writtenOff(bill) > numberOf(bill.header.zje)) throw new Refusal('预收核销金额不能大于出库金额，请确认！')
}

/** The goods leave: only now it shows who was first. */
function leave(bill: Bill, call: Call) {
  if (shortages(call.company, linesOf(bill), 'delivery').length) throw new Refusal(remindinfo.deliveryshort)
  move(bill, call)
  bill.header.zhzt = '未占货'
}

/** A delivery that can be changed */
function draftOf(call: Call, kind: Kind, id: unknown): Bill {
  const bill = billOf(call, kind, id)
  mustHaveSeen(call, bill.id, bill.header)
  if (bill.header.lczt !== '制订') throw new Refusal('只有制订状态的单据才能修改！')
  return bill
}

/** Sets the goods of a delivery aside, or gives them free again. */
const occupy = (kind: Kind, zhzt: string, message: string) => ({
  right: saveRight(billKinds[kind]),
  run(call: Call) {
    const bill = draftOf(call, kind, call.body.deliveryId)
    const lines = linesOf(bill)
    if (zhzt === '已占货' && !lines.length) throw new Refusal(remindinfo.deliverydetail)
    if (zhzt === '已占货') mustStillTake(bill, call.company)
    if (zhzt === '已占货' && shortages(call.company, lines, 'delivery').length) throw new Refusal('库存不足，不能占用！')
    bill.header.zhzt = zhzt
    stamp(bill.header, call)
    return { message }
  },
})

function module(kind: Kind) {
  const { endpoint } = billKinds[kind]
  return {
    ...goodsModule(kind, {
      noGoods: remindinfo.deliverydetail,
      owned: ['zhzt', 'wgzt', 'hkye'],
      saving(next, call, known) {
        if (known && isReserved(known)) throw new Refusal(remindinfo.deliveryoccupied)
        const { header, blocks } = next
        const lines = linesOf(next)
        checkOffered(call.company, lines.filter(({ dhmxid }) => !dhmxid), known)
        blocks.machining = hungOnLines(blocks)
        // Advances are money of one customer.
        if (known && known.header.khbm !== header.khbm) blocks.verifys = []
        Object.assign(header, { zje: amountOf(lines), sl: sumOf(lines, ({ sl }) => sl) })
      },
      saveReply: (bill, { company }) => ({ deliveryOrder: bill.header, outOfStockCnt: shortages(company, linesOf(bill), 'delivery').length }),
      states: { skzt: (company) => settledStates(company, skztinfo), pczt: tripState },
      loaded: (bill, call) => ({
        bills: { hkye: owedFor(bill, call) }, verifyys: advancesByNow((bill.blocks.verifys ?? []) as DeliveryAdvance[], advances(call.company), ['yskdh', 'ysje']), detail: withInstalled(call.company, bill),
      }),
      ready: (bill, call) => checkWriteOffs(bill, call, bill),
      committed: leave,
    }),
    [`${endpoint}_occupy`]: occupy(kind, '已占货', '占货成功！'),
    [`${endpoint}_canceloccupy`]: occupy(kind, '未占货', '已取消占货！'),
  }
}

/** The advances that a delivery uses: changed one at a time, apart from the rest of the bill, and also while its goods are set aside */
function saveWriteOffs(call: Call) {
  const { body: { master, slaves }, company, trace } = call
  const bill = draftOf(call, 'delivery', master?.deliveryId)
  const { items = [], deleteIds } = slaves?.verifys ?? {}
  const sent: Row[] = items.map((row: Row) => ({ ...row, mxid: Number(row.mxid) || company.newId() }))
  const gone = new Set([...idsOf(deleteIds), ...trace.added ?? []])
  const changed = new Map(sent.map((row) => [row.mxid, row]))
  const old = (bill.blocks.verifys ?? []).filter(({ mxid }) => !gone.has(mxid)).map((row) => changed.get(row.mxid) ?? row)
  const added = sent.filter((row) => !old.includes(row))
  const verifys = [...old, ...added].map((row, index) => ({ ...row, rowno: index + 1 }))
  // What has become wrong must not keep anyone from removing it.
  if (sent.length) checkWriteOffs({ header: bill.header, blocks: { verifys } }, call, bill)
  bill.blocks.verifys = verifys
  stamp(bill.header, call)
  trace.added = added.map(({ mxid }) => mxid)
  return { deliveryOrder: bill.header }
}

export default {
  ...module('delivery'),
  ...module('amountdelivery'),
  delivery_saveverifys: { right: saveRight(billKinds.delivery), run: saveWriteOffs },
  /** The fields of a new service bill, which exists once it is saved */
  delivery_generateAftersale: {
    right: 'upms:aftersaleService:index:create',
    run(call) {
      const { header } = sourceOf(call, 'delivery', call.body.deliveryId)
      // Who handles the delivery hasn't brought the customer, which is what `jsr` of a service bill means.
      return pick(header, maps.client.map(([key]) => key).filter((key) => !key.startsWith('jsr'))) as ServedCustomer
    },
  },
} satisfies Module
