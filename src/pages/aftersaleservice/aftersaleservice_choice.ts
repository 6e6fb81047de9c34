import { parties } from '@/families/choosers/counterparts'
import { CounterpartChooser, type Counterpart } from '@/families/record/counterpart-chooser'

/** 选择介绍人, 设计师, 项目经理 or 安装师傅 (`datatype` 1 to 4): for a filter (`type` 1) or a bill (2) */
export default class ChooseParty extends CounterpartChooser {
  private get party() { return parties[Number(this.given.datatype ?? 1) - 1] }

  protected get wanted() { return this.party?.[2] ?? '' }
  get name() { return `选择${this.party?.[0] ?? ''}` }

  /** A bill takes those who are still there; a filter also finds the others, whom older bills name. */
  body(): Record<string, unknown> { return { ...super.body(), qy: this.type === '2' || this.given.qy === 'true' || undefined } }

  write(row: Counterpart) {
    if (!this.party) return {}
    const [, field] = this.party
    const { code, name } = this.partyOf(row)
    const chosen = { [field]: name, [`${field}bm`]: code }
    return this.type === '2' ? { client: chosen } : chosen
  }
}
