import { openHome } from '@/core/home'
import { anewlogin, postRaw } from '@/core/request'
import { session, toLogin } from '@/core/session'
import { read } from '@/phone/store'
import { Page } from '@/shell/page'
import { isInFront, relaunch } from '@/shell/stack'

declare module '@/phone/store' {
  interface Stored {
    /** The code of the first-run guide that this phone has shown */
    APP_GUID_CODE: number | string
  }
}

/** The first page: sends the user to a new guide, to their work or to the login. */
export default class Judge extends Page {
  /** Also when a page above it, such as that of a tapped notification, has closed: there is nothing to see here. */
  async show() {
    const reply = await postRaw('guide_ischeckguide')
    const shown = read('APP_GUID_CODE') || 0
    if (reply.ok && String(reply.data || 0) !== String(shown)) return relaunch('/pages/guide/guide', { APP_GUID_CODE: reply.data })
    const record = session() ?? (await anewlogin() ? session() : undefined)
    if (!record) return toLogin()
    // The renewal of the old session may have ended at the login page meanwhile.
    if (!isInFront(this)) return
    return openHome(record)
  }
}
