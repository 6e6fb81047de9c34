import { billKinds, billRight, type BillDirectory } from '../../src/shared/bill-kinds'
import maps from '../../src/shared/field-maps/receivables'
import { stopFor } from '../../src/shared/trips'
import type { Call, Module } from '../calls/call'
import type { Bill, Content } from '../company/bill-store'
import { draftOnce, madeOf, sourceOf } from '../kinds/drafts'
import { receivables, receivingRow } from '../money/receivables'
import { Refusal } from '../calls/reply'
import { pick } from '../calls/select'
import { tripBill } from '../goods/trips'
import { holdersOf } from '../goods/whole-bills'
import { deliveryCategoriesOf } from '../data/trips'

/** Whether a draft is still about the bill that it was made from */
const isAbout = ({ id }: Bill) => ({ blocks }: Bill) => Object.values(blocks).flat().some(({ ydId, ydid = ydId }) => Number(ydid) === id)

/** Makes a draft of another kind out of an effective bill. */
const follow = <Target extends BillDirectory>(source: BillDirectory, target: Target, make: (bill: Bill, call: Call) => Content) => ({
  right: billRight(billKinds[target], 'index:create'),
  run(call: Call) {
    const bill = sourceOf(call, source, call.body.id ?? call.body[billKinds[source].id])
    return madeOf(target, draftOnce(call, bill, target, () => make(bill, call), isAbout(bill)).id)
  },
})

const customer = maps.client.map(([key]) => key)

/** 收款单 for all that is open of a delivery or a return */
function receipt({ id, header }: Bill, { company }: Call): Content {
  const open = receivables(company).find(({ ybid }) => ybid === id)
  if (!open?.wglje) throw new Refusal('单据没有未收金额，不能生成收款单！')
  return {
    header: { ...pick(header, customer), qfdz: true, skje: 0, jszh: '', zy: '' },
    blocks: { settlement: [], prepaid: [], writeoff: [receivingRow(company, open, open.wglje)] },
  }
}

/** 派车送货单 with the bill as its one stop; a bill goes on one trip only. */
const trip = (pcyj: string) => (bill: Bill, call: Call): Content => {
  const { company } = call
  const known = holdersOf(company, 'dispatch').get(bill.id)
  if (known) throw new Refusal(`${billKinds[bill.kind].name}已被${billKinds.dispatch.name}${known.header.xtdh}使用，不能再次派车！`)
  const categories = deliveryCategoriesOf(company).filter((category) => category.pcyj === pcyj)
  const stop = { ...stopFor(tripBill(company, bill), categories, 1), rowno: 1, detailsId: company.newId() }
  return { header: { pcyj, jffs: 1, yyrq: '', sfyf: stop.ftyf, bz: '' }, blocks: { detail: [stop] } }
}

/** What is made of goods that have left, or come back */
export default {
  delivery_generateReceivables: follow('delivery', 'receivables', receipt),
  delivery_generateDispatch: follow('delivery', 'dispatch', trip('依据出库')),
  returndetail_generateReceivables: follow('returndetail', 'receivables', receipt),
  returndetail_generateDispatch: follow('returndetail', 'dispatch', trip('依据退货')),
} satisfies Module
