import { chooser } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { sent, unchosen } from '@/shared/input'
import { clean, fixed, numberOf, sumOf, withoutCommas } from '@/shared/numbers'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { open } from '@/shell/stack'
import type { Values } from '../editor/editor'

/** 费用 of a bill: who is paid for it, what it comes to, and the share that each line bears */
export interface Fee {
  /** The fields of the firm's code and name, and the `type` by which a chooser fills them */
  code: string
  firm: string
  type: 2 | 3 | 4
  total: string
  share: string
  /** What the firm, the total and the shares are called */
  names: [firm: string, total: string, shares: string]
}

/** 分摊方式 */
export const bases = ['按金额', '按重量', '按数量'] as const
export type Basis = (typeof bases)[number]

export interface FeeRules {
  list: Fee[]
  /** The block of the bill that holds the firms and the totals */
  held: () => object
  lines: () => object[]
  /** The fields by which the lines bear a fee */
  weights: Record<Basis, string>
  /** The page that chooses a firm */
  firms: string
  /** What follows from the new shares of a fee */
  shared: (fee: Fee) => unknown
  /** Nobody sees what the lines bear, or can say how. */
  hidden?: () => boolean
}

/** Shares an amount among lines by what they have in a field; the last of them takes the remainder. False where none has anything there: the shares stay. */
function spread(lines: Values[], share: string, amount: number, field: string): boolean {
  const bearing = lines.filter((line) => numberOf(line[field]))
  const whole = sumOf(bearing, (line) => line[field])
  if (amount && whole <= 0) return false
  let left = amount
  for (const line of lines) {
    const part = !amount || !numberOf(line[field]) ? 0 : line === bearing.at(-1) ? left : amount * numberOf(line[field]) / whole
    line[share] = Number(fixed(part, 2))
    left = clean(left - numberOf(line[share]))
  }
  return true
}

/** What a bill costs beside its goods. The lines bear all of it. */
export class SharedFees extends Model {
  /** How each fee was spread last */
  private spreadBy: Record<string, Basis | undefined> = {}
  private rules: FeeRules

  constructor(rules: FeeRules) {
    super()
    this.rules = rules
  }

  get list() { return this.rules.list }
  get isHidden() { return this.rules.hidden?.() ?? false }
  private get held() { return this.rules.held() as Values }
  private get lines() { return this.rules.lines() as Values[] }

  totalOf({ total }: Fee) { return this.held[total] }
  basisOf({ total }: Fee): Basis { return this.spreadBy[total] ?? '按金额' }

  firmOf({ code, firm }: Fee) { return sent(this.held[code]) ? `${this.held[firm]} ${this.held[code]}` : unchosen }
  chooseFirm({ type }: Fee) { return open(this.rules.firms, { qy: true, type }) }
  clearFirm({ code, firm }: Fee) { Object.assign(this.held, { [code]: unchosen, [firm]: '' }) }

  /** Somebody is paid, or is to be. */
  get isCharged() { return this.list.some((fee) => numberOf(this.totalOf(fee)) || sent(this.held[fee.code])) }

  /** What the lines bear of a fee less than its total, or more when it is below 0 */
  unspread(fee: Fee) { return clean(numberOf(this.totalOf(fee)) - sumOf(this.lines, (line) => line[fee.share])) }

  /** Why the bill can't be saved yet; empty when the lines bear what they should */
  get problem() {
    const wrong = this.list.find(this.unspread)
    return wrong ? `本单据${wrong.names[1]}与明细${wrong.names[2]}不一致，请确认！` : ''
  }

  /** Which firm is missing to whom a fee is owed; empty when none is */
  get lacking() {
    const fee = this.list.find((one) => numberOf(this.totalOf(one)) && !sent(this.held[one.code]))
    return fee ? `${fee.names[0]}不能为空！` : ''
  }

  /** A total was typed. */
  set(fee: Fee, typed: string) {
    const amount = withoutCommas(typed)
    if (Number.isNaN(numberOf(amount))) return toast('请输入数字！')
    this.held[fee.total] = amount
    this.spread(fee, '按金额')
  }

  /** Shares a fee among the lines. */
  spread(fee: Fee, basis = this.basisOf(fee)) {
    const { lines } = this
    this.spreadBy[fee.total] = basis
    if (!lines.length) return
    if (spread(lines, fee.share, numberOf(this.totalOf(fee)), this.rules.weights[basis])) this.rules.shared(fee)
    else if (!this.isHidden) toast(`明细没有${basis.slice(1)}，请选择其他分摊方式！`)
  }
}

/** Who brought the goods, who unloaded them, and who else was paid. `held` is the page's block that the chooser fills. */
export const feeFilters = (held: object, firms = '/pages/expend/choose_wldw'): Filter[] => ([['运输编码', 'ysbm', 2], ['搬运编码', 'bybm', 3], ['其他编码', 'qtbm', 4]] as const)
  .map(([label, field, type]) => chooser(label, field, () => open(firms, { qy: true, type }), held))
