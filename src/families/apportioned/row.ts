import type { TakingKind } from '@/shared/related-bills'
import type { Id } from '@/shared/id'
import { sent } from '@/shared/input'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** 分摊: the day on which an amount counts, and who bears it. Choosers write into it, wherever it lies. */
export interface Share {
  /** 分摊日期, or 摊销日期 of a deferred expense */
  ftrq?: string
  dtrq?: string
  /** 分摊品牌 */
  ftpp: string
  /** 分摊部门 */
  ftbm: string
  ftbmId: Id
  /** 分摊业务员: several are joined by ",", and so are their numbers and ids */
  ftywy: string
  ywygh: string
  ftywyId: Id
  /** 分摊导购员 */
  ftdgy: string
  dgygh: string
  ftdgyId: Id
  /** 分摊客户 */
  khbm: string
  khmc: string
  khmcId: Id
  /** 送货地址 */
  shdz: string
}

/** 明细 of an expense, an income or a deferred expense */
export interface ApportionedRow extends Share {
  rowno: number | string
  /** The saved row */
  mxid: Id
  /** 支出类别, 收入类别 or, of a deferred expense, 支付状态 */
  zclb?: string
  srlb?: string
  zfzt?: string
  /** The amount, or 摊销金额 */
  je?: number | string
  txje?: number | string
  /** 项目 */
  xm: string
  /** 往来编码 and 往来名称: whom the money goes to or comes from */
  wlbm: string
  wlmc: string
  /** 说明 */
  sm: string
  /** 原单据类型 and 原单据单号, what was taken over of it, and its id */
  ydjlx: string
  ydjdh: string
  fylb: string
  ydid: Id
}

type Named = readonly [field: keyof ApportionedRow, label: string]

/** What the rows of a kind are called, and how it calls what classifies them, their amount and their day */
export interface RowKind {
  directory: TakingKind
  name: string
  category: Named
  amount: Named
  day: readonly [field: 'ftrq' | 'dtrq', label: string]
}

export const rowKinds = {
  expend: { directory: 'expend', name: '支出', category: ['zclb', '支出类别'], amount: ['je', '支出金额'], day: ['ftrq', '分摊日期'] },
  income: { directory: 'income', name: '收入', category: ['srlb', '收入类别'], amount: ['je', '收入金额'], day: ['ftrq', '分摊日期'] },
  prepaid: { directory: 'prepaid', name: '支出', category: ['zfzt', '支付状态'], amount: ['txje', '摊销金额'], day: ['dtrq', '摊销日期'] },
} as const satisfies Record<TakingKind, RowKind>

export const newShare = ({ day: [day] }: RowKind): Share => ({
  [day]: '', ftpp: '', ftbm: '', ftbmId: '', ftywy: '', ywygh: '', ftywyId: '', ftdgy: '', dgygh: '', ftdgyId: '', khbm: '', khmc: '', khmcId: '', shdz: '',
})

export const newRow = (kind: RowKind): ApportionedRow => ({
  rowno: '', mxid: '', [kind.category[0]]: '', [kind.amount[0]]: '', xm: '', wlbm: '', wlmc: '', sm: '', ...newShare(kind), ydjlx: '', ydjdh: '', fylb: '', ydid: '',
})

interface Bearer {
  label: string
  /** What is shown, and all that goes with it */
  field: keyof Share
  held: (keyof Share)[]
  choose: (share: Share) => unknown
}

const staff = (type: 13 | 14) => ({ ftbmId: deptId }: Share) => open('/pages/staffrecord/choose_staff', { type, deptId })

/** Who can bear an amount. With a customer come their department, people and address. */
export const bearers: Bearer[] = [
  { label: '分摊品牌', field: 'ftpp', held: ['ftpp'], choose: () => open('/pages/brandrecord/choose_brand', { type: 2 }) },
  { label: '分摊部门', field: 'ftbm', held: ['ftbm', 'ftbmId'], choose: () => open('/pages/department/choose_department', { type: 5 }) },
  { label: '分摊业务员', field: 'ftywy', held: ['ftywy', 'ywygh', 'ftywyId'], choose: staff(13) },
  { label: '分摊导购员', field: 'ftdgy', held: ['ftdgy', 'dgygh', 'ftdgyId'], choose: staff(14) },
  { label: '分摊客户', field: 'khbm', held: ['khbm', 'khmc', 'khmcId'], choose: () => open('/pages/screen/xuanze', { qy: true, type: 6 }) },
  {
    label: '送货地址', field: 'shdz', held: ['shdz'],
    choose: ({ khbm }) => sent(khbm) ? open('/pages/screen/addr', { khbm, type: 2 }) : toast('请先选择分摊客户！'),
  },
]
