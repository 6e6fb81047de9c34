import { postRaw } from '@/core/request'
import { session } from '@/core/session'
import { read } from '@/phone/store'
import { Page } from '@/shell/page'
import { isInFront, open, relaunch, replace, switchTab } from '@/shell/stack'

declare module '@/phone/store' {
  interface Stored {
    /** The code of the first-run guide that this phone has shown */
    APP_GUID_CODE: number | string
  }
}

/** The first page: sends the user to a new guide, to their work or to the login. */
export default class Judge extends Page {
  async load() {
    const reply = await postRaw('guide_ischeckguide')
    const shown = read('APP_GUID_CODE') || 0
    if (reply.ok && Number(reply.data) !== Number(shown)) return relaunch('/pages/guide/guide', { APP_GUID_CODE: reply.data })
    // The renewal of the old session may have ended at the login page meanwhile.
    if (!isInFront(this)) return
    const record = session()
    if (!record) return replace('/pages/login/login')
    return record.distributor ? open('/pages/fenxiao/fenxiao') : switchTab('/pages/index/index')
  }
}
