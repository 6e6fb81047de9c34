import type { Component } from 'vue'
import { billKinds } from '@/shared/bill-kinds'
import { newServedCustomer } from '@/shared/parties'
import { clyj_info } from '@/shared/config/options'
import { getNowDay } from '@/shared/dates'
import type { Endpoint } from '@/shared/endpoints'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import { verifyinfo } from '@/core/validator'
import type { BillHeader } from '../bill/bill-editor'
import type { FollowUp } from '../bill/generate'
import { GoodsBill } from '../bill/goods-bill'
import type { Values } from '../editor/editor'
import type { MeasuredLine } from './measured-line'
import MeasurementView from './MeasurementView.vue'

/** A measurement that is made for no order */
const noOrder = { dhdId: '' as Id, dhdh: unchosen, dhzbdh: '', dhrq: '' as string | number, ddlx: '' }

export interface MeasurementHeader extends BillHeader, ReturnType<typeof newMeasurement> {}

/** The header of a measurement, but for the id: each kind has its own name for that. */
export const newMeasurement = () => ({
  lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(),
  /** 测量依据 */
  clyj: clyj_info[0] as string,
  ...noOrder,
  /** 预约日期 and 测量日期 */
  yyrq: getNowDay(), clrq: getNowDay(),
  /** 测量员 with their number */
  cly: unchosen, clygh: '',
  /** 是否改单: 1 if so */
  sfgd: 0,
  bz: '',
})

/** 瓷砖, 地板 and 门业测量单: what somebody measured at a customer's, and which goods that takes */
export abstract class Measurement extends GoodsBill<MeasuredLine> {
  static view: Component = MeasurementView

  protected twins = { detailId: 'mxid', sl: 'goods_num', zqje: 'jqje', zk: 'jk', zhdj: 'jhdj', zhje: 'jhje' }
  /** How the chooser of 测量员 knows the kind */
  staffType: 10 | 21 = 10

  client = { ...newServedCustomer(), khId: '' as Id, ssxqId: '' as Id }

  get header() { return super.header as MeasurementHeader & Values }
  get forOrder() { return this.header.clyj === clyj_info[0] }

  /** 订货单, made from the measurement by an endpoint */
  protected ordersBy(endpoint: Endpoint): FollowUp[] {
    return [{ name: billKinds.dinhuo.name, endpoint, id: 'orderId', page: billKinds.dinhuo.editor, by: 'measurementId', rereads: true }]
  }

  protected reference(id: string | number): Values { return { id } }
  /** The address comes with the customer. */
  protected async loadSettings() { return }

  protected check() {
    return verifyinfo({ required: this.forOrder ? 'dhdh 订货单号' : '' }, { ...this.header, ...this.client }) && super.check()
  }

  clearOrder() { Object.assign(this.header, noOrder) }
}
