/*
 * Checks how the app behaves as a whole on a phone: going back and reloading, taps that land where
 * a page has just changed, and pictures over the full width. Several tests tap bare screen
 * coordinates, because a locator would wait for its own button and never hit what lies beneath.
 * Such places are measured while the button is still in view, and the pauses between taps are part
 * of what is tested.
 */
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
  // No page is built for this address, so the placeholder text must show, and going back must
  // still lead to the home tab.
  await page.evaluate(() => window.location.hash = '/pages/not/built?name=%E4%B8%80')
  await page.getByText('新功能即将上线').waitFor()
  await page.goBack()
  await page.waitForURL('**/#/pages/index/index')
  await page.reload()
  // That the tab can be tapped right after the reload shows that the login has outlasted it.
  await page.getByRole('navigation').getByRole('button', { name: '我的' }).click()
  await page.waitForURL('**/#/pages/user/user')
})

test('a double tap does not press what lies below the page that it closes', async () => {
  const page = await app.newPhone()
  await logIn(page, app.url, 'limin')
  await page.goto(`${app.url}/#/pages/dinhuo/add_order`)
  const button = (name: string | RegExp) => page.getByRole('button', { name }).locator('visible=true')
  await button(/^客户编码/).tap()
  await page.locator('.row-card:visible').first().tap()
  await button(/选择商品/).tap()
  // 保存 of the line lies over 确定 of the goods.
  const { x, y } = (await button('确定').boundingBox())!
  const tap = () => page.touchscreen.tap(x + 30, y + 20)
  await page.getByText('云境灰').locator('visible=true').first().tap()
  await button('保存').waitFor()
  await page.waitForTimeout(400)
  // The first tap saves the line and closes it, so the second falls where 确定 has just come to
  // light.
  await tap()
  await tap()
  await page.waitForTimeout(400)
  // 确定 is still there, so the second tap was not taken. After a pause the same tap must work again
  // and bring one line into the order.
  expect(await button('确定').count()).toBe(1)
  await tap()
  await page.getByText('1 行').locator('visible=true').first().waitFor()
})

test('an impatient tap does not reach the bill that a slow reply uncovers', async () => {
  const page = await app.newPhone()
  await logIn(page, app.url, 'admin')
  await page.goto(`${app.url}/#/pages/purchase/add_purchase`)
  const button = (name: string | RegExp) => page.getByRole('button', { name }).locator('visible=true')
  await button(/^供应商/).tap()
  await button('新增').tap()
  await page.getByLabel('供应商名称').fill('晨光石材')
  await button(/^往来性质/).tap()
  await page.getByRole('menuitem', { name: '供货' }).tap()
  // Holding the reply for 300 ms keeps the form open for a while after the save is tapped.
  await page.route('**/supplier_create/**', (route) => setTimeout(() => route.continue(), 300))
  const save = (await button('保存').boundingBox())!
  const tap = () => page.touchscreen.tap(save.x + save.width / 2, save.y + save.height / 2)
  await tap()
  // The name was typed into a field, which getByText does not read: it is found once the bill
  // shows it as text.
  await page.getByText('晨光石材').locator('visible=true').waitFor()
  await page.waitForTimeout(400)
  await tap()
  // Leaves time for whatever the tap might set off, so that the heading is not read too early.
  await page.waitForTimeout(600)
  expect(await page.getByRole('heading', { level: 1 }).locator('visible=true').innerText()).toBe('新增采购单')
})

test('a tap just below a phone number opens the bill and calls nobody', async () => {
  const page = await app.newPhone()
  await logIn(page, app.url, 'admin')
  await page.goto(`${app.url}/#/pages/installation/installation_list`)
  const number = (await page.locator('.row-phone:visible').first().boundingBox())!
  // Five pixels below the lower edge: a number from 100 to 120 is tapped at 125, outside its own
  // box but still on the card.
  await page.touchscreen.tap(number.x + 30, number.y + number.height + 5)
  await page.waitForURL('**/add_installation?id=*')
})

test('a picture of goods fills the width of the phone until the user goes back', async () => {
  const page = await app.newPhone()
  await logIn(page, app.url, 'limin')
  await page.goto(`${app.url}/#/pages/goods/choose_shop?ordertype=1`)
  await page.getByRole('button', { name: /^查看.+图片$/ }).first().tap()
  const picture = page.getByRole('dialog').getByRole('img')
  await picture.waitFor()
  // Compared exactly, so even a narrow margin beside the picture fails.
  expect((await picture.boundingBox())!.width).toBe(page.viewportSize()!.width)
  await page.goBack()
  await picture.waitFor({ state: 'hidden' })
})
