/*
 * Puts very large amounts into screens on a narrow phone with enlarged type and checks that
 * nothing overflows or collides. The test rewrites numbers in the replies before the page gets
 * them, then changes the address hash screen by screen and waits for a large figure before
 * measuring. The measuring runs inside the page and returns the offending texts or tag names, so
 * an empty list is a pass.
 */
import { expect, test } from 'vitest'
import { logIn } from '../scripts/visit.ts'
import { useApp } from './app.ts'

const app = useApp()

/** What is wider than its place, filters that are cut, and figures in sight that are broken or run into each other */
function crowded(): string[] {
  const isWide = ({ scrollWidth, clientWidth }: Element) => scrollWidth > clientWidth
  const figures = [...document.querySelectorAll('.page:not(.under) .figure')].map((figure) => {
    const written = document.createRange()
    written.selectNodeContents(figure)
    const { left, right, top, bottom } = written.getBoundingClientRect()
    // elementFromPoint gives null outside the window, and contains(null) is false: figures
    // scrolled away or covered at their middle drop out.
    const isSeen = figure.contains(document.elementFromPoint((left + right) / 2, (top + bottom) / 2))
    // Taller than two font sizes means a second line: at 16px the limit is 32px.
    return { text: figure.textContent, isBroken: bottom - top > 2 * parseFloat(getComputedStyle(figure).fontSize), isSeen, left, right, top, bottom }
  }).filter(({ isSeen }) => isSeen)
  const meets = (one: typeof figures[number], index: number) =>
    figures.slice(index + 1).some(({ left, right, top, bottom }) => left < one.right && right > one.left && top < one.bottom - 4 && bottom > one.top + 4)
  return [
    ...[...document.querySelectorAll('html, .page:not(.under) .content')].filter(isWide).map(({ tagName }) => tagName),
    ...[...document.querySelectorAll('.page:not(.under) .filter-bar span')].filter(isWide).map(({ textContent }) => textContent!),
    ...figures.filter((figure, index) => figure.isBroken || meets(figure, index)).map(({ text }) => text),
  ]
}

test('amounts of millions have room on a small phone with a large font', async () => {
  const page = await app.newPhone()
  await page.setViewportSize({ width: 360, height: 640 })
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await logIn(page, app.url, 'admin')
  await page.route('**/api/**', async (route) => {
    const response = await route.fetch()
    // Only bare numbers under keys with these endings change: "je":-12.5 becomes "je":8888888.88,
    // while a quoted amount stays.
    await route.fulfill({ response, body: (await response.text()).replace(/"(\w*(?:je|ye|sr|zc))":-?\d+(\.\d+)?/g, '"$1":8888888.88') })
  })
  // Set on the living document, so the loop may change only the hash: a full load would lose it.
  await page.evaluate(() => document.documentElement.style.fontSize = '133%')
  const screens = { 'xsstatement/sales': '销售一览表', 'xsstatement/daily': '销售日报', 'xhstatement/times_ranking': '商品分时排行榜', 'cwstatement/capital': '资金流水账', 'fxstatement/check_account': '分销对账', 'dinhuo/dinhuo': '订货单' }
  for (const [address, title] of Object.entries(screens)) {
    await page.evaluate((target) => window.location.hash = `/pages/${target}`, address)
    await page.locator('h1:visible', { hasText: title }).waitFor()
    await page.locator('.figure:visible', { hasText: /8,?888,?888/ }).first().waitFor()
    // The title stands on both sides so that a failure names its screen.
    expect([title, await page.evaluate(crowded)]).toEqual([title, []])
  }
  await page.locator('.row-card:visible').first().click()
  await page.locator('.bill-sum:visible').waitFor()
  expect(await page.evaluate(crowded)).toEqual([])
})
