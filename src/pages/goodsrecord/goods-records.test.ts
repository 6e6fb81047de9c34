/*
 * Follows goods records through their life: copying, pictures, kits, prices, sales, renaming and
 * deletion. The tests drive the real pages against a backend started for each of them, and look
 * both at the pages and at the backend's own data. Helpers enter a tile, open an order with its
 * goods chooser and take a fixed quantity, so the later figures rest on the tile's 3 pieces a box,
 * 0.64 square metres and 17.6 kg. Several pages stay open at once, and a test may go on using one
 * that is no longer in front.
 */
import { billKinds } from '@/shared/bill-kinds'
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { customerOf } from '../../../server/company/customers'
import { recordKinds } from '@/shared/record-kinds'
import { post } from '@/core/request'
import type { GoodsChooser } from '@/families/goods/choose-goods'
import type { RecordEditor } from '@/families/record/record-editor'
import type AddOrder from '@/pages/dinhuo/add_order'
import type OrderLine from '@/pages/dinhuo/add_shop_mx'
import type Categories from '@/pages/goodstype/goodstype_list'
import type AddPurchase from '@/pages/purchase/add_purchase'
import type PriceEditor from '@/pages/standardprice/add_standardprice'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type GoodsEditor from './add_goodsrecord'
import type PartEditor from './add_shop_mx'
import type GoodsRecords from './goodsrecord_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const inFront = <T>() => front()!.page as T

async function openEditor<T extends RecordEditor = GoodsEditor>(address = 'goodsrecord/add_goodsrecord', query = {}): Promise<T> {
  const page = await open(`/pages/${address}`, query) as T
  // A field set while the record is still being read could be overwritten by the reply.
  await until(() => expect(page.reading).toBe(false))
  return page
}

const tile = { spbm: 'X800', spmc: '晨雾', spgg: '800*800', ppmc: '东麓陶瓷', splb: '抛釉砖', dw: '片', dz: '17.6', bzdw: '箱', bzgg: '3' }

async function enterTile(): Promise<GoodsEditor> {
  const page = await openEditor()
  Object.assign(page.goodsrecord, tile)
  await page.save()
  return page
}

/** An order for a customer, with the goods chooser open */
async function order(customer: object): Promise<{ page: AddOrder, goods: GoodsChooser }> {
  const page = await open('/pages/dinhuo/add_order') as AddOrder
  Object.assign(page.client, customer)
  const goods = await openList<GoodsChooser>('/pages/goods/choose_shop', { ordertype: billKinds.dinhuo.lines.type })
  return { page, goods }
}

/** Takes 4 boxes and 2 pieces of the goods that the chooser lists first. */
async function take(goods: GoodsChooser) {
  await goods.editRow(goods.shoplist[0]!, 0)
  const line = inFront<OrderLine>()
  // Boxes first, then loose pieces: for the tile above, 4 * 3 + 2 = 14.
  line.calculate('xs', '4', 'xs')
  line.calculate('ps', '2', 'ps')
  line.save()
  return goods.shoplist2[0]!
}

test('a copy leaves the pictures of its original alone and needs a code of its own', async () => {
  const page = await openEditor(undefined, { id: backend.company.goods[0]!.goodsId })
  page.goodsrecord.bz = '改了'
  page.copy()
  // Copying with unsaved changes is refused, and the page still shows the original.
  expect([feedback.toast, page.id]).toEqual(['请先保存信息！', backend.company.goods[0]!.goodsId])
  await page.save()
  page.copy()
  await until(() => expect(page.attachments.files).toHaveLength(1))
  // Until the copy is saved it shows the original's picture and code, so its files must not be
  // changed: that would reach the original.
  expect([page.mayChangeFiles, page.code]).toEqual([false, '100001'])
  await page.save()
  // The refusal shows that the copy is sent as a new record; the same code would pass for the
  // original itself.
  expect(feedback.toast).toBe('100001已经存在！')
  page.goodsrecord.spbm = '100001B'
  await page.save()
  await until(() => expect(page.attachments.files).toHaveLength(0))
  expect(page.mayChangeFiles).toBe(true)
  const deleting = page.del()
  // The deletion waits for the dialog, so it is started without await and answered here; awaiting
  // it first would never end.
  await until(() => feedback.dialogs[0]!.answer(true))
  await deleting
  expect([backend.company.goods.length, backend.company.goods.some(({ spbm }) => spbm === '100001B')]).toEqual([38, false])
})

