import { quit } from '@/phone/app'
import { write } from '@/phone/store'
import { Page, type Query } from '@/shell/page'
import { replace } from '@/shell/stack'

/** A page before the first login. Leaving it by its buttons marks the guide as seen. */
export abstract class FirstRun extends Page {
  /** The code of the guide that the server wants to be seen */
  APP_GUID_CODE: number | string = 0

  load(query: Query): unknown {
    this.APP_GUID_CODE = query.APP_GUID_CODE ?? 0
    return
  }

  async login() {
    await write('APP_GUID_CODE', this.APP_GUID_CODE)
    await replace('/pages/login/login')
  }

  quit() { return quit() }

  backPress() {
    this.quit()
    return true
  }
}
