import type { CustomerFacts } from './parties'
import type { Id } from './id'
import { clean, numberOf, rounded } from './numbers'

type Figure = number | string

/** 送货类别: what freight costs for a range of weights */
export interface DeliveryCategory {
  id: number
  /** 编号 */
  bh: string
  /** 送货类别 */
  mc: string
  /** 派车依据 */
  pcyj: string
  /** 运费单价, for a tonne or for a yuan of the goods */
  dj: Figure
  /** 重量从 and 重量到, in tonnes; what weighs as much as the upper end is beyond it. */
  zlc: Figure
  zld: Figure
  bz: string
}

/** What a stop and the bill behind it tell alike of the customer */
interface Served extends CustomerFacts {
  ywygh: string
  dgygh: string
  /** 送货方式 */
  shfs: string
}

/** A stop of a delivery trip: a bill with its customer and totals, and what the trip costs there. */
export interface Stop extends Served {
  /** The saved stop */
  detailsId: Id
  rowno: Figure
  /** The bill: 原单据, 原系统单号, 原单据类型 and 开单日期 */
  ydid: Id
  yxtdh: string
  ydjlx: string
  kdrq: Figure
  /** 原单总套数, 原单总数量, 原单总重量（吨） and 原单总金额 */
  ydzts: Figure
  ydzsl: Figure
  ydzzl: Figure
  ydzje: Figure
  /** 送货类别 and 运费单价 */
  shlb: string
  yfdj: Figure
  /** 分摊运费, 分摊搬运费 and 分摊其他费用 */
  ftyf: Figure
  ftbyf: Figure
  ftqtfy: Figure
  /** 说明 */
  sm: string
}

export const newStop = (): Stop => ({
  detailsId: '', rowno: '', ydid: '', yxtdh: '', kdrq: '', ydjlx: '', khbm: '', khmc: '', lxr: '', lxdh: '', ssxq: '', shdz: '', xsqd: '', khdj: '',
  xsbm: '', ywy: '', ywygh: '', dgy: '', dgygh: '', shfs: '', ydzts: '', ydzsl: '', ydzzl: '', ydzje: '', shlb: '', yfdj: '', ftyf: '', ftbyf: '', ftqtfy: '', sm: '',
})

/** A bill that can go on a trip: a delivery, a return or a transfer */
export interface TripBill extends Served {
  deliveryId?: number
  returnId?: number
  allotId?: number
  xtdh: string
  zbdh: string
  /** 单据类型 */
  djlx: string
  kdrq: Figure
  /** The basis on which it was made: 出库依据, 退货依据 or 调拨依据 */
  ckyj?: string
  thyj?: string
  dbyj?: string
  /** 总套数, 总数量 and 总金额 */
  zts: number
  zsl: number
  zje: number
  /** 总重量: in kg, that of transfers in tonnes */
  zzl: number
  /** 总面积 */
  zpf?: number
  /** 送货日期 of its lines; not every server tells it */
  shrq?: string
  bz: string
}

export const tripBillId = ({ deliveryId, returnId, allotId }: TripBill) => (deliveryId ?? returnId ?? allotId)!

/** What freight is charged by: 1 the weight, else the amount */
const charged = ({ ydzzl, ydzje }: Stop, jffs: Figure) => numberOf(Number(jffs) === 1 ? ydzzl : ydzje)

export const isChargeable = (stop: Stop, jffs: Figure) => charged(stop, jffs) !== 0

/** 分摊运费 by the unit price */
export const freightOf = (stop: Stop, jffs: Figure) => rounded(charged(stop, jffs) * numberOf(stop.yfdj), 2)

/** The unit price that a share of the freight comes to */
export const unitPriceOf = (stop: Stop, jffs: Figure) => isChargeable(stop, jffs) ? rounded(numberOf(stop.ftyf) / charged(stop, jffs), 2) : 0

/** Charges a stop by a category. */
export function categorise(stop: Stop, { mc, dj }: DeliveryCategory, jffs: Figure) {
  Object.assign(stop, { shlb: mc, yfdj: dj })
  stop.ftyf = freightOf(stop, jffs)
}

/** The stop that a bill makes, with the last category that holds its weight; a bill without a weight has none. */
export function stopFor(bill: TripBill, categories: DeliveryCategory[], jffs: Figure): Stop {
  const {
    allotId, xtdh: yxtdh, djlx: ydjlx, kdrq, khbm, khmc, lxr, lxdh, ssxq, shdz, xsqd, khdj, xsbm, ywy, ywygh, dgy, dgygh, shfs, zts, zsl: ydzsl, zje, zzl, bz: sm,
  } = bill
  const stop: Stop = {
    ...newStop(), ydid: tripBillId(bill), yxtdh, ydjlx, kdrq, khbm, khmc, lxr, lxdh, ssxq, shdz, xsqd, khdj, xsbm, ywy, ywygh, dgy, dgygh, shfs,
    ydzsl, sm, yfdj: 0, ftyf: 0, ...allotId ? { ydzts: 0, ydzje: 0, ydzzl: zzl || '' } : { ydzts: zts, ydzje: zje, ydzzl: clean(zzl / 1000) || '' },
  }
  const weight = numberOf(stop.ydzzl)
  const category = categories.findLast(({ zlc, zld }) => weight && numberOf(zlc) <= weight && weight < numberOf(zld))
  if (category) categorise(stop, category, jffs)
  return stop
}
