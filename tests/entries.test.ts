/*
 * Walks through the app as different users, opening the entries each one is shown, and expects
 * that nothing went wrong on the way. Each visit has a phone and a fault list of its own, filled
 * both by listeners on the page and by a look at the text after each tap. The walk relies on the
 * front page being looked up afresh: after a tap the same selectors mean the page just opened, and
 * after going back the one before it.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { logIn } from '../scripts/visit.ts'
import { useApp } from './app.ts'

const app = useApp()

/**
 * An empty result counts as a fault too, so the sample data must hold something for each list that
 * is opened.
 */
const dead = /新功能即将上线|页面出错了|加载失败|未查询相关信息/
/**
 * The logout row is left out, since tapping it would end the visit halfway.
 */
const accountRows = '.van-cell--clickable:not(:has-text("退出登录"))'

/** A user who opens whatever shows, and notes what goes wrong. */
async function visit(name: string) {
  const page = await app.newPhone()
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await logIn(page, app.url, name)
  const front = page.locator('.page:not(.under)')
  const faults: string[] = []
  let taps = 0
  page.on('pageerror', (error) => faults.push(String(error)))
  page.on('console', (message) => message.type() === 'error' && faults.push(message.text()))
  page.on('response', async (response) => {
    if (!response.headers()['content-type']?.includes('json')) return
    // A body that can't be read counts as code 1 and is not noted; any other code in a JSON reply
    // is a fault, even under HTTP status 200.
    const { code, data } = await response.json().catch(() => ({ code: 1 }))
    if (code !== 1) faults.push(`${response.url()}：${data}`)
  })

  async function tap(entry: Locator) {
    // The handle holds on to this very element, whereas `front` would already mean the new page
    // after the click.
    const covered = (await front.elementHandle())!
    // Quick taps at the same place count as one: each goes a little beside the last.
    await entry.click({ position: { x: ++taps % 2 ? 10 : 46, y: 10 } })
    await covered.waitForElementState('hidden')
    await front.locator('.van-loading').waitFor({ state: 'detached' })
    const [fault] = dead.exec(await front.innerText()) ?? []
    if (fault) faults.push(`${decodeURIComponent(page.url())}：${fault}`)
    return covered
  }

  /** Some entries open a form over their list: that closes first. */
  async function closeForm() {
    const form = page.locator('.van-popup:visible')
    if (!await form.count()) return
    await page.goBack()
    await form.waitFor({ state: 'hidden' })
  }

  /** Opens one entry after the other, looks around `inside`, and comes back; `reopen` brings back the list of a page that leads to the home tab. */
  async function tapAll(selector: string, inside?: (reopen: () => Promise<unknown>) => Promise<void>, reopen?: () => Promise<unknown>) {
    const entries = front.locator(selector)
    await entries.first().waitFor()
    // Entries are counted and found anew in each round, because the list may have been drawn again
    // after coming back.
    for (let index = 0; index < await entries.count(); index++) {
      const covered = await tap(entries.nth(index))
      // Taps the same entry again when called, which is how an inner walk gets its list back.
      await inside?.(() => tap(entries.nth(index)))
      await closeForm()
      await page.goBack()
      // Waiting fails if the covered page was removed instead of uncovered. With `reopen` the list
      // is opened again and the loop goes on at the next index; without it the error ends the
      // test.
      await covered.waitForElementState('visible').catch((error) => reopen ? reopen() : Promise.reject(error))
    }
  }

  return { page, front, faults, tap, tapAll }
}

test.concurrent.each(['limin', 'wangqiang'])('whatever the home tab and the menus show to %s opens a page that works', async (name) => {
  const { page, front, faults, tap, tapAll } = await visit(name)
  await tapAll('.panel .figures button')
  // Two levels: each catalogue entry opens a list whose rows are walked in turn. If a row's page
  // leads back to the home tab, the catalogue entry is tapped again.
  await tapAll('.catalogue button', (reopen) => tapAll('.menu-row button', undefined, reopen))
  await tap(page.locator('.tabs button', { hasText: '消息' }))
  await tapAll('.message')
  await tap(page.locator('.tabs button', { hasText: '协作' }))
  await tapAll('.menu-grid button')
  await tap(page.locator('.tabs button', { hasText: '我的' }))
  await tapAll(accountRows)
  // From here `front` is the settings page, so the same selector now finds its rows.
  await tap(front.locator(accountRows, { hasText: '系统设置' }))
  await tapAll(accountRows)
  expect(faults).toEqual([])
}, 240_000)

test.concurrent('a distributor finds everything on the first page', async () => {
  const { front, faults, tapAll } = await visit('fenxiao')
  await tapAll('.menu-grid button')
  await front.locator('.tabs button', { hasText: '我的' }).click()
  await tapAll(accountRows)
  expect(faults).toEqual([])
})

test.concurrent('an account for attendance only goes from page to page, and leaves none behind', async () => {
  const { page, front, faults, tap, tapAll } = await visit('kaoqin')
  for (const text of ['统计', '请假', '打卡', '我的']) await tap(front.locator('.tabs button', { hasText: text }))
  await tapAll(accountRows)
  // Pages lying under the front one count as well, so 1 means that changing tabs has piled up
  // nothing.
  expect([faults, await page.locator('.page').count()]).toEqual([[], 1])
})
