import { unchosen } from '@/shared/input'

/** 核销: part of an open document that a receipt pays */
export interface WriteOffRow extends Record<string, unknown> {
  rowno: number | string
  writeoffId?: number
  receivablesId?: number
  ydId: number | string
  /** 业务单号 */
  ywdh: string
  /** 单据类型: 期初应收, 出库单 or 销售退货单 */
  djlx: string
  kdrq: string
  lxr: string
  shdz: string
  /** 单据金额 */
  djje: number | string
  /** 已收金额 */
  yskje: number | string
  /** 未收款金额 */
  wskje: number | string
  /** 本次收款 */
  bcskje: number | string
  /** 冲销金额 */
  cxje: number | string
  /** 说明 */
  sm: string
}

export const newWriteOffRow = (): WriteOffRow => ({
  rowno: '', writeoffId: undefined, receivablesId: undefined, ydId: '', ywdh: unchosen, djlx: '', kdrq: '', lxr: '', shdz: '',
  djje: '', yskje: '', wskje: '', bcskje: '', cxje: '', sm: '',
})

/** 预收核销: part of an open advance that a receipt uses up */
export interface AdvanceRow extends Record<string, unknown> {
  rowno: number | string
  prepaidId?: number
  receivablesId?: number
  /** 预收单号 */
  ysdh: string
  /** 期初预收, 预收款单 or 订货单预收 */
  djlx: string
  kdrq: string
  shdz: string
  /** 预收金额 */
  ysje: number | string
  /** 已核销金额 */
  yhxje: number | string
  /** 未核销金额 */
  whxje: number | string
  /** 本次核销 */
  bchxje: number | string
  /** 说明 */
  sm: string
}

export const newAdvanceRow = (): AdvanceRow => ({
  rowno: '', prepaidId: undefined, receivablesId: undefined, ysdh: unchosen, djlx: '', kdrq: '', shdz: '',
  ysje: '', yhxje: '', whxje: '', bchxje: '', sm: '',
})
