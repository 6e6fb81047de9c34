// Prints how fast the app is on a cheap phone: the login page, opening a page, a long bill and a long list.
import { build, createServer, preview } from 'vite'
import { launchBrowser } from './browser.ts'
import { logIn, phone } from './visit.ts'

const slowness = 4
/** A way to the server and back on a mobile network */
const latency = 100

await build({ logLevel: 'error' })
const server = await preview({ preview: { port: 0 }, logLevel: 'error' })
const url = server.resolvedUrls!.local[0]!.replace(/\/$/, '')
const browser = await launchBrowser()

/** A phone that has never seen the app */
async function newPhone(delay: number) {
  const page = await browser.newPage(phone)
  const client = await page.context().newCDPSession(page)
  await client.send('Emulation.setCPUThrottlingRate', { rate: slowness })
  await client.send('Network.enable')
  await client.send('Network.emulateNetworkConditions', { offline: false, latency: delay, downloadThroughput: -1, uploadThroughput: -1 })
  return { page, client }
}

/** How long the login page needs until it can be used, and the sizes of the files that came until then */
async function openLogin() {
  const { page } = await newPhone(latency)
  // The page looks for itself: somebody who asks from outside slows it down.
  await page.addInitScript(() => {
    const look = () => document.querySelector('form .button') ? requestAnimationFrame(() => setTimeout(() => performance.mark('usable'))) : requestAnimationFrame(look)
    look()
  })
  await page.goto(`${url}/#/pages/login/login`)
  await page.waitForTimeout(1500)
  const opened = await page.evaluate(() => {
    const usable = performance.getEntriesByName('usable')[0]!.startTime
    const files = [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')] as PerformanceResourceTiming[]
    // What comes later is for the pages that follow.
    return { usable, sizes: files.filter(({ name, startTime }) => startTime < usable && !/\/api\/|^data:/.test(name)).map(({ transferSize }) => transferSize) }
  })
  await page.close()
  return opened
}

const openings = []
for (let round = 0; round < 9; round++) openings.push(await openLogin())
const { usable, sizes } = openings.toSorted((one, other) => one.usable - other.usable)[4]!
console.log(`登录页可用：${Math.round(usable)} 毫秒（处理器慢 ${slowness} 倍，网络往返 ${latency} 毫秒），共 ${Math.round(sizes.reduce((sum, size) => sum + size, 0) / 1000)} kB、${sizes.length} 个请求`)

const { page, client } = await newPhone(0)
let requests = 0
// What the page asks the server for isn't a part of the app.
client.on('Network.requestWillBeSent', ({ request }) => requests += Number(!/\/api\/|^(data|blob):/.test(request.url)))
await logIn(page, url, 'admin')
await page.waitForTimeout(500)
for (const [name, address] of [['订货单列表', '/pages/dinhuo/dinhuo'], ['收款单列表', '/pages/receivables/receivables_list'], ['新增收款单', '/pages/receivables/add_receivables']] as const) {
  const opened = performance.now()
  const before = requests
  await page.evaluate((target) => window.location.hash = target, address)
  await page.locator('.page:visible .content').waitFor()
  const time = Math.round(performance.now() - opened)
  await page.waitForTimeout(500)
  console.log(`打开${name}：${time} 毫秒，${requests - before} 个文件`)
}

// An order with many lines, saved in the name of the user who is logged in
const orderId = await page.evaluate(async (count) => {
  const { token, userinfo } = JSON.parse(localStorage.getItem('userinfo')!)
  async function post(endpoint: string, data: object) {
    const body = JSON.stringify({ userName: userinfo.username, token, data })
    const response = await fetch(`/api/${endpoint}/${userinfo.companySeq}`, { method: 'POST', headers: { 'content-type': 'application/json' }, body })
    return (await response.json()).data
  }
  const [known] = await post('dihuo_list', { offset: 0, limit: 1 })
  const { bills: { orderId: _, ...master }, detail } = await post('dihou_infobyid', { orderId: known.orderId })
  const items = Array.from({ length: count }, (_, index) => ({ ...detail[index % detail.length], mxid: '', rowno: index + 1 }))
  const saved = await post('dihou_save', { master, slaves: { orderDets: { items, deleteIds: [] } } })
  return saved.orderForm.orderId as number
}, 500)

/** How long it takes until something stands on the screen, or no longer does. */
async function timed(name: string, action: () => Promise<unknown>, selector: string, shows = true) {
  const begun = performance.now()
  await action()
  await page.waitForFunction(([wanted, there]) => Boolean(document.querySelector(wanted)) === there, [selector, shows] as const)
  console.log(`500 行订货单，${name}：${Math.round(performance.now() - begun)} 毫秒`)
  await page.waitForTimeout(500)
}
const press = (selector: string) => page.evaluate((wanted) => [...document.querySelectorAll<HTMLElement>(wanted)].at(-1)!.click(), selector)
await timed('打开', () => page.evaluate((id) => window.location.hash = `/pages/dinhuo/add_order?id=${id}`, orderId), '.line')
await timed('打开一行', () => press('.line h3'), '.stepper')
await timed('改数量', () => press('.stepper button'), '.stepper')
await timed('保存这行', () => press('.bill-actions .button'), '.stepper', false)

// A flick through two thousand receipts, while more of them arrive
await client.send('Emulation.setCPUThrottlingRate', { rate: 1 })
await page.evaluate(() => window.location.hash = '/pages/receivables/receivables_list')
await page.waitForFunction(() => {
  const list = document.querySelector('.page:not(.under) .content')
  list?.scrollTo(0, list.scrollHeight)
  return list && list.getElementsByClassName('row-card').length >= 2000
}, undefined, { timeout: 120_000 })
await client.send('Emulation.setCPUThrottlingRate', { rate: slowness })
const frames = await page.evaluate(async () => {
  const list = document.querySelector('.page:not(.under) .content')!
  const times: number[] = []
  for (let frame = 0, last = performance.now(); frame < 100; frame++) {
    list.scrollBy(0, 150)
    await new Promise(requestAnimationFrame)
    times.push(performance.now() - last)
    last = performance.now()
  }
  return times.toSorted((one, other) => one - other).map(Math.round)
})
console.log(`滚动 2000 行收款单：每帧 ${frames[50]} 毫秒，最慢的二十分之一 ${frames[95]} 毫秒以上`)
await browser.close()
await server.close()

const loader = await createServer({ server: { middlewareMode: true, ws: false }, appType: 'custom', logLevel: 'error' })
const { billsstatistics, countshoopinfo, wholeputaway } = await loader.ssrLoadModule('/src/shared/lines.ts')
const lines = Array.from({ length: 500 }, () => ({ bzgg: 3, fzgg: 0.64, spgg: '800*800', ybzdj: 138, bzdj: 138, jhdj: 118, dz: 17.6, goods_num: 38.4 }))
const counted = performance.now()
for (const line of lines) countshoopinfo(line, 'sl')
wholeputaway(0, 500_000, lines)
billsstatistics(lines)
console.log(`500 行单据重算、整单实收与合计：${(performance.now() - counted).toFixed(1)} 毫秒`)
await loader.close()
