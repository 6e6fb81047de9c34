/*
 * Runs report pages against a test backend or with a broken connection, and reads the result from
 * the drawn page or from the page object. `DueOrders` is the small report that the first two tests
 * draw.
 */
import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { loaded, logInAs, startBackend } from '../../../server/testing'
import { untold } from '@/components/figure'
import { scripts } from '@/shell/all-pages'
import { DetailReport } from './drill-down'
import { PeriodFilter } from './filters'
import { Report } from './report'
import ReportHead from './ReportHead.vue'
import ReportView from './ReportView.vue'

class DueOrders extends Report<{ khmc: string, kdrq: string }> {
  endpoint = 'order_arrears' as const
  name = '订单'
  order = 'dhje desc'
  /**
   * Differs from the field in `order`, so the test can tell which of the two a turned order goes
   * by.
   */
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
    // Looked up anew in each round, as the reload may have drawn other headings. The second one
    // shows that not just the first day can be tapped.
    const day = await vi.waitUntil(() => document.querySelectorAll<HTMLElement>('.day h2')[1])
    day.click()
    await loaded(page)
    sent.push(page.asked.order, page.ordername)
  }
  // `dhje desc` counts as 降序, so the first tap asks for `asc` and the second for `desc`.
  expect(sent).toEqual(['dhje desc', 'kdrq  asc', '升序', 'kdrq  desc', '降序'])
  document.querySelector<HTMLElement>('[aria-label=返回]')!.click()
  expect(page.back).toHaveBeenCalledOnce()
})

test('the filters of a report open also where there is neither a search nor a tab', () => {
  const page = new DueOrders()
  // The empty `hint` stands for a report without a search.
  Object.assign(page, { hint: '', filters: [new PeriodFilter()] })
  document.body.innerHTML = '<main></main>'
  createApp(ReportHead, { page } as never).mount('main')
  expect(document.querySelector('.filter-bar')?.textContent).toContain('更多')
})

test('no report tells a sum before it has an answer, nor without one', async () => {
  startBackend()
  await logInAs('admin')
  // Replaced after the login, which still needs an answer.
  globalThis.fetch = async () => { throw new TypeError('connection lost') }
  const told: [page: string, value: unknown][] = []
  for (const [file, load] of Object.entries(scripts).filter(([file]) => file.includes('statement/'))) {
    const { default: ReportPage } = await load()
    // What explains a figure shows that figure.
    if (!(ReportPage?.prototype instanceof Report) || ReportPage.prototype instanceof DetailReport) continue
    const page = new ReportPage() as Report
    // `sums` is a getter: this keeps the figures from before the reload, and the next read gives
    // those after it.
    const { sums } = page
    await page.reload()
    told.push(...[...sums, ...page.sums].map(({ value }): [string, unknown] => [file, value]))
  }
  // The count keeps the test from passing when no report was found.
  expect([told.filter(([, value]) => value !== untold), told.length > 50]).toEqual([[], true])
})
