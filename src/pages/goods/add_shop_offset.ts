import type { UsePlace } from '@/shared/endpoints/catalogue'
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
    if (!reply.ok) return
    this.list1 = reply.data
    if (!this.checked.size) this.tickHeld()
  }

  /** Begins with what the line holds already: it knows names alone, so a part is sought in the room before it first. */
  private tickHeld() {
    let room: UsePlace | undefined
    for (const name of String(this.below?.shopinfo?.sywz ?? '').split(',')) {
      const isNamed = (place: UsePlace) => place.name === name
      const own = this.list1.find(isNamed)
      if (own) this.toggle(room = own)
      else {
        const within = [room, ...this.list1].find((one) => one?.children?.some(isNamed))
        if (within) this.toggle(within.children!.find(isNamed)!, within)
      }
    }
  }

  toggle(place: UsePlace, within?: UsePlace) {
    this.checked.toggle(within ? `${within.name}/${place.name}` : place.name, place.name)
  }

  has(place: UsePlace, within?: UsePlace) { return this.checked.has(within ? `${within.name}/${place.name}` : place.name) }

  /** What the line will say: a room is named only if it is ticked itself. */
  get names() { return this.checked.chosen.join(',') }

  confirm() {
    writeInto(this.below, { shopinfo: { sywz: this.names } })
    back()
  }
}
