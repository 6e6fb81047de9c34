import type { Id } from '../id'
import { measuredNames, type MeasuredLine, type MeasurementHeader } from '../measurements'
import { measured, type BillKind } from './kind'

/** 门业测量单 */
const doorindustry = {
  name: '门业测量单', prefix: 'MY', editor: '/pages/doorindustry/add_doorindustry', header: 'doorindustry', id: 'measurementId',
  record: 'upmsDoorindustryMeasurement', askedBy: 'id',
  blocks: { doorIndustryDets: { id: 'detailId', reply: 'upmsDoorindustryDetail', names: measuredNames } },
  endpoint: 'doorindustry', rights: 'doorIndustry', billType: 20, required: measured,
  lines: { type: 29, price: 'ybzdj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default doorindustry

export interface DoorIndustry extends MeasurementHeader {
  measurementId: Id
}

/** 测量明细 of doors */
export interface DoorLine extends MeasuredLine {
  /** 测量尺寸 and 下单尺寸: width, height and perhaps thickness in millimetres, joined by "*" */
  clcc: string
  xdcc: string
  /** 计价方式 */
  jjfs: string
  /** 计价数量 and 下单数量: square metres, or metres of frame */
  jjsl: number | string
  xdsl: number | string
  /** 门业颜色, 开门方向, 门套线, 锁位, 锁具, 玻璃, 格条, 吊脚 */
  ys: string
  kmfx: string
  mtx: string
  sw: string
  sj: string
  bl: string
  gtiao: string
  dj: string
  /** 猫眼, 拉手, 木种, 纹理, 工艺要求, 安装方式 */
  my: string
  ls: string
  mz: string
  wl: string
  gyyq: string
  azfs: string
  /** 亮窗 */
  lc: 0 | 1
}

declare module './index' {
  interface BillKinds { doorindustry: typeof doorindustry }
  interface Headers { doorindustry: DoorIndustry }
  interface Rows { doorindustry: { doorIndustryDets: DoorLine } }
}
