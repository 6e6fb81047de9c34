/*
 * Tells for each kind which fields of a row hold its category, amount and day, and builds empty
 * shares and rows from that. A row takes in a whole share, so one share can be laid over many
 * rows. `bearers` ties each party that can bear an amount to its fields and its chooser.
 */
import type { ApportionedRow, Share } from '@/shared/apportioned'
import type { TakingKind } from '@/shared/related-bills'
import { sent } from '@/shared/input'
import { chooseAddress, chooseCustomer } from '../choosers/customers'
import { chooseBrand } from '../choosers/goods'
import { chooseDepartment } from '../choosers/organisation'
import { chooseStaff } from '../choosers/staff'
import { toast } from '@/shell/feedback'

type Named = readonly [field: keyof ApportionedRow, label: string]

/** What the rows of a kind are called, and how it calls what classifies them, their amount and their day */
export interface RowKind {
  directory: TakingKind
  name: string
  category: Named
  amount: Named
  day: readonly [field: 'ftrq' | 'dtrq', label: string]
}

/**
 * `satisfies` checks the entries but keeps their literal types. Only `prepaid` has its day in
 * `dtrq`.
 */
export const rowKinds = {
  expend: { directory: 'expend', name: '支出', category: ['zclb', '支出类别'], amount: ['je', '支出金额'], day: ['ftrq', '分摊日期'] },
  income: { directory: 'income', name: '收入', category: ['srlb', '收入类别'], amount: ['je', '收入金额'], day: ['ftrq', '分摊日期'] },
  prepaid: { directory: 'prepaid', name: '支出', category: ['zfzt', '支付状态'], amount: ['txje', '摊销金额'], day: ['dtrq', '摊销日期'] },
} as const satisfies Record<TakingKind, RowKind>

/**
 * Has the day field of its own kind alone: `dtrq` for `prepaid`, never `ftrq`. `plftsave` copies
 * every key from here onto each row, so a field added here is overwritten there too.
 */
export const newShare = ({ day: [day] }: RowKind): Share => ({
  [day]: '', ftpp: '', ftbm: '', ftbmId: '', ftywy: '', ywygh: '', ftywyId: '', ftdgy: '', dgygh: '', ftdgyId: '', khbm: '', khmc: '', khmcId: '', shdz: '',
})

/**
 * The editor spreads a known row over this, so a field that the row lacks is an empty text.
 */
export const newRow = (kind: RowKind): ApportionedRow => ({
  rowno: '', mxid: '', [kind.category[0]]: '', [kind.amount[0]]: '', xm: '', wlbm: '', wlmc: '', sm: '', ...newShare(kind), ydjlx: '', ydjdh: '', fylb: '', ydid: '',
})

interface Bearer {
  label: string
  /** What is shown, and all that goes with it */
  field: keyof Share
  /**
   * Includes `field` itself: a name and its ids belong together.
   */
  held: (keyof Share)[]
  /**
   * Gets the share at the moment of choosing, so staff are asked for with the department that it
   * holds then.
   */
  choose: (share: Share) => unknown
}

/** Who can bear an amount. With a customer come their department, people and address. */
export const bearers: Bearer[] = [
  { label: '分摊品牌', field: 'ftpp', held: ['ftpp'], choose: () => chooseBrand('分摊品牌') },
  { label: '分摊部门', field: 'ftbm', held: ['ftbm', 'ftbmId'], choose: () => chooseDepartment('分摊部门') },
  { label: '分摊业务员', field: 'ftywy', held: ['ftywy', 'ywygh', 'ftywyId'], choose: ({ ftbmId: deptId }) => chooseStaff('分摊业务员', { deptId }) },
  { label: '分摊导购员', field: 'ftdgy', held: ['ftdgy', 'dgygh', 'ftdgyId'], choose: ({ ftbmId: deptId }) => chooseStaff('分摊导购员', { deptId }) },
  { label: '分摊客户', field: 'khbm', held: ['khbm', 'khmc', 'khmcId'], choose: () => chooseCustomer('分摊客户', { qy: true }) },
  {
    label: '送货地址', field: 'shdz', held: ['shdz'],
    // Addresses are asked for by customer, so without one there is only a hint.
    choose: ({ khbm }) => sent(khbm) ? chooseAddress('分摊地址', { khbm }) : toast('请先选择分摊客户！'),
  },
]
