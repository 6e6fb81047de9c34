import { write } from '@/phone/store'
import { switchTab } from '@/shell/stack'

/** Closes all pages above the home tab, which then asks the server anew what it shows. */
export async function returnHome() {
  await write('skipindex', 1)
  return switchTab('/pages/index/index')
}
