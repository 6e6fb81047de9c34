/*
 * Puts the chosen menu entries in order and saves them, along with the ids of saved records to
 * delete. Both are taken from the page directly below on each show, so it has to be opened from
 * the page where the entries are chosen.
 */
import type { MenuEntry } from '@/core/menu-tree'
import { change } from '@/core/request'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { returnHome } from './return-home'

/** 常用功能排序: puts the chosen entries in order and saves them. */
export default class SortCommon extends Page {
  title = '常用功能排序'

  sortList: MenuEntry[] = []
  delid: number[] = []

  show() {
    // A copy, because move() changes the list in place and would otherwise reorder the choice of
    // the page below.
    this.sortList = [...this.below?.setdatainfo ?? []]
    this.delid = this.below?.delid ?? []
  }

  move(from: number, to: number) {
    // The entry is taken out first, so the target counts in the shortened list: move(2, 0) turns
    // a, b, c into c, a, b.
    this.sortList.splice(to, 0, ...this.sortList.splice(from, 1))
  }

  save() {
    return this.act(async () => {
      // The ids change places: the entry's own id travels as permissionId, and id is that of the
      // saved record, undefined for an entry chosen for the first time.
      const dets = this.sortList.map(({ id, name, icon, describe, customId }, index) => ({
        name, icon, describe, select: true, customId, rowno: index + 1, mName: name, permissionId: id, id: customId,
      }))
      const reply = await change('custom_common_save', { slaves: { dets, deleteIds: this.delid } })
      if (!reply.ok) return toast(reply.error)
      toast('保存成功!')
      return returnHome()
    })
  }
}
