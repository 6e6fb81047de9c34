/*
 * Lets the user pick one post; the opener's `type` selects the role that is looked up for it.
 */
import type { Post } from '@/shared/endpoints/people'
import { Chooser } from '@/families/chooser/chooser'
import { choosePost } from '@/families/choosers/organisation'

/** 选择岗位, of the department `rzbmId` or of all */
export default class ChoosePost extends Chooser<Post> {
  endpoint = 'headship_list' as const
  name = '选择岗位'
  hint = '搜索岗位名称'

  /**
   * A missing `rzbmId` is sent as 0, which asks for all departments.
   */
  body() { return { ...super.body(), rzbmId: this.given.rzbmId ?? 0 } }

  idOf(row: Post) { return row.headshipId }
  card(row: Post) { return { title: row.headshipName } }
  get role() { return choosePost.roleOf(this.given.type ?? '') }
}
