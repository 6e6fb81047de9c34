/*
 * Checks the performance report against bills that the tests add, then the owner's page against
 * the reports that it opens. Each test starts the backend anew and logs in as admin. The report is
 * driven by its filters, which are found by their labels and take effect on reload(), and an
 * amount opens its ledger through the figure on the card. Shares in joint sales and the refusal of
 * an account without rights are checked as well.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Row } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { allRows, loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import { clean, sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import type { Report } from '@/families/report/report'
import { open } from '@/shell/stack'
import type AddReceivables from '../receivables/add_receivables'
import type Boss from './boss'
import type Performance from './performance'

type Ledger = Report<Row>
let backend: Backend
const shop = '红旗路店'

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** Of 800 that were delivered, 50 don't count; 100 came back, 500 were received and 20 written off. */
function sell() {
  const { bills, customers } = backend.company
  const party = { ...customerOf(customers[0]!), xsbm: shop, ywy: '新业务员', kdrq: getNowDay(), lczt: '生效' }
  // The line with jyj false doesn't count, so only 750 of the 800 are performance. The id is kept
  // for the receipt below, which writes off against this delivery.
  const { id } = bills.add('delivery', { ...party, zje: 800 }, { detail: [{ jhje: 750 }, { jhje: 50, jyj: false }] })
  bills.add('returndetail', { ...party, zje: 100 })
  bills.add('receivables', { ...party, skje: 500 }, { writeoff: [{ ydId: id, bcskje: 500, cxje: 20 }] })
  return id
}

const openPerformance = () => openList<Performance>('/pages/xsstatement/performance')
/**
 * The cast to Row lets the tests set or clear a filter without knowing its class.
 */
const filterOf = (page: Performance, name: string) => page.filters.find(({ label }) => label === name) as unknown as Row
const amountOf = (page: Performance, row: Row, name: string) => page.figures(row as never).find(({ label }) => label === name)!

test('what was delivered and kept counts as performance, less what was written off', async () => {
  const cardOf = async () => {
    const page = await openPerformance()
    return page.list.rows.find(({ szjg }) => szjg === shop)!
  }
  const before = await cardOf()
  sell()
  const after = await cardOf()
  // 750 delivered - 100 returned - 20 written off = 630. The 500 received have no part in it.
  expect((['ckje', 'thje', 'cxje', 'jyj'] as const).map((field) => clean(after[field] - before[field]))).toEqual([750, 100, 20, 630])
})

test('the bills behind an amount add up to it, whatever the drawer says by now', async () => {
  const id = sell()
  const page = await openPerformance()
  filterOf(page, '业务员').chosen = { title: '新业务员' }
  // Only now does the salesperson narrow the cards; the changes to the filters further down are
  // not followed by a reload.
  await page.reload()
  const [card] = page.list.rows
  // Chosen, but not applied
  filterOf(page, '分析维度').chosen = { title: '按导购员', id: '按导购员分析' }
  filterOf(page, '分析类型').chosen = { title: '按收款' }
  filterOf(page, '业务员').clear()
  // If the figures went by the filters instead of what was asked, 按收款 would leave no 出库金额 to be
  // found here.
  expect([page.card(card!).title, amountOf(page, card!, '出库金额').value]).toEqual([shop, '￥750'])
  const ledger = await amountOf(page, card!, '出库金额').open!() as Ledger
  const rows = await allRows(ledger)
  // The ledger still holds just the one new delivery, although the filter for the salesperson has
  // been cleared.
  expect([rows.map((row) => row.id), sumOf(rows, ({ ckje }) => ckje), ledger.sums[0]!.value]).toEqual([[id], 750, '￥750'])
})

