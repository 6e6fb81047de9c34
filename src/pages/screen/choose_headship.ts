import type { Post } from '@/shared/endpoints/people'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import { choosePosts } from '@/families/choosers/organisation'

/** 选择岗位: several */
export default class ChoosePosts extends JoinedChooser<Post> {
  endpoint = 'headship_list' as const
  name = '选择岗位'
  hint = '搜索名称'
  unit = '个岗位'
  required = '请选择岗位！'

  get role() { return choosePosts.roleOf(this.given.type) }

  // An id that the opener holds is a text.
  idOf(row: Post) { return String(row.headshipId) }
  card(row: Post) { return { title: row.headshipName } }
}
