import { postRaw } from '@/core/request'
import type { Query } from '@/shell/page'
import { FirstRun } from './first-run'

/** What a new user sees first: the slides that the server publishes */
export default class Guide extends FirstRun {
  imageList: { url: string }[] = []
  /** The slide on the screen */
  cur = 0

  get isLast() { return this.cur === this.imageList.length - 1 }

  async load(query: Query) {
    super.load(query)
    const reply = await postRaw('guide_list')
    if (reply.ok) this.imageList = reply.data ?? []
  }

  guideAction(slide: number) { this.cur = slide }
}
