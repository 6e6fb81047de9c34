/*
 * Tests the package bill against a simulated backend: saving and committing, sharing the package
 * price among the lines, and editing one line. The variables backend and page are shared by the
 * helpers. A new backend with a logged-in user stands before each test, and each test calls
 * openPackage before it touches page.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import { getNowDay } from '@/shared/dates'
import type { PriceLine } from '@/shared/prices'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type ChoosePackage from '../delivery/choose_group'
import type AddOrder from '../dinhuo/add_order'
import type AddGroup from './add_group'
import type PackageLineEditor from './add_shop_mx'

let backend: Backend
let page: AddGroup

const packageNamed = (name: string) => backend.company.bills.of('group').find(({ header }) => header.tcmc === name)!

/**
 * The page is open before its record has been read, so header and lines may be used only after
 * reading has turned false.
 */
async function openPackage(query: Record<string, unknown> = {}) {
  page = await open('/pages/group/add_group', query) as AddGroup
  await until(() => expect(page.reading).toBe(false))
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** The packages that a new order of today is offered */
async function offered() {
  const order = await open('/pages/dinhuo/add_order') as AddOrder
  const chooser = await open('/pages/delivery/choose_group', { kdrq: getNowDay(), xsbm: '红旗路店', khdj: '普通', xsqd: '零售', type: 1 }) as ChoosePackage
  await loaded(chooser)
  return { order, chooser, find: (name: string) => chooser.list.rows.find(({ tcmc }) => tcmc === name) }
}

test('a changed package reaches the orders once it is in force again', async () => {
  await openPackage({ id: packageNamed('单卫焕新套餐').id })
  await page.rollback()
  expect((await offered()).find('单卫焕新套餐')).toBeUndefined()
  // Cuts away the order and the chooser that offered() has opened; only the bottom entry of the
  // stack stays.
  stack.splice(1)

  await page.getIndex(page.orderdetail.list[0]!, 0)
  const editor = front()!.page as PackageLineEditor
  // One step up makes the quantity 2. The amount is then typed with its comma, and 2000 / 2 gives
  // the unit price 1000 that the order receives below.
  editor.step(1)
  editor.calculate('jhje', '2,000', 'jhje')
  editor.save()
  Object.assign(page.order, { tcmc: '双马桶套餐', khdj: '普通,会员' })
  // Unsaved changes block the commit, so the state is still 制订 until save has run.
  await page.commit()
  expect([feedback.toast, page.order.lczt]).toEqual(['请先保存信息！', '制订'])
  await page.save()
  await page.commit()
  expect([page.order.lczt, page.verify_alter()]).toEqual(['生效', false])

  const { order, chooser, find } = await offered()
  expect(find('双马桶套餐')).toMatchObject({ cxzje: page.cxzje, khdj: '普通,会员' })
  await chooser.choose(find('双马桶套餐')!)
  expect(order.orderdetail.list[0]).toMatchObject({ spmc: '虹吸连体马桶', goods_num: 2, jhdj: 1000, jhje: 2000, ybzdj: 1299, xslb: '套餐商品' })
})

test('the package price is shared by the standard amounts, in whole cents', async () => {
  // The 7s and the 0.7 are marks: a line that still carries them was not recalculated.
  const line = (jqje: number | string, goods_num = 1) => ({ jqje, goods_num, ybzdj: Number(jqje) / goods_num, jhdj: 7, jhje: 7, jk: 0.7 }) as PriceLine
  const amounts = () => page.orderdetail.list.map(({ jhje }) => jhje)
  await openPackage()
  page.orderdetail.list = [line(10), line(20, 2), line(30), line('')]
  // The first three count as numbers and are kept as 套餐定价, but nothing is shared out for a price
  // of zero or less. The last two are refused before they are stored, which leaves '-5'.
  for (const price of ['', '0', '-5', '一百', '1,5']) page.jeChange(price)
  expect([amounts(), page.order.tcdj, feedback.toast]).toEqual([[7, 7, 7, 7], '-5', '请输入数字！'])
  // The standard amounts add up to 60, so 10 gets 10 / 60 * 100 = 16.67, 20 gets 33.33 and 30 gets
  // 50. The line without a standard amount gets 0 and keeps its unit price and discount.
  page.jeChange('100')
  expect(amounts()).toEqual([16.67, 33.33, 50, 0])
  expect(page.orderdetail.list[1]).toMatchObject({ jhdj: 16.67, jk: 1.666 })
  expect(page.orderdetail.list[3]).toMatchObject({ jhdj: 7, jk: 0.7 })

  page.orderdetail.list = [line(10), line(10), line(10)]
  // Each third is rounded by itself, and the cent left over goes to no line: 3 * 33.33 = 99.99.
  page.jeChange('100')
  expect([amounts(), page.cxzje]).toEqual([[33.33, 33.33, 33.33], 99.99])
})

test('a line of a package opens as package goods, with what it costs by itself', async () => {
  await openPackage({ id: packageNamed('全屋木门套餐').id })
  // The line is marked 特价 first, to show that loading the editor puts 套餐商品 in its place.
  await page.getIndex(Object.assign(page.orderdetail.list[0]!, { xslb: '特价' }), 0)
  const editor = front()!.page as PackageLineEditor
  expect([editor.heading, editor.shopinfo.xslb, editor.shopinfo.jqje]).toEqual(['编辑套餐明细', '套餐商品', 8410.5])
  Object.assign(backend.company.prices.find(({ spbm }) => spbm === editor.shopinfo.spbm)!, { spdj: '一等品', bzdj: 1000 })
  const { jhdj } = editor.shopinfo
  editor.shopinfo.spdj = '一等品'
  await editor.changed('spdj')
  // The new standard price lifts the standard amount from 8410.5 to 9450, for 9.45 units. The
  // package's unit price stays, and its share of the standard price is worked out anew.
  expect(editor.shopinfo).toMatchObject({ ybzdj: 1000, jqje: 9450, jhdj, jk: 0.765 })
  editor.shopinfo.spdj = ''
  editor.save()
  expect([feedback.toast, front()!.page]).toEqual(['商品等级不能为空！', editor])
})
