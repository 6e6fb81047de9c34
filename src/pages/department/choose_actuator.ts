/*
 * Picks one organisation from a list; the `type` of the address selects the role in
 * `chooseBranch`, and with it the fields to fill.
 */
import type { Branch } from '@/shared/endpoints/organisation'
import { Chooser } from '@/families/chooser/chooser'
import { chooseBranch } from '@/families/choosers/organisation'

/** 选择机构: the company or one of its branches */
export default class ChooseBranch extends Chooser<Branch> {
  endpoint = 'organization_actuatorlist' as const
  list = this.whole()
  counted = false
  hint = '搜索机构名称'

  get role() { return chooseBranch.roleOf(this.given.type) }
  /**
   * Types are compared as text, as they stand in an address.
   */
  get name() { return ['2', '3', '4'].includes(this.type) ? '选择机构' : '选择执行机构' }

  idOf(row: Branch) { return row.id }
  card(row: Branch) { return { title: row.name } }
}
