import type { Page } from 'playwright-core'

/** A common phone. */
export const phone = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, hasTouch: true, isMobile: true, locale: 'zh-CN' }

/** Logs a user of the sample company in, as they would do it; ends the session that another device still holds. */
export async function logIn(page: Page, url: string, user: string, password = process.env.SAMPLE_PASSWORD ?? '123456') {
  await page.goto(`${url}/#/pages/login/login`)
  await page.getByLabel('企业账号').fill('10001')
  await page.getByLabel('个人账号').fill(user)
  await page.getByLabel('登录密码').fill(password)
  await page.getByLabel('我已阅读并同意').check()
  await page.getByRole('button', { name: '登录', exact: true }).click()
  const inUse = page.getByRole('alertdialog').getByRole('button', { name: '确定' })
  // One wait for either: a second one, left over, would go on searching the page and slow down what is measured there.
  await page.waitForFunction(() => !window.location.hash.includes('/login/') || document.querySelector('[role=alertdialog]'))
  if (await inUse.isVisible()) await inUse.click()
  await page.waitForURL((address) => !address.hash.includes('/login/'))
}
