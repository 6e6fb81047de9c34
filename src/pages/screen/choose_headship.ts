import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import type { Post } from './headship'

/** 选择岗位: several, in the order of ticking */
export default class ChoosePosts extends Chooser<Post> {
  endpoint = 'headship_list' as const
  name = '选择岗位'
  counted = false
  hint = '搜索名称'
  multiple = true
  selectsAll = true
  unit = '个岗位'
  required = '请选择岗位！'

  idOf(row: Post) { return row.headshipId }
  card(row: Post) { return { title: row.headshipName } }

  writeAll(posts: Post[]): Written {
    const order = { zxgw: posts.map(({ headshipName }) => headshipName).join(','), zxgwId: posts.map(({ headshipId }) => headshipId).join(',') }
    return { isscreen: undefined, ...this.given.type === '2' && { order } }
  }
}
