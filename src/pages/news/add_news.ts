/*
 * Edits an announcement and moves it between unpublished and published. fbzt holds that state, and
 * the offered actions and commenting follow from it. Publishing saves first and then reads the
 * record again, while withdrawing takes over only the state and the thread.
 */
import type { Announcement } from '@/shared/endpoints/office'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { officeKinds } from '@/shared/office-kinds'
import { change, Wish } from '@/core/request'
import type { EditorAction, Values } from '@/families/editor/editor'
import { newAudience, OfficeEditor } from '@/families/office/office-editor'
import { toast } from '@/shell/feedback'

/** 新增、编辑公告 */
export default class AddNews extends OfficeEditor {
  kind = officeKinds.news
  teaminfo = blockOf<Announcement>()({ announcementId: '', fbzt: '未发布', gglb: unchosen, ggzt: '', ggzw: '', bz: '', ...newAudience() })

  /**
   * A new announcement starts as 未发布; any other state counts as published.
   */
  get isPublished() { return this.teaminfo.fbzt !== '未发布' }
  /** Those to whom it was published say what they think of it. */
  get mayComment() { return super.mayComment && this.isPublished && this.isAddressed }
  get isCommenting() { return this.mayComment }

  /** Publishes what is on the screen: that is saved first. */
  publish() {
    if (this.stage !== 'open' || !this.check()) return
    return this.act(async () => {
      const saved = await this.send(this.body())
      if (!saved.ok) return toast(saved.error)
      const id = this.adopt(saved.data as Values)
      // Noted before the publishing, because a refusal there doesn't undo the save.
      this.savedBody = JSON.stringify(this.body())
      const reply = await change('news_postsubmit', { ids: id }, new Wish())
      toast(reply.ok ? '发布成功！' : reply.error)
      // Runs after a refusal too, so the page ends up with the state the server has.
      await this.initialize(id)
    })
  }

  /** What was corrected in the meantime can be saved from now on: it stays. */
  withdraw() {
    return this.act(async () => {
      const reply = await change('news_cancelsubmit', { ids: this.id }, new Wish())
      toast(reply.ok ? '公告已撤回！' : reply.error)
      // Only fbzt is taken from the record; the typed fields are left alone.
      await this.follow(({ fbzt }, data) => {
        this.teaminfo.fbzt = String(fbzt)
        this.thread.fill(data)
      })
    })
  }

  get actions(): EditorAction[] {
    if (this.isClosed) return []
    if (this.isPublished) return this.may('create:cancel') ? [{ label: '撤回', run: this.withdraw, apart: true }] : []
    // Publishing is the main action here, so the saving ones give that place up.
    return [...this.saving.map((save) => ({ ...save, main: false })), ...this.may('create:post') ? [{ label: '发布', run: this.publish, main: true }] : []]
  }
}
