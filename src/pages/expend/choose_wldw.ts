import { chooseCounterpart } from '@/families/choosers/counterparts'
import { CounterpartChooser } from '@/families/record/counterpart-chooser'

/** 选择往来单位 for a bill or a row of it */
export default class ChooseCounterpart extends CounterpartChooser {
  get role() { return chooseCounterpart.roleOf(this.given.type) }
}
