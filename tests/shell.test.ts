import { expect, test } from 'vitest'
import { logIn } from '../scripts/visit.ts'
import { useApp } from './app.ts'

const app = useApp()

test('the app opens at the login, and the browser goes back as the app does', async () => {
  const page = await app.newPhone()
  await page.goto(app.url)
  await page.getByRole('button', { name: '跳过' }).click()
  await page.waitForURL('**/#/pages/login/login')
  await logIn(page, app.url, 'admin')
  await page.waitForURL('**/#/pages/index/index')
  await page.evaluate(() => window.location.hash = '/pages/not/built?name=%E4%B8%80')
  await page.getByText('新功能即将上线').waitFor()
  await page.goBack()
  await page.waitForURL('**/#/pages/index/index')
  await page.reload()
  await page.getByRole('button', { name: '协作' }).waitFor()
  expect(await page.locator('nav.tabs button').allInnerTexts()).toEqual(['首页', '消息', '协作', '我的'])
})
