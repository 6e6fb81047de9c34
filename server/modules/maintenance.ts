import { billKinds, draftOf } from '../../src/shared/bill-kinds'
import orderMaps from '../../src/shared/field-maps/dinhuo'
import { toServer } from '../../src/shared/field-maps'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { billOf } from '../kinds/bill-module'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { jobModule, linesToRepair } from '../goods/jobs'
import { Refusal } from '../calls/reply'
import { isTrue, pick } from '../calls/select'
import { orderFrom, orderingParty, orderMade } from '../goods/orders-made'

/** A part, as a line of an order */
const ordered = (part: Row, { newId }: Company): Row => ({ ...toServer(orderMaps.orderdetail, { ...part, id: '' }), mxid: newId() })

/** Makes the order of the parts, from which they are delivered. There is one: while it is a draft, asking again gives the same. */
function order(call: Call) {
  const { body, company } = call
  const bill = billOf(call, 'maintenance', body.id)
  const { header, blocks: { parts = [] } } = bill
  if (header.lczt !== '生效') throw new Refusal('只有生效状态的维修单才能生成订货单！')
  if (!parts.length) throw new Refusal('配件明细不能为空！')
  const known = orderMade(company, bill)
  if (known && known.header.lczt !== draftOf(billKinds.dinhuo)) throw new Refusal('维修单已下单,请确认')
  return orderFrom(call, bill, () => ({ header: { ...pick(header, orderingParty), dhyj: '维修单', gldh: header.xtdh }, detail: parts.map((part) => ordered(part, company)) }))
}

export default {
  ...jobModule('maintenance', {
    owned: ['sfxd'],
    loaded: (bill, { company }) => ({ upmsMaintenanceSheet: { sfxd: Boolean(orderMade(company, bill)) } }),
    saving({ header, blocks }, { company }, known) {
      header.ghpj = isTrue(header.ghpj)
      // What was ordered stays as it was.
      if (known && orderMade(company, known)) blocks.parts = known.blocks.parts ?? []
    },
  }),
  maintenance_mxinfobyid: { right: readersOf('maintenance'), run: linesToRepair('maintenance') },
  maintenance_generateOrder: { right: `upms:${billKinds.dinhuo.rights}:index:create`, run: order },
} satisfies Module
