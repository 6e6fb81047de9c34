import { write } from '@/phone/store'
import { relaunch } from '@/shell/stack'
import { LeaveOnBack } from './logout'
import type { SessionRecord } from './session'

declare module '@/phone/store' {
  interface Stored {
    /** 1 makes the home tab read its configuration anew */
    skipindex: 1
  }
}

/** Opens the first page of an account without tabs. Nothing lies below it: its back key logs out. */
async function openAlone(path: string) {
  const page = await relaunch(path)
  const leaving = new LeaveOnBack()
  if (page) page.backPress = () => leaving.press()
}

/** Opens the page that fits an account. All pages of the user before close. */
export async function openHome({ kq, distributor }: SessionRecord) {
  if (kq) return openAlone('/pages/attendance/clock')
  if (distributor) return openAlone('/pages/fenxiao/fenxiao')
  await write('skipindex', 1)
  return relaunch('/pages/index/index')
}