test('what two have sold together is shared as they agreed, in every report on people', async () => {
  const { accounts, bills, customers } = backend.company
  // Two names in ywy share the 1,000. No shares are given, so each is expected to get half, while
  // 丙 is the only guide.
  const { id } = bills.add('receivables', { ...customerOf(customers[0]!), ywy: '甲,乙', dgy: '丙', kdrq: getNowDay(), lczt: '生效', skje: 1000 }, { settlement: [{ settDetid: 1, zhbh: accounts[0]!.zhbm, jsje: 1000 }] })
  const isOurs = ({ ywy }: { ywy?: string }) => ywy === '甲' || ywy === '乙'
  const received = async () => {
    const page = await openPerformance()
    Object.assign(filterOf(page, '分析维度'), { chosen: { title: '按业务员', id: '按业务员分析' } })
    Object.assign(filterOf(page, '分析类型'), { chosen: { title: '按收款' } })
    await page.reload()
    const cards = page.list.rows.filter(isOurs)
    const ledger = await amountOf(page, cards.find(({ ywy }) => ywy === '甲')!, '收款金额').open!() as Ledger
    const best = await post('receipt') as { data: { ywy: string, number: number }[] }
    // Three views of the same shares in one list: the cards, the documents behind the card of 甲,
    // and the numbers that the receipt endpoint tells.
    return [...cards.map(({ ywy, skje }) => [ywy, skje]), (await allRows(ledger)).map(({ je }) => je), best.data.filter(isOurs).map(({ number }) => number)]
  }
  expect(await received()).toEqual([['甲', 500], ['乙', 500], [500], [500, 500]])

  const receipt = await open('/pages/receivables/add_receivables', { id }) as AddReceivables
  // The receipt must have been read before its shares are opened and changed.
  await until(() => expect(receipt.reading).toBe(false))
  const { performance } = receipt
  await performance.yjfpbtn()
  const [one, other, guide] = performance.list
  expect(guide).toMatchObject({ lx: '导购员', xm: '丙', bl: 100 })
  // The shares become 30 and 70 percent of 1,000, hence the 300 and 700 below. calculate() is told
  // which field has changed.
  for (const [row, bl] of [[one!, 30], [other!, 70]] as const) performance.calculate(Object.assign(row, { bl }), 'bl')
  await performance.performanceSave()
  // The order has turned round: 乙 now leads with 700.
  expect(await received()).toEqual([['乙', 700], ['甲', 300], [300], [700, 300]])
})

test('the owner sees the totals of the reports that open, and what they come to together with the money that these leave out', async () => {
  const page = await open('/pages/xsstatement/boss') as Boss
  // A dash stands for a total that hasn't come yet.
  await until(() => expect(page.shown('ze')).not.toBe('—'))
  // Strips the currency sign and the commas between thousands, which Number() can't read.
  const numbers = (text: unknown) => Number(String(text).replace(/[￥,]/g, ''))
  const totals = []
  for (const balance of page.balances) {
    const report = await page.toOrder(balance) as unknown as Ledger
    await loaded(report)
    totals.push(numbers(report.sums.at(-1)!.value))
    page.chosen = balance
    // The label is on both sides so that a failure names the balance it happened at.
    expect([balance.label, numbers(page.middleMoney)]).toEqual([balance.label, expect.closeTo(totals.at(-1)!, 2)])
  }
  // The third total is passed over, as the sum below has no place for it.
  const [accounts, stock, , receivables, payables] = totals as [number, number, number, number, number]
  const all = await post('capital_list', { rqd: getNowDay() }) as { data: { yehj: number } }
  // Payables are taken off. yehj stands in place of the accounts' total because it also holds
  // money that the opened report leaves out, which the next line makes sure of.
  expect(numbers(page.shown('ze'))).toBeCloseTo(all.data.yehj + stock + receivables - payables, 2)
  expect(all.data.yehj).toBeGreaterThan(accounts)
  page.see()
  // One call of see() hides both amounts.
  expect([page.shown('ze'), page.middleMoney]).toEqual(['******', '******'])
})

test('who may not see the figures gets a dash and is told why', async () => {
  await logInAs('fenxiao')
  const owner = await open('/pages/xsstatement/boss') as Boss
  await until(() => expect(owner.failure).toBe('您没有此操作的权限！'))
  const performance = await openPerformance()
  expect([owner.shown('ze'), performance.list.error, performance.sums[0]!.value]).toEqual(['—', '您没有此操作的权限！', '—'])
  // The endpoint itself refuses this account, not just the pages.
  expect(await post('performance_detail', { jelx: 1 })).toMatchObject({ ok: false })
})
