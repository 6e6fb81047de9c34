/*
 * Breaks first the session and then the network under a list, and checks that it fills again: the
 * first time without the user, the second after a tap on the reload button.
 */
import { expect, test } from 'vitest'
import { logIn } from '../scripts/visit.ts'
import { useApp } from './app.ts'

const app = useApp()

test('a lost session renews itself unseen, and a lost connection can be waited out', async () => {
  const page = await app.newPhone()
  await logIn(page, app.url, 'admin')
  const renewals: string[] = []
  // Listens only after `logIn`, so the one login counted below is the renewal.
  page.on('request', (request) => request.url().endsWith('/login') && renewals.push(request.url()))
  // With `times: 1` only the first request is refused; its repetition reaches the server.
  await page.route('**/receivables_list/*', (route) => route.fulfill({ json: { code: -1, data: '登录已失效，请重新登录！' } }), { times: 1 })
  await page.goto(`${app.url}/#/pages/receivables/receivables_list`)
  await page.locator('.row-card').nth(9).waitFor()
  expect(renewals).toHaveLength(1)

  await page.context().setOffline(true)
  await page.getByPlaceholder('搜索').fill('SK')
  await page.keyboard.press('Enter')
  await page.getByText('请求失败！').waitFor()
  await page.context().setOffline(false)
  await page.getByRole('button', { name: '重新加载' }).click()
  await page.locator('.row-card').first().waitFor()
})
