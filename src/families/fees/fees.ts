import { chooser } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import { sent, unchosen } from '@/shared/input'
import { clean, inCents, inShares, numberOf, sumOf } from '@/shared/numbers'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { chooseCounterpart } from '../choosers/counterparts'
import type { Values } from '../editor/editor'

type Payee = '运输' | '搬运' | '其他'

/** 费用 of a bill: who is paid for it, what it comes to, and the share that each line bears */
export interface Fee {
  /** The fields of the firm's code and name, and what it is chosen for */
  code: string
  firm: string
  role: Payee
  total: string
  share: string
  /** What the firm, the total and the shares are called */
  names: [firm: string, total: string, shares: string]
}

/** 分摊方式 */
export const bases = ['按金额', '按重量', '按数量'] as const
export type Basis = (typeof bases)[number]

interface FeeRules {
  list: Fee[]
  /** The block of the bill that holds the firms and the totals */
  held: () => object
  lines: () => object[]
  /** The fields by which the lines bear a fee */
  weights: Record<Basis, string>
  /** Chooses a firm */
  firms: (role: Payee, query: object) => unknown
  /** What follows from the new shares of a fee */
  shared: (fee: Fee) => unknown
  /** Nobody sees what the lines bear, or can say how. */
  hidden?: () => boolean
}

/** Shares an amount among lines by what they have in a field. False where none has anything there: the shares stay. */
function spread(lines: Values[], share: string, amount: number, field: string): boolean {
  const weights = lines.map((line) => numberOf(line[field]))
  if (amount && sumOf(weights, (weight) => weight) <= 0) return false
  for (const [index, part] of inShares(amount, weights).entries()) lines[index][share] = part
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
  chooseFirm({ role }: Fee) { return this.rules.firms(role, { qy: true }) }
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
    const amount = inCents(typed)
    if (Number.isNaN(numberOf(amount))) return toast('请输入数字！')
    this.held[fee.total] = amount
    this.spread(fee, '按金额')
  }

  /** Shares a fee among the lines. */
  spread(fee: Fee, basis = this.basisOf(fee)) {
    const { lines, rules: { weights } } = this
    this.spreadBy[fee.total] = basis
    if (!lines.length) return
    const spreadBy = (field: string) => spread(lines, fee.share, numberOf(this.totalOf(fee)), field)
    // The amounts may be hidden from the page as well.
    if (spreadBy(weights[basis]) || (this.isHidden && spreadBy(weights.按数量))) this.rules.shared(fee)
    else if (!this.isHidden) toast(`明细没有${basis.slice(1)}，请选择其他分摊方式！`)
  }
}

const codes = { 运输: 'ysbm', 搬运: 'bybm', 其他: 'qtbm' }

/** Who brought the goods, who unloaded them, and who else was paid. `held` is the page's block that the chooser fills. */
export const feeFilters = (held: object, firms: FeeRules['firms'] = chooseCounterpart): Filter[] => (['运输', '搬运', '其他'] as const)
  .map((role) => chooser(`${role}编码`, codes[role], () => firms(role, { qy: true }), held))
