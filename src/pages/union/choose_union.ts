/*
 * Picks members of the alliance for the page below. The `type` in the address selects a role,
 * which decides whether several members or one may be taken. What that page already holds is read
 * by `held`, and `writeAll` hands a choice of several back in the same form.
 */
import type { AllianceMemberRow } from '@/shared/endpoints/customer-balances'
import { Chooser } from '@/families/chooser/chooser'
import { chooseAlly } from '@/families/choosers/counterparts'
import type { Query } from '@/shell/page'

/** 选择成员: those with whom customers are shared, or the one by whom a list is narrowed */
export default class ChooseUnion extends Chooser<AllianceMemberRow> {
  endpoint = 'union_member' as const
  name = '选择成员'
  counted = false
  hint = '搜索联盟成员'
  unit = '个成员'

  get role() { return chooseAlly.roleOf(this.given.type) }

  load(query: Query) {
    // Settled before the base class loads; a type without a role means one member.
    this.multiple = Boolean(chooseAlly.roleOf(query.type)?.several)
    super.load(query)
  }

  protected get held() {
    // Names pair with ids by position, so both must keep the same order. A page without `param`
    // holds nobody.
    const { ids, sqcy }: { ids: number[], sqcy: string } = this.below?.param ?? { ids: [], sqcy: '' }
    const names = sqcy.split(',')
    return ids.map((member_id, index) => ({ member_id, cymc: names[index] ?? '' }))
  }

  body() { return { ...super.body(), type: this.type } }
  idOf({ member_id }: AllianceMemberRow) { return member_id }
  card({ cymc }: AllianceMemberRow) { return { title: cymc } }

  writeAll(members: AllianceMemberRow[]) {
    return { param: { ids: members.map(({ member_id }) => member_id), sqcy: members.map(({ cymc }) => cymc).join(',') } }
  }
}
