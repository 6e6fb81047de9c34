// Takes a picture of a screen of the running app: node scripts/look.ts USER /pages/DIR/NAME?key=value [picture.png]
import { launchBrowser } from './browser.ts'
import { logIn, phone } from './visit.ts'

const [user = 'admin', address = '/pages/index/index', picture = 'look.png'] = process.argv.slice(2)
const browser = await launchBrowser()
const page = await browser.newPage(phone)
// Someone may be editing meanwhile: the picture shows the page as it was loaded.
await page.routeWebSocket(/./, () => {})
page.on('console', (message) => message.type() === 'error' && console.error(message.text()))
page.on('pageerror', (error) => console.error(error))
await logIn(page, process.env.APP_URL ?? 'http://127.0.0.1:5173', user)
await page.evaluate((target) => window.location.hash = target, address)
await page.waitForTimeout(1500)
await page.screenshot({ path: picture })
await browser.close()
