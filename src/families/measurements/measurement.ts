import type { Component } from 'vue'
import { billKinds } from '@/shared/bill-kinds'
import { newServedCustomer } from '@/shared/parties'
import { clyj_info } from '@/shared/config/options'
import { getNowDay } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import { blockOf, type BillHeader } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { MeasuredLine, MeasurementHeader } from '@/shared/measurements'
import { verifyinfo } from '@/core/validator'
import type { FollowUp } from '../bill/generate'
import { GoodsBill } from '../bill/goods-bill'
import type { Values } from '../editor/editor'
import MeasurementView from './MeasurementView.vue'

/** A measurement that is made for no order */
const noOrder = blockOf<MeasurementHeader>()({ dhdId: '', dhdh: unchosen, dhzbdh: '', dhrq: '', ddlx: '' })

/** The header of a measurement, but for the id: each kind has its own name for that. */
export const newMeasurement = () => blockOf<MeasurementHeader>()({
  lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), clyj: clyj_info[0], ...noOrder, yyrq: getNowDay(), clrq: getNowDay(), cly: unchosen, clygh: '', sfgd: 0, bz: '',
})

/** 瓷砖, 地板 and 门业测量单: what somebody measured at a customer's, and which goods that takes */
export abstract class Measurement extends GoodsBill<MeasuredLine> {
  static view: Component = MeasurementView

  /** How the chooser of 测量员 knows the kind */
  measurer: '测量员' | '地板测量员' = '测量员'

  client = newServedCustomer()

  get header() { return super.header as BillHeader & ReturnType<typeof newMeasurement> & Values }
  get forOrder() { return this.header.clyj === clyj_info[0] }

  /** 订货单, made from the measurement by an endpoint */
  protected ordersBy(endpoint: Endpoint): FollowUp[] {
    return [{ name: billKinds.dinhuo.name, endpoint, id: 'orderId', page: billKinds.dinhuo.editor, by: 'measurementId', rereads: true }]
  }

  /** What was measured for an order is ordered already. */
  protected get nextStep() { return this.forOrder ? undefined : super.nextStep }

  /** The address comes with the customer. */
  protected async loadSettings() { return }

  protected check() {
    return verifyinfo({ required: this.forOrder ? 'dhdh 订货单号' : '' }, { ...this.header, ...this.client }) && super.check()
  }

  clearOrder() { Object.assign(this.header, noOrder) }
}
