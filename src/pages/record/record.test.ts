/*
 * Tests the history pages of bills and the jump from a history entry to the bill it names. The
 * progress of an order and of an approval is asked from the server by bill number, while the
 * record of creation and change is taken from the editor that lies open beneath. The jump is also
 * tried by users who may not open the bill.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import { toBill } from '@/core/bill-jump'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type AddReceivables from '../receivables/add_receivables'
import type { BillHistory, History } from './history'

let backend: Backend

async function openHistory(page: string, xtdh: string) {
  const history = await open(`/pages/record/${page}`, { xtdh }) as BillHistory<'recordorder_list'>
  // Waits for loading to end, whether with rows or with an error.
  await until(() => expect(history.list.state).not.toBe('loading'))
  return history
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('the progress of an order leads to its delivery and to the receipts for that', async () => {
  const { bills } = backend.company
  const receipt = bills.of('receivables').at(-1)!
  // Goes backwards from a receipt to the delivery it pays, whose `dhdh` then names the order to
  // look up.
  const delivery = bills.find('delivery', receipt.blocks.writeoff![0]!.ydId)!
  const { entries } = await openHistory('record_order', delivery.header.dhdh)
  const numbers = entries.map(({ link }) => link!.text)
  expect(numbers).toContain(receipt.header.xtdh)
  expect(entries.find(({ title }) => title === '出库')!.link!.text).toBe(delivery.header.xtdh)
  await entries.find(({ link }) => link!.text === receipt.header.xtdh)!.link!.open()
  expect(front()!.address).toBe(`/pages/receivables/add_receivables?id=${receipt.id}`)
})

// The last figure counts requests: the first two cases are refused without asking the server, the
// third after one request. In none of them may a page open.
test.each([
  ['wangqiang', '期初应收', '打开单据失败！暂无当前单据,请前往网页端查看，请确认。', 0],
  ['kaoqin', '收款单', '打开单据失败！当前用户没有此单据权限，请确认。', 0],
  ['wangqiang', '收款单', '打开单据失败！当前用户没有此单据权限，请确认。', 1],
])('%s can not open %s', async (user, djlx, message, calls) => {
  await logInAs(user)
  // Set up after the login, whose own requests would otherwise be counted.
  const fetch = vi.spyOn(globalThis, 'fetch')
  await toBill(djlx, 'SK0')
  expect([feedback.toast, fetch.mock.calls.length, stack.length]).toEqual([message, calls, 0])
  fetch.mockRestore()
})

test('a receipt shows who made it, who changed it and how it was approved', async () => {
  const receipt = backend.company.bills.of('receivables').find(({ header }) => header.lczt === '制订')
  const editor = await open('/pages/receivables/add_receivables', { id: receipt!.id }) as AddReceivables
  await until(() => expect(editor.reading).toBe(false))
  // Kept, because the change time is overwritten below and has to be put back before the receipt
  // is sent for approval.
  const { xgsj } = editor.czrecord
  // With nobody named in `xgr`, the time line shows the creation alone.
  Object.assign(editor.czrecord, { cjr: '李敏', cjsj: '2026-03-05 09:05:00', xgr: '' })
  const made = { time: '2026-03-05 09:05:00', title: '创建', lines: ['创建人：李敏'] }
  expect((await open('/pages/record/record_cz') as History).entries).toEqual([made])
  // Puts the editor on top again, since the next history page reads from it.
  stack.pop()
  Object.assign(editor.czrecord, { xgr: '王强', xgsj: '1772700000000' })
  expect((await open('/pages/record/record_cz') as History).entries).toEqual([made, { time: '1772700000000', title: '修改', lines: ['修改人：王强'] }])

  stack.pop()
  editor.czrecord.xgsj = xgsj
  await editor.apply.onapply()
  editor.apply.yjnr = '客户急用'
  await editor.apply.save_apply()
  const { entries } = await openHistory('record_lc', editor.order.xtdh)
  // Nobody has decided yet, so the result is a dash, while the applicant's remark already shows.
  expect(entries).toMatchObject([{ title: '周建国 发起', lines: ['结果：—', '意见：客户急用'] }])
})
