import type { Written } from '@/core/write-back'
import { CounterpartChooser, type Counterpart } from '@/families/record/counterpart-chooser'
import { asCounterpart } from '@/families/record/counterparts'

/** 选择往来单位 for a bill or a row of it */
export default class ChooseCounterpart extends CounterpartChooser {
  write(row: Counterpart): Written {
    const { code, name } = this.partyOf(row)
    // Which field of the opener is meant
    const { type = '0' } = this.given
    switch (type) {
      case '0': return { share: { wlbm: code, wlmc: name } }
      case '2': case '3': case '4': return asCounterpart(type, code, name)
      case '5': return { order: { dwbm: code, jgdw: name } }
      default: return {}
    }
  }
}
