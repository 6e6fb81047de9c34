import { copyText, dial } from '@/phone/outside'
import { choose, toast } from '@/shell/feedback'

/** Lets the user call a number, or take it along. */
export async function callOrCopy(number: string) {
  const choice = await choose(['拨打电话', '复制号码'], number)
  if (choice === 0) return dial(number)
  if (choice === 1) toast(await copyText(number) ? '复制成功' : '复制失败')
}
