/*
 * Enters quantity stock-ins through the pages, from choosing goods to saving and approving,
 * against a backend started anew for each test. The line editor shows no amount, so the figures
 * are read from the bill that the backend holds.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import { front, open } from '@/shell/stack'
import type AddStorage from '../entrybank/add_entrybank'
import type ChooseGoods from '../goods/choose_shop'
import type AddQuantityStorage from './add_amountentrybank'
import type QuantityStorageLineEditor from './add_shop_mx'

let backend: Backend
let page: AddQuantityStorage

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  page = await open('/pages/amountentrybank/add_amountentrybank') as AddQuantityStorage
  Object.assign(page.client, { gysbm: 'GYS001', gysmc: '东麓陶瓷股份' })
})

test('goods come in at their reference price, and bear the fees, without anybody seeing it', async () => {
  const chooser = await page.addGoods() as ChooseGoods
  await until(() => expect(chooser.shoplist.length).toBeGreaterThan(1))
  for (const index of [0, 1]) {
    // Two different prices tell which one a line takes: the 8 of ckjj comes back as cgdj, not the
    // 5 of zhdj.
    await chooser.editRow(Object.assign(chooser.shoplist[index]!, { ckjj: 8, zhdj: 5 }), index)
    const editor = front()!.page as QuantityStorageLineEditor
    expect(editor.amount).toBeUndefined()
    editor.save()
    chooser.checkindex = -1
  }
  chooser.confirm()
  page.fees.set(page.fees.list[0]!, '30')
  page.removeLine(page.orderdetail.list[0]!)
  await page.save()
  const { header, blocks: { detail } } = backend.company.bills.find('amountentrybank', page.id)!
  // With one of the two lines gone, the other bears the whole fee of 30, so its rkje is 8 + 30 =
  // 38, while zje in the header stays at 8 for the goods alone.
  expect([header.zje, detail!.map(({ cgdj, yf, rkje }) => [cgdj, yf, rkje].map(Number))]).toEqual([8, [[8, 30, 38]]])
})

test('what the warehouse has counted is priced and reviewed among the other stock-ins', async () => {
  const { company } = backend
  const line = { detailId: company.newId(), spbm: company.goods[0]!.spbm, spmc: '砖', sl: 2, ckbm: 'CK01', cgdj: 8, cgje: 16 }
  const bill = company.bills.add('amountentrybank', { gysbm: 'GYS001', rkyj: '手工录入' }, { detail: [line] })
  // Searching by the bill's own number makes the total 0 or 1, whatever else is in stock.
  const listed = async () => (await post('entrepot_list', { search: bill.header.xtdh, offset: 0, limit: 10 }) as { total?: number }).total
  const take = (editor: AddQuantityStorage | AddStorage, step: string) => editor.actions.find(({ label }) => label === step)!.run()
  expect(await listed()).toBe(0)
  await page.initialize(bill.id)
  await take(page, '物流审核')
  expect(await listed()).toBe(1)

  const priced = await open('/pages/entrybank/add_entrybank', { id: bill.id }) as AddStorage
  await until(() => expect(priced.reading).toBe(false))
  Object.assign(priced.orderdetail.list[0]!, { cgdj: 10, cgje: 20 })
  await priced.save()
  await take(priced, '财务审核')
  // The bill keeps its own kind although the page of another kind priced and saved it; 2 pieces at
  // 10 now make 20 instead of 16.
  expect([bill.header.lczt, Number(bill.header.zje), bill.kind]).toEqual(['生效', 20, 'amountentrybank'])
})

test('a line that is only looked at shows what it holds', async () => {
  page.bills.lczt = '生效'
  // A quantity of 0 has to stay 0, and the text "null" in dhdh has to show as empty.
  const line = { goods_num: 0, dhdh: 'null', spdj: '优等品' } as unknown as AddQuantityStorage['orderdetail']['list'][0]
  page.orderdetail.list = [line]
  await page.getIndex(line, 0)
  const viewer = front()!.page as QuantityStorageLineEditor
  expect([viewer.heading, viewer.shopinfo.goods_num, viewer.shopinfo.dhdh]).toEqual(['入库明细', 0, ''])
})
