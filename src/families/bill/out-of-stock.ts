import { confirm } from '@/shell/feedback'
import type { Page } from '@/shell/page'
import { isInFront, open } from '@/shell/stack'

/** 缺货提醒 after a save: the list of what is missing opens when the user wants it, or by itself when they don't answer. */
export async function outOfStockPrompt(page: Page & { id: string | number }, content: string, type: 1 | 2) {
  const { id } = page
  const wanted = await confirm('缺货提醒', content, {}, 3000)
  // The user may have left meanwhile.
  if (wanted && isInFront(page)) return open('/pages/chstatement/out_stock_bills', { type, id })
}
