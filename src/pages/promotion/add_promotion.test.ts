/*
 * Tests promotions on both bases: departments with channels, and named customers. Choosers are
 * driven by ticking positions in their loaded lists, and the results are checked on the page and
 * in the backend's stored bill. The first test takes a new promotion from a refused save to its
 * commit; the second changes an existing draft and switches its basis there and back.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import type { Chooser } from '@/families/chooser/chooser'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type ChooseGoods from '../goods/choose_shop'
import type AddPromotion from './add_promotion'
import type PromotionLineEditor from './add_shop_mx'

let backend: Backend
let page: AddPromotion

/**
 * The type is merely asserted, so the caller must know which page is in front.
 */
const inFront = <T>() => front()!.page as T
/**
 * Looks the bill up at each call, and needs the id that the page has once it is saved.
 */
const stored = () => backend.company.bills.find('promotion', page.id)!

async function openPromotion(query: Record<string, unknown> = {}) {
  page = await open('/pages/promotion/add_promotion', query) as AddPromotion
  await until(() => expect(page.reading).toBe(false))
}

/** Ticks rows of a chooser and takes them. */
async function choose(chooser: Promise<unknown>, ...positions: number[]) {
  const list = await chooser as Chooser
  await loaded(list)
  // Tapped in the order given, and that order shows later: positions 1 and 0 store KH00002 before
  // KH00001.
  for (const position of positions) list.tap(list.list.rows[position]!)
  list.confirm()
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('departments and channels are added to those chosen before, and saved with the goods', async () => {
  await openPromotion()
  await page.save()
  // A refused save leaves the bill without an id.
  expect([feedback.toast, page.id, page.unsaved]).toEqual(['促销日期从不能为空！', '', ''])

  Object.assign(page.order, { cxrqc: '2026-03-01', cxrqd: '2026-03-31' })
  await choose(open('/pages/department/choose_dept', { type: 3 }), 3)
  // A second visit adds to the first: the names and the ids both end up joined by commas.
  await choose(open('/pages/department/choose_dept', { type: 3 }), 4)
  await choose(open('/pages/department/choose_param', { type: 1 }), 0, 1)
  await choose(open('/pages/department/choose_param', { type: 1 }), 1, 2)
  const { cxbm, cxbmId, cxqd } = page.order
  expect([cxbm, cxbmId.split(',').map(Number), cxqd]).toEqual(['红旗路店,建材城店', [expect.any(Number), expect.any(Number)], '零售,家装公司'])

  const goods = await page.addGoods() as ChooseGoods
  await loaded(goods)
  await goods.editRow(goods.shoplist[0]!, 0)
  const editor = inFront<PromotionLineEditor>()
  expect(editor.shopinfo).toMatchObject({ ybzdj: 138, jk: '', jhdj: '' })
  // 0.8 of the standard price of 138 gives 110.4.
  editor.calculate('jk', '0.8', 'jk')
  editor.save()
  goods.confirm()
  expect(page.unsaved).not.toBe('')
  await page.save()
  expect(stored().header).toMatchObject({ cxrqc: '2026-03-01', cxyj: '部门渠道', cxbm, cxbmId, cxqd })
  // The stored line uses other names than the editor: jk becomes cxjk, jhdj becomes cxdj and ybzdj
  // becomes bzdj.
  expect(stored().blocks.detail).toMatchObject([{ spmc: '云境灰', cxjk: 0.8, cxdj: 110.4, bzdj: 138 }])

  await page.commit()
  await page.getIndex(page.orderdetail.list[0]!, 0)
  // After the commit, a tap on the line opens the page that shows it instead of the editor.
  expect([page.order.lczt, front()!.path, Number(inFront<PromotionLineEditor>().shopinfo.jhdj)]).toEqual(['生效', '/pages/promotion/show_shop_mx', 110.4])
})

test('customers are added to those chosen before; another basis takes away what belongs to the old one', async () => {
  await openPromotion({ id: backend.company.bills.of('promotion').find(({ header }) => header.lczt === '制订' && header.cxyj === '指定客户')!.id })
  const before = page.prepaids.list.map(({ mxid, khbm }) => [mxid, khbm])
  expect(before).toHaveLength(3)
  await choose(page.chooseCustomers(), 1, 0)
  await page.commit()
  // The added customers aren't saved yet, so the commit is refused and the bill stays a draft.
  expect([feedback.toast, page.order.lczt]).toEqual(['请先保存信息！', '制订'])
  // Awaited only after the answer, as the removal waits for its dialog.
  const removed = page.removeCustomer(page.prepaids.list[0]!)
  feedback.dialogs[0]!.answer(true)
  await removed
  await page.save()
  // Three customers less one plus two make four. Those kept have their old mxid, while rowno runs
  // from 1 without a gap.
  expect(stored().blocks.customerDetail!.map(({ mxid, khbm, rowno }) => [mxid, khbm, rowno])).toEqual([
    [...before[1]!, 1], [...before[2]!, 2], [expect.any(Number), 'KH00002', 3], [expect.any(Number), 'KH00001', 4],
  ])

  const lines = page.orderdetail.list.length
  const changing = page.changeBasis('部门渠道')
  feedback.dialogs[0]!.answer(true)
  await changing
  Object.assign(page.order, { cxbm: '门店', cxbmId: '7', cxqd: '零售' })
  await page.save()
  // The switch takes away the customers but leaves the goods lines.
  expect([stored().blocks.customerDetail, page.orderdetail.list.length]).toEqual([[], lines])
  // No dialog to answer this time, since there are no customers left to lose.
  await page.changeBasis('指定客户')
  await page.save()
  expect(stored().header).toMatchObject({ cxyj: '指定客户', cxbm: '', cxbmId: '', cxqd: '' })
})
