/*
 * Tests how processing is entered for goods lines, from the choosers through the bill to what the
 * backend stores. Each test starts with a new backend, a login and an open draft order. The goods
 * chooser is opened on top of that order and the category chooser on top of whichever page is
 * being edited, so the order of opening decides where a choice is written.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type AddOrder from '../dinhuo/add_order'
import type SettlementLineEditor from '../processing/add_shop_mx'
import type ChooseProcessedGoods from './choose_jiagong_shop'
import type ChooseProcessingCategory from './choose_jiagong_type'

let backend: Backend
let order: AddOrder

async function openOrder() {
  // Needs a draft with at least three goods lines and no processing yet, or the counts below would
  // not hold.
  const { id } = backend.company.bills.of('dinhuo').find(({ header, blocks }) => header.lczt === '制订' && blocks.detail!.length > 2 && !blocks.machining?.length)!
  order = await open('/pages/dinhuo/add_order', { id }) as AddOrder
  await until(() => expect(order.reading).toBe(false))
  // Just the first two lines get jg, and the goods chooser then offers two. The quantities 10 and
  // 11 come back as jgqsl, and the numbered names give the search something to tell apart.
  order.orderdetail.list.forEach((line, index) => Object.assign(line, { jg: index < 2, goods_num: 10 + index, spmc: `砖${index}` }))
}

const openGoods = async () => await open('/pages/process/choose_jiagong_shop') as ChooseProcessedGoods

async function chooseCategory(name: string, query = {}) {
  const page = await open('/pages/process/choose_jiagong_type', query) as ChooseProcessingCategory
  // The rows arrive after the page has opened, so looking for a name at once could find nothing.
  await until(() => expect(page.list.rows.length).toBeGreaterThan(0))
  page.choose(page.list.rows.find(({ jgmc }) => jgmc === name)!)
}

/** Enters what is done to a line that the chooser shows. */
async function enter(page: ChooseProcessedGoods, index: number, category: string, jjsl: number) {
  // The index counts in the shown list, so after a search 0 means the first line found.
  page.getIndex(page.list[index]!)
  // The quantities go in before the category, because choosing one works out the amount from jjsl.
  Object.assign(page.machining, { jghsl: 6, jjsl })
  await chooseCategory(category)
  page.jiagongsave()
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  await openOrder()
})

test('processing is entered line by line, survives a search, and is saved with its goods line', async () => {
  const page = await openGoods()
  expect(page.heading).toBe('选择加工商品(2)')
  await enter(page, 0, '踏步砖', 6)
  page.searchinfo = '砖1'
  page.search()
  await enter(page, 0, '45°倒角', 4)
  // One line is shown after the search, yet both entries count, since they are gathered from all
  // offered lines: 210 + 60 = 270.
  expect([page.list.length, page.machiningnumber, page.machiningsum]).toEqual([1, 2, 270])
  page.confirm()

  expect(front()!.page).toBe(order)
  const idle = await openGoods()
  // Confirming without a new entry adds nothing: the chooser starts from new copies, so what was
  // entered earlier isn't handed over twice.
  idle.confirm()
  expect([order.machininginfo.list.length, order.machininginfo.machiningsum]).toEqual([2, 270])
  // Not awaited yet, because saving may stop at a dialog that has to be answered first.
  const saving = order.save()
  await until(() => expect(feedback.toast || feedback.dialogs.length).toBeTruthy())
  feedback.dialogs[0]?.answer(false)
  await saving
  const { detail, machining } = backend.company.bills.find('dinhuo', order.id)!.blocks
  expect(machining!.map(({ detailId, jczbm, jgqsl, jglb, jjdw, jgje }) => [detailId, jczbm, jgqsl, jglb, jjdw, jgje].join())).toEqual([
    `${detail![0]!.mxid},${detail![0]!.spbm},10,踏步砖,块,210`, `${detail![1]!.mxid},${detail![1]!.spbm},11,45°倒角,米,60`,
  ])
})

test('an entry needs its quantities, and one that is left unfinished reaches nobody', async () => {
  const page = await openGoods()
  page.getIndex(page.list[0]!)
  // The cases build on each other: each types what the one before lacked, and so gets as far as
  // the next refusal.
  for (const [typed, refusal] of [
    [{ jgqsl: '0' }, '加工前数量不能为空！'], [{ jgqsl: '3' }, '加工后数量不能为空！'], [{ jghsl: '3', jjsl: '两米' }, '请输入数字！'],
    [{ jjsl: '2', jgxq: 'drop table' }, '保存信息含有特殊字符！'],
  ] as const) {
    Object.assign(page.machining, typed)
    page.jiagongsave()
    expect([feedback.toast, page.shown]).toEqual([refusal, true])
  }
  page.confirm()
  expect(order.machininginfo.list).toEqual([])
  // The entries hang on copies of the lines, so the order's own lines stay as they were.
  expect(order.orderdetail.list.some((line) => 'machining' in line)).toBe(false)
})

test('each opener gets the category where it edits, with what follows from the price', async () => {
  // The order keeps its entry in machininginfo, the settlement editor in the page itself. The
  // first comes to 3 × 10 = 30, the second to 2 × 15 = 30, and with 5 of other costs to 35.
  Object.assign(order.machininginfo.info, { jghsl: 5, jjsl: 3 })
  await chooseCategory('开槽', { type: 2 })
  expect(order.machininginfo.info).toMatchObject({ jglb: '开槽', jjdw: '米', jgdj: 10, jgje: 30, jghsl: 5 })

  const settled = await open('/pages/processing/add_shop_mx') as SettlementLineEditor
  Object.assign(settled.share, { jjsl: 2, qtje: 5 })
  await chooseCategory('开孔', { type: 3 })
  expect(settled.share).toMatchObject({ jglb: '开孔', jjdw: '个', jgdj: 15, jgje: 30, yfje: 35 })
})

test('goods can be processed in several ways, and one of them taken back', async () => {
  for (const category of ['开槽', '开孔']) {
    // Opened anew for each category, so the same goods line is offered without an entry and the
    // second way is added beside the first.
    const page = await openGoods()
    await enter(page, 0, category, 1)
    page.confirm()
  }
  order.machininginfo.remove(order.machininginfo.list[1]!)
  expect(order.machininginfo.list.map(({ machining }) => machining.jglb)).toEqual(['开槽'])
})
