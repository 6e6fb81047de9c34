/*
 * Tests the line editor and the purchase pages around it against a backend started afresh for each
 * test. The helpers put a chooser of goods on the page stack with one line to edit, or open a new
 * purchase with a supplier filled in. The tests then work on whichever page is in front and
 * compare what the chooser or the bill holds afterwards.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import type { GoodsLine } from '@/shared/lines'
import type { GoodsChooser } from '@/families/goods/choose-goods'
import type { PurchaseLineEditor } from '@/families/goods/purchase-line'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type GoodsEditor from '../goodsrecord/add_goodsrecord'
import type AddPurchaseReturn from '../purchasereturn/add_return'
import type AddPurchase from './add_purchase'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/**
 * Looked up on each call, because the page in front changes while a test runs.
 */
const editor = () => front()!.page as PurchaseLineEditor
/**
 * The default warehouse arrives after the page has opened, so a test that reads or overwrites it
 * has to wait for this first.
 */
const placed = () => until(() => expect(editor().shopinfo.ckmc).toBe('一号仓'))

/** Opens the line editor as a chooser of goods does. */
async function openGoods(goods: GoodsLine, { ordertype = 4, line = '/pages/purchase/add_shop_mx' } = {}) {
  // A page left by an earlier opening in the same test would otherwise stay beneath the new one.
  stack.splice(0)
  const chooser = await open('/pages/goods/choose_shop', { ordertype }) as GoodsChooser
  await loaded(chooser)
  // The goods come from 二号仓, so a line that ends in 一号仓 shows that the default took over. Index -1
  // stands for a line that isn't in the list yet; `goods` comes last and can override any field.
  Object.assign(chooser, { checkshopinfo: { goodsId: 1, spbm: '100001', spdj: '优等品', dw: '片', bzgg: 3, ckbm: 'CK02', ckmc: '二号仓', cwmc: 'A区-2', ...goods }, checkindex: -1 })
  await open(line)
  return chooser
}

// The quantity is 1 here, so price and amount are equal. In the first row 12.5 / 20 = 0.625 is
// shown as '0.63'; without a bzjj to divide by, jk stays 0.
test.each([
  ['what the supplier offers', { zhdj: 12.5, ckjj: 10, bzjj: 20 }, { jhdj: 12.5, jhje: 12.5, jk: '0.63', zqje: 20 }],
  ['what they usually cost', { ckjj: 10 }, { jhdj: 10, jhje: 10, jk: 0 }],
  ['no price where nobody knows one', {}, { jhdj: '', jhje: '', jk: 0 }],
])('new goods begin with %s, in the default warehouse', async (_, goods, expected) => {
  await openGoods(goods)
  await placed()
  expect(editor().shopinfo).toMatchObject({ ...expected, cwmc: '请选择' })
})

test('a line keeps its warehouse and its figures when it is opened again, and what it was made from', async () => {
  const chooser = await openGoods({ ckjj: 10, bzjj: 10 })
  await placed()
  // Set only after placed(), or the default warehouse could still overwrite it.
  Object.assign(editor().shopinfo, { ckbm: 'CK03', ckmc: '卫浴仓' })
  editor().calculate('jhje', '100', 'jhje')
  editor().step(1)
  editor().step(1)
  // The amount is typed again because the two steps have raised the quantity to 3. The price then
  // follows from it: 100 / 3 = 33.333.
  editor().calculate('jhje', '100', 'jhje')
  editor().save()
  // With 3 pieces to a box, 3 pieces make 1 full box and 0 loose ones.
  expect(chooser.shoplist2[0]).toMatchObject({ goods_num: 3, jhdj: 33.333, jhje: 100, xs: 1, ps: 0 })
  // These fields have no input of their own in this test, so they survive only if the editor
  // carries them through.
  Object.assign(chooser.shoplist2[0]!, { dhid: 7, dhdh: 'DH7' })
  await chooser.editLine(chooser.shoplist2[0]!, 0)
  // Gives whatever starts on opening time to finish, so that a default warehouse written late
  // would show up below.
  await new Promise((resolve) => setTimeout(resolve, 50))
  editor().save()
  expect(chooser.shoplist2).toMatchObject([{ ckmc: '卫浴仓', jhje: 100, dhid: 7, dhdh: 'DH7' }])
})

/** A new purchase from the maker of a brand */
async function buyFrom(name: string) {
  const page = await open('/pages/purchase/add_purchase') as AddPurchase
  const { gysbm, gysmc } = backend.company.suppliers.find((supplier) => supplier.gysmc.startsWith(name))!
  Object.assign(page.client, { gysbm, gysmc })
  return page
}

