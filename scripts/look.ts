// Takes a picture of a screen of the running app, after some taps on texts that are seen there:
// npm run look -- USER '/pages/DIR/NAME?key=value' [TEXT …] [picture.png]
import { launchBrowser } from './browser.ts'
import { logIn, phone } from './visit.ts'

const [user = 'admin', address = '/pages/index/index', ...others] = process.argv.slice(2)
const picture = others.at(-1)?.endsWith('.png') ? others.pop() : 'look.png'
const browser = await launchBrowser()
const page = await browser.newPage(phone)
// Someone may be editing meanwhile: the picture shows the page as it was loaded.
await page.routeWebSocket(/./, () => {})
page.on('console', (message) => message.type() === 'error' && console.error(message.text()))
page.on('pageerror', (error) => console.error(error))
await logIn(page, process.env.APP_URL ?? 'http://127.0.0.1:5173', user)
await page.evaluate((target) => window.location.hash = target, address)
await page.waitForTimeout(1500)
try {
  for (const text of others) {
    await tap(text)
    await page.waitForTimeout(1200)
  }
} finally {
  await page.screenshot({ path: picture })
  await browser.close()
}

/** Taps the first place with a text that no panel covers. */
async function tap(text: string) {
  const places = page.getByText(text).or(page.getByLabel(text)).locator('visible=true')
  await places.first().waitFor({ timeout: 10_000 })
  for (const place of await places.all())
    if (await place.tap({ timeout: 1000 }).then(() => true, () => false)) return
  throw new Error(`“${text}”被遮住了，点不到。`)
}
