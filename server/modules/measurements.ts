import { billKinds, draftOf } from '../../src/shared/bill-kinds'
import { clyj_info } from '../../src/shared/config/options'
import { toServer } from '../../src/shared/field-maps'
import orderMaps from '../../src/shared/field-maps/dinhuo'
import { sumOf } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Call, Handler, Module } from '../calls/call'
import { billModule, billOf } from '../kinds/bill-module'
import { linesOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { checkQuantities } from '../kinds/checks'
import { checkOffered } from '../goods/goods'
import { forbidden, Refusal } from '../calls/reply'
import { orders } from '../../src/shared/sales'
import { pick } from '../calls/select'
import { offer } from '../goods/source-lines'
import { orderFrom, orderingParty, orderMade } from '../goods/orders-made'

type Kind = 'ceramic' | 'floor' | 'doorindustry'

/** What was measured, as a line of an order */
const ordered = (line: Row, { newId }: Company): Row => ({
  ...toServer(orderMaps.orderdetail, { ...line, id: '', goods_num: line.sl, jqje: line.zqje, jk: line.zk, jhdj: line.zhdj, jhje: line.zhje }), mxid: newId(),
})

const module = (kind: Kind) => billModule(kind, {
  saving(next, { company }, known) {
    const [{ header }, detail] = [next, linesOf(next)]
    if (header.clyj === clyj_info[0] && !header.dhdh) throw new Refusal('订货单号不能为空！')
    checkOffered(company, detail, known)
    checkQuantities(detail)
    header.zje = sumOf(detail, ({ zhje }) => zhje)
  },
})

/** Makes the order of a measurement. There is one: while it is a draft, asking again gives the same. */
const orderOf = (kind: Kind): Handler => ({
  right: 'upms:orderForm:index:create',
  run(call: Call) {
    const { body, company, session } = call
    const bill = billOf(call, kind, body.measurementId)
    if (!session.mayRead(bill)) throw forbidden()
    const { header } = bill
    const known = orderMade(company, bill)
    if (header.lczt !== '生效') throw new Refusal(`只有生效状态的${billKinds[kind].name}才能生成订货单！`)
    if (known && known.header.lczt !== draftOf(billKinds.dinhuo)) throw new Refusal(`已生成订货单${known.header.xtdh}！`)
    return orderFrom(call, bill, () => (
      { header: { ...pick(header, orderingParty), dhyj: '手工录入', gldh: header.xtdh }, detail: linesOf(bill).map((line) => ordered(line, company)) }))
  },
})

export default {
  ...module('ceramic'),
  ...module('floor'),
  ...module('doorindustry'),
  ceramic_generateOrder: orderOf('ceramic'),
  floor_generateOrder: orderOf('floor'),
  params_generateOrder: orderOf('doorindustry'),
  /** All lines of an order: also what was delivered may have to be measured again. */
  delivery_chooseclordermx: {
    right: readersOf('现场测量'),
    run(call) {
      const order = call.company.bills.effective(...orders).find(({ id }) => id === Number(call.body.orderId))
      if (!order) throw new Refusal('订货单不存在或已被删除！')
      return offer(call, linesOf(order).map((line) => ({ ...line, ...pick(order.header, ['xtdh', 'kdrq']) })), 'detail')
    },
  },
} satisfies Module
