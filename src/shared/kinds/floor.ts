import type { Id } from '../id'
import { measuredNames, type AreaLine, type MeasurementHeader } from '../measurements'
import { measured, type BillKind } from './kind'

/** 地板测量单 */
const floor = {
  name: '地板测量单', prefix: 'DC', editor: '/pages/floor/add_floor', header: 'order', id: 'measurementId',
  record: 'upmsFloorMeasurement', askedBy: 'id',
  blocks: { floorDets: { id: 'detailId', reply: 'upmsFloorDetail', names: measuredNames } },
  endpoint: 'floor', rights: 'floor', billType: 340, required: measured,
  lines: { type: 30, price: 'ybzdj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default floor

export interface Floor extends MeasurementHeader {
  measurementId: Id
}

/** 测量明细 of flooring */
export interface FlooringLine extends AreaLine {
  /** 建议面积: the measured area with what is lost in cutting */
  jymj: number | string
  /** The area of a piece in square metres */
  dppf: number | string
}

declare module './index' {
  interface BillKinds { floor: typeof floor }
  interface Headers { floor: Floor }
  interface Rows { floor: { floorDets: FlooringLine } }
}
