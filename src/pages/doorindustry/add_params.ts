/*
 * Offers the values of one door option list in pages of 20; the role found for the given `type`
 * supplies both the title and the list to request.
 */
import type { ParameterRow } from '@/shared/endpoints/organisation'
import { Chooser } from '@/families/chooser/chooser'
import { chooseDoorParameter } from '@/families/choosers/organisation'

/** A value of one of the option lists for doors */
export default class ChooseDoorParameter extends Chooser<ParameterRow> {
  endpoint = 'params_list' as const
  hint = '搜索名称'
  list = this.paged(20)

  get role() { return chooseDoorParameter.roleOf(this.given.type) }
  get name() { return this.role?.title ?? '' }
  body() { return { ...super.body(), typeName: this.role?.list ?? '' } }

  /**
   * The name itself serves as the id.
   */
  idOf({ mc }: ParameterRow) { return mc }
  card({ mc }: ParameterRow) { return { title: mc } }
}