test('pictures of goods are for everyone to see, and for those who keep the records to change', async () => {
  const { goodsId: billId } = backend.company.goods[0]!
  const files = { billId, billType: recordKinds.goodsrecord.billType }
  await logInAs('fenxiao')
  const reply = await post('attachment_lilst', files)
  expect(reply.ok && reply.data.info).toHaveLength(1)
  expect((await post('attachment_remove', { ids: (reply.data as { info: { attachmentId: number }[] }).info[0]!.attachmentId })).ok).toBe(false)
})

test('goods that a chooser lacks are found there once they are saved, even if the reply was lost', async () => {
  const { goods } = await order({ khbm: backend.company.customers[0]!.khbm })
  await goods.add()
  const page = inFront<GoodsEditor>()
  Object.assign(page.goodsrecord, tile)
  // The record is stored but the page does not learn of it, so the next save must not create a
  // second one.
  loseReply(backend, 'goosrecord_save')
  await page.save()
  page.goodsrecord.dz = '-1'
  await page.save()
  expect(feedback.toast).toBe('单重kg不能小于0！')
  page.goodsrecord.dz = '18'
  // Two saves at the same time, as from a double tap, must also end in one record and one step
  // back.
  await Promise.all([page.save(), page.save()])
  expect(front()!.page).toBe(goods)
  await loaded(goods)
  expect(goods.shoplist).toMatchObject([{ spbm: 'X800', dz: 18, bzdj: '' }])
  expect(backend.company.goods.filter(({ spbm }) => spbm === 'X800')).toHaveLength(1)
})

test('a kit keeps its parts by what they are, not by their codes', async () => {
  const { company } = backend
  const kit = company.goods.find(({ spsx }) => spsx === '套件商品')!
  const page = await openEditor(undefined, { id: kit.goodsId })
  // Reading the lines in must not make the record count as changed.
  expect([page.orderdetail.list.length, page.unsaved]).toEqual([2, ''])
  const goods = await page.addGoods() as unknown as GoodsChooser
  await loaded(goods)
  await goods.editRow(goods.shoplist[0]!, 0)
  const part = inFront<PartEditor>()
  // An empty batch means that the kit takes any.
  expect(part.shopinfo.pc).toBe('')
  part.calculate('goods_num', '0', 'sl')
  part.save()
  expect(feedback.toast).toBe('数量不能为0！')
  part.calculate('goods_num', '3', 'sl')
  part.save()
  goods.confirm()
  page.orderdetail.remove(page.orderdetail.list[0]!)
  await page.save()
  const [, added] = page.orderdetail.list
  // The numeric mxid shows that the saved line has been given its id by the server.
  expect(added).toMatchObject({ goods_num: 3, sl: 3, mxid: expect.any(Number), url: company.goods[0]!.url })

  const other = await openEditor(undefined, { id: added!.goodsId })
  other.goodsrecord.spbm = 'A1'
  await other.save()
  back()
  // Read anew, the kit shows the part's new code, so the line is tied to the goods by goodsId.
  await page.initialize(page.id)
  expect(page.orderdetail.list[1]).toMatchObject({ spbm: 'A1', url: company.goods[0]!.url })
})

test('nobody sells goods that have got another code meanwhile, and what was counted by the piece stays pieces', async () => {
  const { page, goods } = await order(customerOf(backend.company.customers[0]!))
  await take(goods)
  goods.confirm()
  const record = await openEditor(undefined, { id: goods.shoplist2[0]!.goodsId })
  record.goodsrecord.spbm = 'A1'
  await record.save()
  await page.save()
  // The order's line still carries the old code, so the save fails and the order gets no id.
  expect([feedback.toast, page.id]).toEqual(['商品100001不存在，请重新选择！', ''])
  // The second change puts the unit back to 片, so that xnsp alone is what gets refused.
  for (const change of [{ dw: '平方' }, { dw: '片', xnsp: 1 }]) {
    Object.assign(record.goodsrecord, change)
    await record.save()
    expect(feedback.toast).toContain('不能修改单位')
  }
})

