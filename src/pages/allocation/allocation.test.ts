/*
 * Tests transfers from the import of receipts to the commit, with the details page and the list
 * filters. collect makes a new transfer from the cash account as a user would, while draft picks a
 * stored one from the company. Both the helpers and the tests put the current editor into page, so
 * a test that needs an earlier editor has to keep it under another name.
 */
import { beforeEach, expect, test } from 'vitest'
import { chooseAccount } from '@/families/choosers/money'
import { agreed, loaded, logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { billEndpoint, billKinds, billReference } from '@/shared/bill-kinds'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type ChooseAccount from '../screen/account'
import type AddAllocation from './add_allocation'
import type AllocationList from './allocation_list'
import type ShowReceipt from './show_mx'

let backend: Backend
let page: AddAllocation

/**
 * Until the dialog is there, reading its answer throws, and until tries again.
 */
const answer = (confirmed: boolean) => until(() => feedback.dialogs[0]!.answer(confirmed))

/**
 * Without an id this opens a new transfer; either way the former page is replaced.
 */
const openEditor = async (id?: unknown) => {
  page = await open('/pages/allocation/add_allocation', { id }) as AddAllocation
  await until(() => expect(page.reading).toBe(false))
}

const choose = async (chooser: ChooseAccount, name: string) => {
  // The rows have to be loaded before one can be found by name.
  await loaded(chooser)
  const row = chooser.list.rows.find(({ zhmc }) => zhmc === name)!
  chooser.tap(row)
  return row.zhbm
}

/** A new transfer of everything that came into the till this year and wasn't handed in yet */
async function collect() {
  await openEditor()
  await choose(await chooseAccount('调出账户') as ChooseAccount, '现金')
  await choose(await chooseAccount('调入账户') as ChooseAccount, '对公账户')
  // The period begins as today, so its start is moved far back to take in every older receipt.
  page.order.skrqc = '2000-01-01'
  await page.clickImport()
}

const handIns = () => backend.company.bills.of('allocation').filter(({ header }) => header.dblx === '收银交款')
/**
 * At least two receipts are needed, since tests remove the first or open the second.
 */
const draft = () => handIns().find(({ header, blocks }) => header.lczt === '制订' && blocks.detail!.length > 1)!

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('a cashier hands in what came into the till, and nothing of it a second time', async () => {
  await collect()
  // Taken right after the import, so that later expectations can compare with it.
  const { list, summoney } = page.verifys
  expect([list.length > 0, list.every(({ zhmc }) => zhmc === '现金'), page.order.drzh]).toEqual([true, true, '对公账户'])
  expect(feedback.toast).toBe(`成功导入${list.length}条！请知悉。`)
  // A transfer that was never saved can't be committed.
  await page.commit()
  expect(feedback.toast).toBe('请先保存信息！')
  expect(page.order.doje).toBe(summoney)
  await page.save()
  expect([feedback.toast, page.verifys.list.length, page.verify_alter()]).toEqual(['保存成功!', list.length, false])
  // collect puts a new editor into page, so the first one is kept here.
  const first = page

  // Both drafts hold the same receipts, which is allowed while neither is effective; the first
  // commit decides, and the second is refused.
  await collect()
  await page.save()
  await first.commit()
  expect(first.order.lczt).toBe('生效')
  const refused = page.commit()
  await until(() => expect(feedback.dialogs[0]?.content).toMatch('已经交款'))
  await answer(true)
  await refused
  await agreed(page.clickImport())
  // Nothing is left to import, and every former row is marked for deletion.
  expect([page.verifys.list, page.verifys.delid.length]).toEqual([[], list.length])
})

test('an income stays as it is once its money was handed in; an order can be changed, but not deleted', async () => {
  const { bills } = backend.company
  // Paid into the cash account, so that collect picks up both bills.
  const settlement = [{ zhbh: 'ZH001', zhmc: '现金', jsje: 10 }]
  const [income, order] = (['income', 'dinhuo'] as const).map((kind) => bills.add(kind, { lczt: '生效' }, { settlement }))
  const send = ({ id, kind }: Bill, operation: 'rollback' | 'del') => post(billEndpoint(billKinds[kind], operation), billReference(billKinds[kind], id))
  await collect()
  await page.save()
  // The refusal has to name the transfer that holds the money.
  const refused = { ok: false, error: expect.stringContaining(page.order.xtdh) }
  // Each request is awaited before the next is sent. The order can therefore be rolled back first,
  // and its deletion is still refused.
  expect([await send(income!, 'rollback'), await send(order!, 'rollback'), await send(order!, 'del')]).toMatchObject([refused, { ok: true }, refused])
})

test('the server adds up what is handed in, each receipt once', async () => {
  await collect()
  const { list, summoney } = page.verifys
  // Both the receipt and the total are falsified on the page; after saving, the sums of the
  // backend are back.
  list[0]!.jsje = 1
  page.setAmount('1')
  await page.save()
  expect([page.order.doje, page.verifys.summoney]).toEqual([summoney, summoney])
  // A copy with an empty mxid counts as a new row for a receipt that is already there.
  page.verifys.list.push({ ...page.verifys.list[0]!, mxid: '' })
  await page.save()
  expect(feedback.toast).toContain('重复')
  // The refused save has left the stored total unchanged.
  expect(backend.company.bills.find('allocation', page.id)!.header.doje).toBe(summoney)
})

test('an import that fails leaves the receipts where they are', async () => {
  const saved = draft()
  await openEditor(saved.id)
  // Replaced only after the editor has loaded, so just the import fails.
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await agreed(page.clickImport())
  // The rows are all there, nothing counts as altered, and the page is no longer busy.
  expect([feedback.toast, page.verifys.list.length, page.verify_alter(), page.busy]).toEqual(['请求失败！', saved.blocks.detail!.length, false, false])
})

test('the total is that of the receipts shown, whatever the kind of transfer; removed ones are deleted by the next save', async () => {
  const saved = draft()
  const [gone, ...left] = saved.blocks.detail!
  await openEditor(saved.id)
  // Receipts belong to the other kind, yet removing one still adjusts the sum.
  page.order.dblx = '资金调拨'
  const total = page.verifys.summoney
  const removing = page.removeM(0)
  await answer(true)
  await removing
  // Sums of decimal amounts can differ in the last binary digits, so they are compared to the
  // cent.
  expect(page.verifys.summoney).toBeCloseTo(total - gone!.jsje, 2)
  await page.save()
  // The removed row leaves the stored bill only with this save.
  expect(saved.blocks.detail!.map(({ mxid }) => mxid)).toEqual(left.map(({ mxid }) => mxid))
})

test('a remark typed in the details of a receipt belongs to the transfer', async () => {
  const saved = draft()
  await openEditor(saved.id)
  const details = await page.showRow(1) as ShowReceipt
  // Opening the details alone must not count as a change.
  expect([details.share.xtdh, page.verify_alter()]).toEqual([saved.blocks.detail![1]!.xtdh, false])
  details.share.zy = '柜台现金'
  // The remark reaches the row of the transfer when the details are left.
  back()
  expect([page.verifys.list[1]!.zy, page.verify_alter()]).toEqual(['柜台现金', true])
  await page.save()
  expect(saved.blocks.detail![1]!.zy).toBe('柜台现金')
})

// The third case has both accounts and is refused because they are the same. The expected empty id
// shows that nothing was saved.
test.each([
  [{}, 'save', '调出账户不能为空！'],
  [{ dcbh: 'ZH001' }, 'save', '调入账户不能为空！'],
  [{ dcbh: 'ZH001', drbh: 'ZH001' }, 'save', '调出账户和调入账户不能相同！'],
  [{ dblx: '资金调拨', dcbh: 'ZH001' }, 'clickImport', '调拨类型不是收银交款，不允许导入收款，请确认。'],
  [{}, 'clickImport', '调出编号不能为空，请确认。'],
] as const)('%o: %s says %s', async (order, action, message) => {
  await openEditor()
  Object.assign(page.order, order)
  await page[action]()
  expect([feedback.toast, page.id]).toEqual([message, ''])
})

test('an amount is taken to the cent, and only if it is a number', async () => {
  await openEditor()
  // The fraction of a cent is dropped, and the text after it leaves 1200.5 in place.
  page.setAmount('1,200.504')
  page.setAmount('一千')
  expect([page.order.doje, feedback.toast]).toEqual([1200.5, '请输入数字！'])
})

test('a draft without a handler gets the user, a cleared one stays cleared, and an effective one shows who handled it', async () => {
  const saved = draft()
  // Changed directly in the store, before the editor reads the bill.
  saved.header.jsr = ''
  await openEditor(saved.id)
  // The user is filled in as handler without making the bill count as altered.
  expect([page.client.jsr, page.verify_alter()]).toEqual(['周建国', false])
  // Unlike a handler that was missing, one that the user cleared isn't filled in again after
  // saving.
  Object.assign(page.client, { jsr: '请选择', jsrId: '' })
  await page.save()
  expect(page.client.jsr).toBe('请选择')
  saved.header.jsr = ''
  // An effective bill shows no handler instead of naming whoever opens it.
  saved.header.lczt = '生效'
  await openEditor(saved.id)
  expect(page.client.jsr).toBe('请选择')
})

test('an account chosen for the filter waits for the next load, and goes out with the other filters', async () => {
  const list = await open('/pages/allocation/allocation_list') as AllocationList
  await loaded(list)
  const all = list.list.total
  // The filters are taken by position, so this depends on the order in which the list declares
  // them.
  const [, kind, from, , remark] = list.filters
  const code = await choose(await (from as unknown as { open: () => Promise<ChooseAccount> }).open(), '对公账户')
  // Choosing returns to the list and sets the query, but the total stays until the reload.
  expect([front()!.page === list, list.list.total, from!.query()]).toEqual([true, all, { dcbh: code }])
  await list.reload()
  expect([list.list.total > 0, list.list.rows.every(({ dcbh }) => dcbh === code)]).toEqual([true, true])
  // Cleared so that the next load is narrowed by kind and remark alone.
  from!.clear()
  Object.assign(kind!, { chosen: { title: '资金调拨' } })
  Object.assign(remark!, { value: '备用金' })
  await list.reload()
  expect([list.list.total > 0, list.list.rows.every(({ dblx, zy }) => dblx === '资金调拨' && zy.includes('备用金'))]).toEqual([true, true])
})
