import { isEmpty } from '@/shared/field-maps'
import type { SettlementRow } from '@/shared/money'
import { formatNum, numberOf, rounded, sumOf, withoutCommas } from '@/shared/numbers'
import { post } from '@/core/request'
import { toast } from '@/shell/feedback'
import type { Keeper } from '@/core/edited-rows'
import { Model } from '@/shell/model'

/** 结算信息: spreads the money of a bill over the company's accounts. */
export class SettlementAccounts extends Model implements Keeper {
  /** The accounts that are offered: those of the bill first, with what is typed */
  list: SettlementRow[] = []
  /** The rows as the server has them */
  existlist: SettlementRow[] = []
  /** What goes out with the next save; nothing until something was typed */
  saveinfo: SettlementRow[] = []
  delinfo: number[] = []
  /** 结算 in words: each account with its amount */
  jszh = ''
  /** 本次结算 */
  total = 0
  /** More accounts may exist. */
  isdata = true
  private offset = 0
  private isShown = false
  private limit = 5
  private taken: () => void
  private refunds: boolean

  /** `taken` is told when other amounts were typed. Only where the bill also `refunds` money is it asked to go back. */
  constructor(taken = () => {}, refunds = false) {
    super()
    this.taken = taken
    this.refunds = refunds
  }

  get shown() { return this.isShown }
  /** However the panel is closed, what was typed counts; it stays open on an amount that is no number, or that is missing. */
  set shown(shown: boolean) {
    if (!shown && this.isTyped && !this.accountsave()) return
    this.isShown = shown
  }

  /** Why what is typed can't be taken as it is */
  private get problem(): string {
    if (this.list.some(({ jsje, sxf }) => Number.isNaN(numberOf(jsje)) || Number.isNaN(numberOf(sxf)))) return '请输入数字！'
    const feeAlone = this.list.find(({ jsje, sxf }) => isEmpty(jsje) && numberOf(sxf))
    return feeAlone ? `请填写${feeAlone.zhmc}的结算金额，或清除手续费！` : ''
  }

  /** Whether the offered rows say anything else than what the bill holds */
  private get isTyped() {
    const said = (rows: SettlementRow[]) => JSON.stringify(rows.filter(({ jsje }) => !isEmpty(jsje)).map(({ zhbh, jsje, sxf }) => [zhbh, String(jsje), String(sxf ?? '')]))
    return Boolean(this.problem) || said(this.list) !== said(this.saveinfo.length || this.delinfo.length ? this.saveinfo : this.existlist)
  }

  /** 本次结算 as it is being typed */
  get typed() { return rounded(sumOf(this.list, ({ jsje }) => withoutCommas(jsje)), 2) }

  /** Whether an amount can be asked for: what an advance has covered already isn't. */
  asks(due: unknown) { return numberOf(due) >= 0 || this.refunds }

  /** What is still to be settled of an amount; 0 once that, or more, is typed */
  openOf(due: unknown): number {
    const open = rounded(numberOf(due) - this.typed, 2)
    return this.asks(due) && open * numberOf(due) > 0 ? open : 0
  }

  /** Takes the rows of a loaded bill; the accounts are offered anew. */
  fill(rows: SettlementRow[] = []) {
    this.existlist = rows
    this.list = rows.map((row) => ({ ...row }))
    this.saveinfo = []
    this.delinfo = []
    this.offset = 0
    this.isdata = true
    this.summarise(rows)
  }

  /** What was settled otherwise stays so, unless somebody else has done that too. */
  keepTyped(): () => void {
    const [{ list, saveinfo, delinfo }, before] = [this, JSON.stringify(this.existlist)]
    return () => {
      if (!(saveinfo.length || delinfo.length) || JSON.stringify(this.existlist) !== before) return
      Object.assign(this, { list, saveinfo, delinfo })
      this.summarise(saveinfo)
    }
  }

  private summarise(rows: SettlementRow[]) {
    this.jszh = rows.map(({ zhmc, jsje }) => `${zhmc}:${formatNum(jsje)};`).join('')
    this.total = rounded(sumOf(rows, ({ jsje }) => withoutCommas(jsje)), 2)
  }

  bcysbtn() {
    this.shown = true
    if (!this.offset) return this.moreaccount()
  }

  /** 更多结算方式 */
  async moreaccount() {
    const page = this.offset++
    const reply = await post('closeanaccount_list', { offset: page * this.limit, limit: this.limit })
    if (!reply.ok) {
      this.offset = page
      return
    }
    this.isdata = reply.data.length > 0
    const known = new Set(this.list.map(({ zhbh }) => zhbh))
    for (const { zhbm, zhmc } of reply.data) if (!known.has(zhbm)) this.list.push({ zhbh: zhbm, zhmc, jsje: '', sxf: '' })
  }

  /** Takes what is typed, unless an amount is no number or a fee has none. Without anything new the bill stays as it is. */
  accountsave(): boolean {
    for (const row of this.list) Object.assign(row, { jsje: withoutCommas(row.jsje), sxf: withoutCommas(row.sxf) })
    if (this.problem) {
      toast(this.problem)
      return false
    }
    if (!this.isTyped) {
      this.isShown = false
      return true
    }
    this.saveinfo = this.list.filter(({ jsje }) => !isEmpty(jsje)).map((row, index) => ({ ...row, rowno: index + 1 }))
    const kept = new Set(this.saveinfo.map(({ zhbh }) => zhbh))
    this.delinfo = this.existlist.filter(({ zhbh }) => !kept.has(zhbh)).map(({ settDetid }) => settDetid!)
    this.summarise(this.saveinfo)
    this.isShown = false
    this.taken()
    return true
  }
}
