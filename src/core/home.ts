import { write } from '@/phone/store'
import { relaunch } from '@/shell/stack'
import type { SessionRecord } from '@/shared/session-record'

declare module '@/phone/store' {
  interface Stored {
    /** 1 makes the home tab read its configuration anew */
    skipindex: 1
  }
}

/** Opens the page that fits an account. All pages of the user before close. */
export async function openHome({ kq, distributor }: SessionRecord) {
  if (kq) return relaunch('/pages/attendance/clock')
  if (distributor) return relaunch('/pages/fenxiao/fenxiao')
  await write('skipindex', 1)
  return relaunch('/pages/index/index')
}
