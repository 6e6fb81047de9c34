import type { UsePlace } from '@/core/endpoints/catalogue'
import { post } from '@/core/request'
import { Selection } from '@/core/selection'
import { writeInto } from '@/core/write-back'
import { Page } from '@/shell/page'
import { back } from '@/shell/stack'

/** 使用位置: the rooms and their parts in which goods will be used */
export default class ChooseUsePlaces extends Page {
  title = '选择使用位置'
  list1: UsePlace[] = []
  /** What is ticked, by its path: rooms have parts of equal names. */
  checked = new Selection<string>()
  loading = false
  failure = ''

  async show() {
    this.loading = true
    const reply = await post('place_list')
    this.loading = false
    this.failure = reply.ok ? '' : reply.error || '加载失败'
    if (reply.ok) this.list1 = reply.data
  }

  toggle(place: UsePlace, within?: UsePlace) {
    this.checked.toggle(within ? `${within.name}/${place.name}` : place.name, place.name)
  }

  has(place: UsePlace, within?: UsePlace) { return this.checked.has(within ? `${within.name}/${place.name}` : place.name) }

  confirm() {
    writeInto(this.below, { shopinfo: { sywz: this.checked.chosen.join(',') } })
    back()
  }
}
