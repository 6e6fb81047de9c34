/*
 * Tests sales targets from entry to the figures they influence, with a fresh backend and the same
 * user logged in before each test. Some tests log in as someone else halfway, because defaults and
 * figures depend on who is asking. Rows are entered through the form that all four lists share, so
 * a row has to be stored before the next one is typed.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { customerOf } from '../../../server/company/customers'
import { logInAs, openList, startBackend, until } from '../../../server/testing'
import { getCurrentMonthFirst, getCurrentMonthLast, getNowDay } from '@/shared/dates'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddCustomer from '../yixiang/add_customer'
import type AddSales from './add_sales'
import type SalesList from './sales_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('wangqiang')
})

/**
 * Waits until the record has been read, so that what a test types isn't overwritten by it.
 */
const openTarget = async (id?: unknown) => {
  const page = await open('/pages/sales/add_sales', { id }) as AddSales
  await until(() => expect(page.reading).toBe(false))
  return page
}
const month = () => ({ startdate: getCurrentMonthFirst(), enddate: getCurrentMonthLast() })
const figures = async () => (await post('sales_target', month())).data as Record<string, number>

test('a target for a clerk raises what her ring asks for once it is effective; whom she has advised, and what they pay, is what she has reached', async () => {
  const { bills, customers, staff } = backend.company
  const clerk = staff.find(({ xm }) => xm === '李敏')!
  await logInAs('limin')
  // The backend starts with data of its own, so the test compares figures before and after instead
  // of expecting totals.
  const before = await figures()

  await logInAs('wangqiang')
  const page = await openTarget()
  expect([page.order.zrbm, page.order.zrr]).toEqual(['门店', '王强'])
  await page.save()
  expect(feedback.toast).toBe('目标名称不能为空！')
  // The dates are swapped on purpose: the first of the month as the end must be refused, though
  // the name is now there.
  Object.assign(page.order, { mbmc: '年底冲刺', ksrq: getCurrentMonthLast(), jsrq: getCurrentMonthFirst() })
  const [receipts] = page.lists
  receipts!.add()
  Object.assign(page.saleDetail, { rwcy: clerk.xm, rwcyId: clerk.employId, gh: clerk.gh, mbcs: '200000' })
  receipts!.store()
  await page.save()
  expect(feedback.toast).toBe('结束日期不能早于开始日期！')
  Object.assign(page.order, { ksrq: getCurrentMonthFirst(), jsrq: getCurrentMonthLast() })
  await page.save()
  expect([page.unsaved, receipts!.summoney, page.lists.map(({ list }) => list.length)]).toEqual(['', 200_000, [1, 0, 0, 0]])
  await page.commit()

  await logInAs('limin')
  const lead = await open('/pages/yixiang/add_customer') as AddCustomer
  Object.assign(lead.bills, { khly: '自然进店' })
  Object.assign(lead.client, { khmc: '新访客', lxdh: '13800000000', shdz: '学院路1号', xsqd: '零售' })
  await lead.save()
  // Belongs to another clerk, so the receipt counts for her through `dgy` and not through the
  // customer's own `ywy`.
  const customer = customers.find(({ ywy }) => ywy !== clerk.xm)!
  bills.add('receivables', { ...customerOf(customer), dgy: clerk.xm, kdrq: getNowDay(), lczt: '生效', skje: 50_000 })
  const after = await figures()
  // Amounts are told in units of 10,000: the target of 200,000 adds 20 and the receipt of 50,000
  // adds 5. The new lead is the 1 customer.
  expect((['amountTarget', 'amountReach', 'customerReach'] as const).map((figure) => after[figure]! - before[figure]!)).toEqual([20, expect.closeTo(5, 6), 1])
})

test('rows of all four kinds are entered in one form, edited by their places, and numbered anew', async () => {
  const page = await openTarget()
  const [receipts, , , orders] = page.lists
  const enter = (rows = receipts!, row: object) => {
    rows.add()
    Object.assign(page.saleDetail, row)
    return [rows.store(), feedback.toast]
  }
  // The member is asked for first, even though the figure is no number either.
  expect(enter(receipts, { mbcs: 'abc' })).toEqual([false, '请选择任务成员！'])
  // With a member chosen, the figure is looked at: 'abc' is refused and replaced by 0 in the form.
  expect([enter(receipts, { rwcy: '李敏', mbcs: 'abc' }), page.saleDetail.mbcs]).toEqual([[false, '请输入数字！'], 0])
  expect(enter(orders, { rwcy: '李敏', mbcs: '' })).toEqual([false, '请输入订单笔数'])
  for (const mbcs of ['1', '2', '3']) enter(receipts, { rwcy: `成员${mbcs}`, mbcs })
  enter(orders, { rwcy: '李敏', mbcs: '-5' })
  // Not awaited yet: the removal waits for its dialog, which is answered on the next line, so
  // awaiting here would never end.
  const removing = receipts!.remove(0)
  await until(() => feedback.dialogs[0]!.answer(true))
  await removing
  receipts!.edit(1)
  page.saleDetail.mbcs = '30'
  receipts!.store()
  // Of 1, 2, 3 the first was removed and the second place, holding 3, became 30. Numbers start at
  // 1 again for the other kind, and no ids are deleted because the removed row was never stored.
  expect(page.body().slaves).toMatchObject({
    dets: { items: [{ rowno: 1, mblx: 1, mbcs: '2' }, { rowno: 2, mblx: 1, mbcs: '30' }, { rowno: 1, mblx: 4, mbcs: '-5' }], deleteIds: [] },
  })
})

test('only a draft takes over whoever completes it', async () => {
  const { header } = backend.company.bills.effective('sales')[0]!
  header.zrr = ''
  await logInAs('admin')
  expect((await openTarget(header.id)).order.zrr).toBe('')
  header.lczt = '制订'
  const draft = await openTarget(header.id)
  // The name that was filled in is no unsaved change.
  expect([draft.order.zrr, draft.unsaved]).toEqual(['周建国', ''])
})

test('a list is narrowed by the name of a target and by who is responsible', async () => {
  const page = await openList<SalesList>('/pages/sales/sales_list')
  const [name, department] = page.filters as unknown as [{ value: string }, { chosen: object }]
  name.value = '开门红'
  await page.reload()
  expect(page.list.rows.map(({ lczt }) => lczt)).toEqual(['待审批'])
  name.value = ''
  department.chosen = { id: 1, name: '工程组' }
  await page.reload()
  // The set leaves one name if all rows agree; an empty list would fail, as it gives no name.
  expect([...new Set(page.list.rows.map(({ zrbm }) => zrbm))]).toEqual(['工程组'])
})
