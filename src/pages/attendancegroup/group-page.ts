import { newGroup } from '@/shared/attendance-group'
import { Page } from '@/shell/page'
import { back } from '@/shell/stack'

/** Changes a part of the group that the page below holds. */
export abstract class GroupPage extends Page {
  group = newGroup()

  load(): unknown {
    // Opened by its address alone, there is no group to change.
    if (!this.below?.group) return back()
    this.group = this.below.group
    return
  }

  /** Changes the group and goes back. A second tap, while the page slides away, changes nothing more. */
  protected finish(change: () => unknown) {
    if (!this.below) return
    change()
    back()
  }
}
