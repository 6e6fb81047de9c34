import { expect, test } from 'vitest'
import { logIn } from '../scripts/visit.ts'
import { useApp } from './app.ts'

const app = useApp()

/** What is wider than its place, and figures in sight that are broken or run into each other */
function crowded(): string[] {
  const isWide = ({ scrollWidth, clientWidth }: Element) => scrollWidth > clientWidth
  const figures = [...document.querySelectorAll('.page:not(.under) .figure')].map((figure) => {
    const text = document.createRange()
    text.selectNodeContents(figure)
    return { text: figure.textContent, size: parseFloat(getComputedStyle(figure).fontSize), ...text.getBoundingClientRect().toJSON() as DOMRect }
  }).filter(({ top }) => top < innerHeight)
  const meets = (one: typeof figures[number], index: number) =>
    figures.slice(index + 1).some(({ left, right, top, bottom }) => left < one.right && right > one.left && top < one.bottom - 4 && bottom > one.top + 4)
  return [
    ...[...document.querySelectorAll('html, .page:not(.under) .content')].filter(isWide).map(({ tagName }) => tagName),
    ...figures.filter((figure, index) => figure.height > 2 * figure.size || meets(figure, index)).map(({ text }) => text),
  ]
}

test('amounts of millions have room on a small phone with a large font', async () => {
  const page = await app.newPhone()
  await page.setViewportSize({ width: 360, height: 640 })
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await logIn(page, app.url, 'admin')
  await page.route('**/api/**', async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replace(/"(\w*je)":-?\d+(\.\d+)?/g, '"$1":8888888.88') })
  })
  await page.evaluate(() => document.documentElement.style.fontSize = '133%')
  for (const address of ['xsstatement/sales', 'xsstatement/daily', 'xhstatement/times_ranking', 'cwstatement/capital', 'dinhuo/dinhuo']) {
    await page.evaluate((target) => window.location.hash = `/pages/${target}`, address)
    await page.locator('.figure:visible', { hasText: /8,?888,?888/ }).first().waitFor()
    expect([address, await page.evaluate(crowded)]).toEqual([address, []])
  }
  await page.locator('.row-card:visible').first().click()
  await page.locator('.bill-sum:visible').waitFor()
  expect(await page.evaluate(crowded)).toEqual([])
})