test('another grade is bought for what that one costs, unless a price was typed', async () => {
  const { goods, prices } = backend.company
  const { spbm } = goods.find(({ spmc }) => spmc === '雪山白')!
  // Gives this grade prices of its own, so that a change of grade must change the figures.
  Object.assign(prices.find((price) => price.spbm === spbm && price.spdj === '一等品')!, { ckjj: 50, bzjj: 62.5 })
  const chooser = await (await buyFrom('东麓')).addGoods() as GoodsChooser
  await loaded(chooser)
  await chooser.editRow(chooser.shoplist.find((row) => row.spbm === spbm && row.spdj === '优等品')!, 0)
  await placed()
  const take = async (spdj: string) => {
    editor().shopinfo.spdj = spdj
    await editor().changed('spdj')
    const { bzjj, ckjj, jhdj, jhje, jk } = editor().shopinfo
    // jk can be text or a number, as the first test shows, so it is converted before comparing.
    return [bzjj, ckjj, jhdj, jhje, Number(jk)]
  }
  // No price was typed yet, so it follows the grade: 50 / 62.5 = 0.8.
  expect(await take('一等品')).toEqual([62.5, 50, 50, 50, 0.8])
  editor().calculate('jhdj', '45', 'jhdj')
  // The typed 45 stays while the reference prices change, and jk is worked out anew: 45 / 79.36 =
  // 0.567, rounded to 0.57.
  expect(await take('优等品')).toEqual([79.36, 79.36, 45, 45, 0.57])
})

test('what is to be kept in stock is suggested before it has ever lain there, as long as it is sold', async () => {
  const record = await open('/pages/goodsrecord/add_goodsrecord') as GoodsEditor
  // The minimum stock of 50 is what the suggestion below is measured against.
  Object.assign(record.goodsrecord, { spbm: 'X1', spmc: '晨雾', ppmc: '东麓陶瓷', dw: '片', zxkc: '50' })
  await record.save()
  const page = await (await buyFrom('东麓')).suggest() as GoodsChooser
  const found = async () => {
    page.searchinfo = 'X1'
    await page.search()
    return page.shoplist
  }
  // Nothing lies in stock, so all 50 are suggested, and no purchase price is known yet.
  expect(await found()).toMatchObject([{ spdj: '优等品', goods_num: 50, sumsskc: 0, ckjj: '' }])
  backend.company.goods.find(({ spbm }) => spbm === 'X1')!.qy = false
  expect(await found()).toEqual([])
})

test('a return asks for a price only where it shows one', async () => {
  for (const [type, told] of [['0', '单价不能为空！'], ['1', '']] as const) {
    // The toast outlives a round, so the message of type 0 would still be there when type 1
    // expects none.
    feedback.toast = ''
    const chooser = await openGoods({}, { line: `/pages/purchasereturn/add_shop_mx?type=${type}` })
    await placed()
    expect(editor().rows.some(({ field }) => field === 'jhdj')).toBe(type === '0')
    editor().save()
    // With a price row the empty price stops the save and no line arrives; without one the line is
    // taken.
    expect([feedback.toast, chooser.shoplist2.length]).toEqual([told, told ? 0 : 1])
  }
})

test('the quantity return is the same bill with rights and a line editor of its own', async () => {
  const { id } = backend.company.bills.of('purchasereturn').find(({ header }) => header.lczt === '制订')!
  const page = await open('/pages/purchasereturn/add_return?type=1', { id }) as AddPurchaseReturn
  await until(() => expect(page.orderdetail.list).toHaveLength(1))
  // The bill is the same record, but each of its lines is sent with the ordertype of the quantity
  // return.
  expect([page.heading, page.body().slaves]).toMatchObject(['编辑数量采购退货单', { dets: { items: [{ ordertype: 21 }] } }])
  await page.getIndex(page.orderdetail.list[0]!, 0)
  expect(front()!.address).toBe('/pages/purchasereturn/add_shop_mx?type=1')
})

test('another basis begins without lines, the same one keeps them, and an order must be named', async () => {
  const { id } = backend.company.bills.of('purchase').find(({ header }) => header.lczt === '制订')!
  const page = await open('/pages/purchase/add_purchase', { id }) as AddPurchase
  await until(() => expect(page.orderdetail.list.length).toBeGreaterThan(1))
  // Remembered before the change, because the list is emptied and only delid still names these
  // lines.
  const ids = page.orderdetail.list.map(({ mxid }) => mxid)
  page.changeBasis('手工录入')
  expect(page.orderdetail.list).toHaveLength(ids.length)
  page.changeBasis('订货单号')
  // A different basis asks first; the lines go only after a yes.
  await until(() => feedback.dialogs[0]!.answer(true))
  // Lines that were already saved have to be listed in delid as well as leave the list.
  await until(() => expect([page.orderdetail.list, page.orderdetail.delid]).toEqual([[], ids]))
  await page.save()
  // The new basis has no order number yet, and check() requires gldh for 订货单号.
  expect(feedback.toast).toBe('关联单号不能为空！')
})