test('a new tile is sold at once, with its picture and price, and found whatever it is called later', async () => {
  const { company } = backend
  const page = await enterTile()
  await page.attachments.send(new File(['…'], 'tile.png', { type: 'image/png' }))
  await page.price()
  const price = inFront<PriceEditor>()
  // Two customers of the same channel and level, so that a price differing between them can only
  // come from the customer's own.
  const [friend, stranger] = company.customers.filter(({ xsqd, khdj }) => xsqd === '零售' && khdj === '普通')
  Object.assign(price.standardprice, { spdj: '优等品', bzdj: '100', ckjj: '55', khbm: friend!.khbm, khdj: '88' })
  await price.save()
  expect(price.id).toBeTruthy()

  await logInAs('limin')
  const known = await order({ khbm: friend!.khbm, xsbm: friend!.xsbm })
  expect(known.goods.shoplist[0]).toMatchObject({ spmc: '晨雾', url: expect.stringContaining('tile.png'), ybzdj: 100, bzdj: 88 })
  // 14 pieces: 14 * 0.64 = 8.96 square metres, 14 * 17.6 = 246.4 kg, and 14 * 88 = 1232 at the
  // friend's price.
  expect(await take(known.goods)).toMatchObject({ goods_num: 14, pf: 8.96, dzxj: 246.4, jhje: 1232 })
  const { page: sale, goods } = await order({ ...stranger, lxdh: '1', shdz: '某处' })
  // The stranger pays the standard price: 14 * 100 = 1400.
  expect((await take(goods)).jhje).toBe(1400)
  goods.confirm()
  await sale.save()

  await logInAs('admin')
  const purchase = await open('/pages/purchase/add_purchase') as AddPurchase
  Object.assign(purchase.client, company.suppliers.find(({ gysmc }) => gysmc.startsWith('东麓')))
  const offered = await purchase.addGoods() as GoodsChooser
  await loaded(offered)
  await offered.editRow(offered.shoplist[0]!, 0)
  inFront<OrderLine>().calculate('xs', '10', 'xs')
  inFront<OrderLine>().save()
  // Purchases count with ckjj: 10 boxes are 30 pieces, and 30 * 55 = 1650.
  expect(offered.shoplist2).toMatchObject([{ spmc: '晨雾', goods_num: 30, jhje: 1650 }])

  price.standardprice.bzdj = '110'
  await price.save()
  page.goodsrecord.spbm = 'X801'
  await page.save()
  const categories = await openList<Categories>('/pages/goodstype/goodstype_list')
  categories.edit(categories.list.rows[0]!.children![0]!.children![0]! as never)
  categories.param.mc = '通体砖'
  await categories.save()

  expect((await order({ khbm: stranger!.khbm })).goods.shoplist[0]).toMatchObject({ spbm: 'X801', splb: '通体砖', bzdj: 110 })
  // The saved sale follows the new code but keeps its amount; the 110 holds for later orders only.
  expect(company.bills.find('dinhuo', sale.id)!.blocks.detail).toMatchObject([{ spbm: 'X801', jhje: '1400' }])
  const { data } = await post('inventory_summary_list', { splb: '通体砖', spbm: 'X801' }) as { data: { rows: object[] } }
  // The 14 are those of the saved sale. The friend's line was never confirmed, so it does not
  // count.
  expect(data.rows).toMatchObject([{ spmc: '晨雾', ylsl: 0, zgsl: 14 }])

  const list = await openList<GoodsRecords>('/pages/goodsrecord/goodsrecord_list', { search: 'X801' })
  list.all()
  await list.using(false)
  // Goods out of use vanish from the chooser, so another row comes first although the record still
  // exists.
  expect((await order({ khbm: stranger!.khbm })).goods.shoplist[0]!.spbm).not.toBe('X801')
  list.all()
  const deleting = list.del()
  await until(() => feedback.dialogs.at(-1)!.answer(true))
  await deleting
  // Being out of use is not enough for deletion: the goods already appear in a saved sale.
  expect(feedback.toast).toContain('不能删除')
})
