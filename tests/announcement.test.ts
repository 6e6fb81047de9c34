/*
 * Opens announcements in a real browser, first with a faked answer full of active markup, then
 * written and read through the app itself. The first test shows the same text to a reader and in
 * the editor, pastes it there once more, and inspects the markup that results. In the second,
 * writer and reader are phones with no storage in common, so the text has to reach the reader
 * through the server.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { logIn } from '../scripts/visit.ts'
import { useApp } from './app.ts'

const app = useApp()

const hostile = `<div onclick="hit()" style="position:fixed">正文</div><img src="x" onerror="hit()"><svg><script>hit()</script></svg><script>hit()</script>
  <iframe srcdoc="<script>parent.hit()</script>"></iframe><a href="javascript:hit()">链接</a><form action="https://a.cn"><input name="password"></form>
  <img src="http://a.example/1.png" srcset="http://a.example/2.png"><table background="http://a.example/3.png"><tr><td>表</td></tr></table>
  <video src="https://b.example/1.mp4" poster="http://a.example/4.png" autoplay></video><img src="https://b.example/5.png">`
/**
 * Only the start is compared: the first div must have lost `onclick` and `style` but kept its
 * text.
 */
const harmless = /^<div>正文(<br>)?<\/div>/

const answer = (isEdit: number) => ({
  code: 1, data: {
    isEdit, pushNumer: 0, upmsAnnouncementDetail: [{ detailId: 1, fbr: '<img src=x onerror=hit()>', fjrId: 1, fjsj: 1, fbnr: hostile }],
    upmsAnnouncement: { announcementId: 5, fbzt: '未发布', gglb: '通知', ggzt: hostile, ggzw: hostile, sjr: '李敏', sjrId: '1' },
  },
})

async function openNews(page: Page, isEdit: number) {
  // Playwright asks the route registered last first, so a second call on the same phone answers
  // with its own `isEdit`.
  await page.route('**/news_oneannouncement/*', (route) => route.fulfill({ json: answer(isEdit) }))
  await page.goto(`${app.url}/#/pages/news/add_news?id=5`)
  await page.getByText('正文', { exact: true }).locator('visible=true').last().waitFor()
  return page.locator('.page:not(.under) .rich-text')
}

test('nothing in the text of a colleague runs in one\'s own phone, neither when it is read nor when it is edited', async () => {
  const page = await app.newPhone()
  let hits = 0
  // The function stays on `window` across reloads and in frames, so one counter covers reading,
  // editing and pasting.
  await page.exposeFunction('hit', () => { hits++ })
  await logIn(page, app.url, 'admin')
  expect(await (await openNews(page, 0)).innerHTML()).toMatch(harmless)

  await page.reload()
  const editor = await openNews(page, 1)
  await page.waitForFunction(() => document.querySelector('.page:not(.under) [contenteditable=true]'))
  expect(await editor.innerHTML()).toMatch(harmless)
  // What is pasted from elsewhere goes the same way.
  await editor.evaluate((text, html) => {
    // A scripted paste inserts nothing by itself; whatever it adds comes from the page's own
    // handler.
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/html', html)
    text.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  }, hostile)
  // A call that must not come can't be awaited, so late ones such as `onerror` get half a second
  // to show up.
  await page.waitForTimeout(500)
  const edited = await editor.innerHTML()
  // `exec` gives the offending piece, so a failure shows it. The https picture must survive: a
  // filter that drops everything fails too.
  expect([hits, /on\w+=|<script|<iframe|<svg|javascript:|style=|<form|a\.example|autoplay/.exec(edited), edited.includes('https://b.example/5.png')]).toEqual([0, null, true])
})

test('an announcement is formatted, published, and read as it was written', async () => {
  const page = await app.newPhone()
  await logIn(page, app.url, 'admin')
  await page.goto(`${app.url}/#/pages/news/add_news`)
  const tap = (name: string | RegExp) => page.getByRole('button', { name }).locator('visible=true').last().click()
  await tap(/^公告类型/)
  await page.getByRole('menuitem', { name: '喜报' }).click()
  await page.getByLabel('公告主题').fill('年度优秀员工')
  const text = page.getByRole('textbox', { name: '公告正文' })
  await text.click()
  await tap('加粗')
  await page.keyboard.type('李敏')
  // Ends the bold run, so only the name is expected in bold. The keyboard types into whatever has
  // the focus, which must still be the text after this tap.
  await tap('加粗')
  await page.keyboard.type('当选！')
  await tap(/^收件人/)
  await page.locator('.row-card:visible', { hasText: '李敏' }).click()
  await tap('确认')
  await tap('发布')
  await page.getByText('已发布').locator('visible=true').waitFor()

  const reader = await app.newPhone()
  await logIn(reader, app.url, 'limin')
  await reader.getByRole('navigation').getByRole('button', { name: '消息' }).click()
  await reader.getByText('年度优秀员工').click()
  const read = reader.locator('.page:not(.under) .rich-text')
  expect(await read.innerHTML()).toContain('<b>李敏</b>当选！')
  await reader.getByLabel('评论内容').fill('恭喜！')
  await reader.keyboard.press('Enter')
  await reader.getByText('1. 李敏').waitFor()
})
