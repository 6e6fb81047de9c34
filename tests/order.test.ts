/*
 * Follows an order through the shop as its users would: one test takes it from entry to approval
 * on two phones, the other adds a new customer from within an order. Both try to leave in the
 * middle and choose to go on editing, then rely on what was entered still being there. Steps
 * mostly wait for a visible text or button, since pages underneath may hold the same words.
 */
import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { logIn } from '../scripts/visit.ts'
import { useApp } from './app.ts'

const app = useApp()

/** Taps the button that the user sees; pages below it have others of the same name. */
const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).locator('visible=true').last().click()

test('an order goes from the customer in the shop to its approval by another phone', async () => {
  const seller = await app.newPhone()
  await logIn(seller, app.url, 'limin')
  await seller.goto(`${app.url}/#/pages/dinhuo/dinhuo`)
  await tap(seller, '新增')
  // `exact` has no effect on a regular expression; the ^ ties the match to the start of the name
  // and lets more text follow.
  await tap(seller, /^客户编码/)
  await seller.locator('.row-card:visible').first().click()
  // Going back would lose the order: the user is asked, and stays.
  await seller.getByRole('button', { name: /选择商品/ }).waitFor()
  await seller.goBack()
  await tap(seller, '继续编辑')
  await tap(seller, /选择商品/)
  await seller.getByText('云境灰').locator('visible=true').first().click()
  await seller.getByLabel('订购数量').fill('5000')
  // Leaving the field fires its change event before the save is tapped.
  await seller.keyboard.press('Tab')
  await tap(seller, '保存')
  await tap(seller, '确定')
  await seller.getByLabel('统一打折').fill('0.9')
  await seller.keyboard.press('Tab')
  await tap(seller, '保存')

  // More is sold than there is: the list of what is missing opens, and the order waits below it.
  await tap(seller, '确定')
  await seller.getByText('缺货合计数量').waitFor()
  await seller.goBack()
  await tap(seller, '申请')
  // Searched within the dialog, as the pages below may have a button of this name too.
  await seller.getByRole('dialog', { name: '发起申请' }).getByRole('button', { name: '保存' }).click()
  // The order must be waiting for approval before the manager looks for it in the list.
  await seller.getByText('待审批').locator('visible=true').first().waitFor()

  const manager = await app.newPhone()
  await logIn(manager, app.url, 'wangqiang')
  await manager.goto(`${app.url}/#/pages/dinhuo/dinhuo`)
  await manager.locator('.row-card:visible', { hasText: '待审批' }).first().click()
  // The sum shows that the first waiting card is this order: 5000 × 0.9 = 4500, which makes
  // 621,000 at a price of 138. Another price in the sample data needs another sum here.
  await manager.getByText('￥621,000').locator('visible=true').first().waitFor()
  await tap(manager, '审批处理')
  // What was written about it isn't lost by the way.
  await manager.getByLabel('审批意见').fill('尽快备货')
  await tap(manager, '关闭')
  await tap(manager, '继续编辑')
  await tap(manager, '同意')
  await manager.getByText('生效').locator('visible=true').first().waitFor()
})

test('a customer who is typed into an order is added as typed, and never lost by the way', async () => {
  const seller = await app.newPhone()
  await logIn(seller, app.url, 'limin')
  await seller.goto(`${app.url}/#/pages/dinhuo/add_order`)
  // The keys are the labels of the fields, and the values are looked for again at the end.
  const typed = { 客户名称: '周新', 联系电话: '13912345678' }
  for (const [label, text] of Object.entries(typed)) await seller.getByLabel(label).fill(text)
  await tap(seller, '保存')
  // Without a customer code the save is refused, which leaves the typed name and phone number to
  // be taken over into a new customer.
  await seller.getByText('客户编码不能为空！').waitFor()

  await tap(seller, /^客户编码/)
  await tap(seller, /^新增/)
  await seller.getByText('新增客户档案').waitFor()
  await seller.goBack()
  await tap(seller, '继续编辑')
  await seller.getByLabel('送货地址').locator('visible=true').last().fill('滨江路1号')
  await tap(seller, /^销售渠道/)
  await seller.getByRole('menuitem', { name: '零售' }).click()
  await tap(seller, '保存')
  await seller.getByText('新增订货单').waitFor()
  // getByText does not look at what stands in an input field, so these must appear as text on the
  // order.
  for (const text of [...Object.values(typed), '滨江路1号']) await seller.getByText(text).locator('visible=true').last().waitFor()
})
