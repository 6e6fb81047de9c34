// Prints how fast the app is on a cheap phone: the login page, opening a page, and a long bill.
import { build, createServer, preview } from 'vite'
import { launchBrowser } from './browser.ts'
import { logIn, phone } from './visit.ts'

const slowness = 4

await build({ logLevel: 'error' })
const server = await preview({ preview: { port: 0 }, logLevel: 'error' })
const url = server.resolvedUrls!.local[0]!.replace(/\/$/, '')
const browser = await launchBrowser()
const page = await browser.newPage(phone)
const client = await page.context().newCDPSession(page)
await client.send('Emulation.setCPUThrottlingRate', { rate: slowness })
await client.send('Network.enable')

let bytes = 0
let requests = 0
client.on('Network.loadingFinished', ({ encodedDataLength }) => {
  bytes += encodedDataLength
  requests++
})

const started = performance.now()
await page.goto(`${url}/#/pages/login/login`)
await page.getByRole('button', { name: '登录', exact: true }).waitFor()
const usable = performance.now() - started
await page.waitForTimeout(500)
console.log(`登录页可用：${Math.round(usable)} 毫秒（处理器慢 ${slowness} 倍），共 ${Math.round(bytes / 1000)} kB、${requests} 个请求`)

await logIn(page, url, 'admin')
await page.waitForTimeout(500)
for (const [name, address] of [['订货单列表', '/pages/dinhuo/dinhuo'], ['收款单列表', '/pages/receivables/receivables_list'], ['新增收款单', '/pages/receivables/add_receivables']] as const) {
  const opened = performance.now()
  await page.evaluate((target) => window.location.hash = target, address)
  await page.locator('.page:visible .content').waitFor()
  console.log(`打开${name}：${Math.round(performance.now() - opened)} 毫秒`)
  await page.waitForTimeout(500)
}
await browser.close()
await server.close()

const loader = await createServer({ server: { middlewareMode: true, ws: false }, appType: 'custom', logLevel: 'error' })
const { billsstatistics, countshoopinfo, wholeputaway } = await loader.ssrLoadModule('/src/core/lines.ts')
const lines = Array.from({ length: 500 }, () => ({ bzgg: 3, fzgg: 0.64, spgg: '800*800', ybzdj: 138, bzdj: 138, jhdj: 118, dz: 17.6, goods_num: 38.4 }))
const counted = performance.now()
for (const line of lines) countshoopinfo(line, 'sl')
wholeputaway(0, 500_000, lines)
billsstatistics(lines)
console.log(`500 行单据重算、整单实收与合计：${(performance.now() - counted).toFixed(1)} 毫秒`)
await loader.close()
