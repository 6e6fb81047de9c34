import { chooseTripParty } from '@/families/choosers/counterparts'
import { CounterpartChooser, withoutCustomers } from '@/families/record/counterpart-chooser'

/** 选择往来单位 for a delivery trip */
export default class ChooseTripParty extends CounterpartChooser {
  kinds = withoutCustomers

  /** Drivers are the company's own people; freight is paid to firms. */
  protected get wanted() { return this.type === '1' ? '员工' : '' }

  get role() { return chooseTripParty.roleOf(this.given.type) }
}
