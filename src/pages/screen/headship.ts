import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'

export interface Post {
  headshipId: number
  headshipName: string
}

/** 选择岗位, of the department `rzbmId` or of all */
export default class ChoosePost extends Chooser<Post> {
  endpoint = 'headship_list' as const
  name = '选择岗位'
  hint = '搜索岗位名称'

  body() { return { ...super.body(), rzbmId: this.given.rzbmId ?? 0 } }

  idOf(row: Post) { return row.headshipId }
  card(row: Post) { return { title: row.headshipName } }

  write({ headshipName }: Post): Written {
    switch (this.given.type) {
      case '1': return { zw_id: true, zw_text: headshipName }
      case '2': return { order: { drzw: headshipName } }
      default: return {}
    }
  }
}
