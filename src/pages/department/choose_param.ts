/*
 * Ticks values of one option list; the role found by `type` decides the title, the list that is
 * asked for and the fields that are filled.
 */
import type { ParameterRow } from '@/shared/endpoints/organisation'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import { chooseParameters } from '@/families/choosers/organisation'

/** Several values of one of the company's option lists */
export default class ChooseParameters extends JoinedChooser<ParameterRow> {
  endpoint = 'params_list' as const
  hint = '搜索名称'
  unit = '个'
  required = '请选择至少一个！'

  get role() { return chooseParameters.roleOf(this.given.type) }
  get name() { return this.role?.title ?? '选择渠道' }
  body() { return { ...super.body(), typeName: this.role?.list ?? '' } }

  /**
   * The text doubles as id, so rows with equal `mc` can't be told apart.
   */
  idOf(row: ParameterRow) { return row.mc }
  card(row: ParameterRow) { return { title: row.mc } }
}
