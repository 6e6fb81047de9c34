/*
 * Tests the historical bill from draft to effective and back, the checks of its line editor, and
 * what a save does to handler and address. The helper stored() looks up the backend's record by
 * page.id, so it is of use only once the bill has been saved. Each test opens its own bill through
 * openBill, which waits for the reading to end.
 */
import { beforeEach, expect, test } from 'vitest'
import { addGoods, chooseCustomer, logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type AddHistory from './add_history'
import type HistoricalLineEditor from './add_shop_mx'

let backend: Backend
let page: AddHistory

const inFront = <T>() => front()!.page as T
const stored = () => backend.company.bills.find('history', page.id)!

async function openBill(query: Record<string, unknown> = {}) {
  page = await open('/pages/history/add_history', query) as AddHistory
  await until(() => expect(page.reading).toBe(false))
}

/** Adds the same goods for each document that they were sold on. */
const addLines = (...numbers: string[]) => addGoods(page, ...numbers.map((yddh) => ({ ydlx: '出库单', yddh, kdrq: '2024-05-06' })))

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('from a new bill to an effective one, back, and without the line that was removed', async () => {
  await openBill()
  // Goods can't be added before a customer is chosen: the toast says so and the page stays in
  // front.
  await page.addGoods()
  expect([feedback.toast, inFront()]).toEqual(['请先选择客户编码！', page])
  await page.save()
  expect(feedback.toast).toBe('客户编码不能为空！')

  await chooseCustomer()
  await addLines('CK1', 'CK2')
  const [line] = page.orderdetail.list
  expect(line).toMatchObject({ goods_num: 1, rowno: 1, yddh: 'CK1' })
  expect(Number(line!.jhje)).toBeGreaterThan(0)
  await page.save()
  expect([feedback.toast, page.heading, page.orderdetail.list.length]).toEqual(['保存成功！', '编辑历史单据', 2])
  // The backend keeps the line under other field names, with its numbers as text: goods_num as sl,
  // jhdj as dj, jhje as je.
  expect(stored().blocks.detail![0]).toMatchObject({ yddh: 'CK1', kdrq: '2024-05-06', sl: '1', dj: String(line!.jhdj), je: String(line!.jhje) })

  await page.commit()
  expect([page.order.lczt, page.editable]).toEqual(['生效', false])
  // The bill is no longer editable, so its line opens in the page that only shows it.
  await page.getIndex(page.orderdetail.list[0]!, 0)
  expect(front()!.path).toBe('/pages/history/show_shop_mx')
  stack.pop()
  await page.rollback()
  expect(page.order.lczt).toBe('制订')

  // A removed line counts as an unsaved change and blocks the commit. After the save, delid is
  // empty again, so the same id isn't sent for removal twice.
  page.removeLine(page.orderdetail.list[0]!)
  await page.commit()
  expect([feedback.toast, page.order.lczt]).toEqual(['请先保存信息！', '制订'])
  await page.save()
  expect([stored().blocks.detail!.map(({ yddh }) => yddh), page.orderdetail.delid]).toEqual([['CK2'], []])
})

test('a line says what it lacks, keeps its place in the bill, and refuses text as an amount', async () => {
  // The draft needs at least two lines, or the test couldn't show that the second one keeps its
  // place.
  await openBill({ id: backend.company.bills.of('history').find(({ header, blocks }) => header.lczt === '制订' && blocks.detail!.length > 1)!.id })
  const [first, second] = page.orderdetail.list
  await page.getIndex(second!, 1)
  const editor = inFront<HistoricalLineEditor>()
  expect([editor.heading, editor.shopinfo.jhdj]).toEqual(['编辑历史明细', second!.jhdj])
  const { shopinfo } = editor
  // The changes pile up on one line: each case fills what the one before lacked and leaves the
  // next gap. The first case empties two fields, and only the first of them is told. In the last
  // one the amount is filled, but it isn't a number.
  const refused: [change: object, message: string][] = [
    [{ ydlx: '', yddh: '' }, '原单类型不能为空！'], [{ ydlx: '订货单' }, '原单单号不能为空！'], [{ yddh: '1', kdrq: '' }, '原单日期不能为空！'],
    [{ kdrq: '2024-05-06', jhje: '' }, '折后单价不能为空！'], [{ jhje: '一百' }, '请输入数字！'],
  ]
  for (const [change, message] of refused) {
    Object.assign(shopinfo, change)
    editor.save()
    expect([feedback.toast, inFront()]).toEqual([message, editor])
  }
  // The amount is typed after the quantity, so it stands and the unit price follows: 1000 / 4 =
  // 250.
  editor.calculate('goods_num', '4', 'sl')
  editor.calculate('jhje', '1,000', 'jhje')
  editor.save()
  expect(page.orderdetail.list[0]).toBe(first)
  expect(page.orderdetail.list[1]).toMatchObject({ mxid: second!.mxid, goods_num: 4, jhdj: 250, jhje: 1000 })
})

test('a draft without a handler gets the current user; an address that was taken away stays away', async () => {
  await openBill()
  await chooseCustomer()
  Object.assign(page.client, { jsr: '请选择', jsrId: '', shdz: '' })
  await page.save()
  // The first save still sends an empty handler, and the page shows the current user only
  // afterwards; it takes the second save to store the name.
  expect([stored().header.jsr, page.client.jsr, page.client.shdz]).toEqual(['', '周建国', ''])
  await page.save()
  expect(stored().header.jsr).toBe('周建国')
})
