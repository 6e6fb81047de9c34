import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { loaded, logInAs, startBackend } from '../../../server/testing'
import { PeriodFilter } from './filters'
import { Report } from './report'
import ReportHead from './ReportHead.vue'
import ReportView from './ReportView.vue'

class DueOrders extends Report<{ khmc: string, kdrq: string }> {
  endpoint = 'order_arrears' as const
  name = '订单'
  order = 'dhje desc'
  turnsBy = 'kdrq'
  back = vi.fn()

  day({ kdrq }: { kdrq: string }) { return String(kdrq) }
  card({ khmc }: { khmc: string }) { return { title: khmc } }
}

test('a tap on any day turns the order of the rows, and the page may have a back arrow of its own', async () => {
  startBackend()
  await logInAs('admin')
  const page = new DueOrders()
  await page.reload()
  document.body.innerHTML = '<main></main>'
  createApp(ReportView, { page } as never).mount('main')
  const sent = [page.asked.order]
  for (let tap = 0; tap < 2; tap++) {
    const day = await vi.waitUntil(() => document.querySelectorAll<HTMLElement>('.day h2')[1])
    day.click()
    await loaded(page)
    sent.push(page.asked.order, page.ordername)
  }
  expect(sent).toEqual(['dhje desc', 'kdrq  asc', '升序', 'kdrq  desc', '降序'])
  document.querySelector<HTMLElement>('[aria-label=返回]')!.click()
  expect(page.back).toHaveBeenCalledOnce()
})

test('the filters of a report open also where there is neither a search nor a tab', () => {
  const page = new DueOrders()
  Object.assign(page, { hint: '', filters: [new PeriodFilter()] })
  document.body.innerHTML = '<main></main>'
  createApp(ReportHead, { page } as never).mount('main')
  expect(document.querySelector('.filter-bar')?.textContent).toContain('更多')
})
