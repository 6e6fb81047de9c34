/*
 * Checks orders that also record costs: their totals and profit, the sums in the line editor,
 * missing rights, copying and rolling back. `openOrder` sets the shared `page`; `openLine` puts
 * goods into that page before it opens the editor, so an order has to be open first. Lines that
 * are saved in the editor are then looked up in `page.orderdetail.list`.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { newSalesLine } from '@/shared/goods-line'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type AddCostOrder from './add_costdinhuo'
import type CostOrderLine from './add_shop_mx'

let backend: Backend
let page: AddCostOrder

/**
 * The first cost order in the given state; the sample data must contain one.
 */
const orders = (state: string) => backend.company.bills.of('costdinhuo').find(({ header }) => header.lczt === state)!

async function openOrder(query: Record<string, unknown>) {
  page = await open('/pages/costdinhuo/add_costdinhuo', query) as AddCostOrder
  await until(() => expect(page.reading).toBe(false))
}

/** Hands goods to the line editor, as the goods chooser does. */
async function openLine(goods: Record<string, unknown>): Promise<CostOrderLine> {
  // `checkindex` -1 marks a line that isn't in the order yet, and `shoplist2` is the order's own
  // list, so that saving adds to it. The values in `goods` come last and override the defaults.
  Object.assign(page, { shoplist2: page.orderdetail.list, checkindex: -1, checkshopinfo: { goodsId: 1, spbm: 'A', spdj: '优等品', ckbm: 'CK01', goods_num: 0, ...goods } })
  return await open('/pages/costdinhuo/add_shop_mx') as CostOrderLine
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('the profit is what the lines bring, less the advance and all costs; without a cost there is no rate', async () => {
  await openOrder({})
  const { list } = page.orderdetail
  for (const costs of [{ jhje: 1000, cbje: 500, qtfy: '' }, {}, { cbje: '100', qtfy: 50 }]) list.push({ ...newSalesLine(), ...costs })
  // Costs are 500 + 100 = 600, and the empty fields count as nothing. The profit is 1000 - 600 -
  // 50 = 350, and 350 / 600 gives 58 percent.
  expect([page.cbzje, page.qtzfy, page.yqlr, page.lrl]).toEqual([600, 50, 350, 58])
  page.order.yysje = 200
  expect([page.yqlr, page.lrl]).toEqual([150, 25])
  page.removeLine(list[0]!)
  // After the first removal, index 1 means the line that was third. Only the line without figures
  // is left, so the advance alone makes the profit -200.
  page.removeLine(page.orderdetail.list[1]!)
  expect([page.cbzje, page.yqlr, page.lrl]).toEqual([0, -200, undefined])
})

test('a line starts from the last purchase price; price, amount and quantity keep each other right', async () => {
  await openOrder({})
  const line = await openLine({ bzdj: 80, ybzdj: 100, ckjj: 12.5, goods_num: 4 })
  // Four pieces at 12.5 cost 50 and sell for 4 × 80 = 320; the discount is 80 / 100 = 0.8.
  expect(line.shopinfo).toMatchObject({ cbdj: 12.5, cbje: 50, jhdj: 80, jhje: 320, jk: 0.8 })
  line.calculate('goods_num', '3', 'sl')
  expect(line.shopinfo.cbje).toBe(37.5)
  // 1000 / 3 is rounded to a price of 333.33, but the amount stays 1000 and isn't counted back to
  // 999.99.
  line.calculate('cbje', '1,000', 'cbje')
  line.save()
  expect(page.orderdetail.list).toMatchObject([{ cbdj: 333.33, cbje: 1000, qtfy: '', jhje: 240 }])
  await page.getIndex(page.orderdetail.list[0]!, 0)
  const again = front()!.page as CostOrderLine
  // A price that the user empties is stored as 0; the last purchase price doesn't return.
  again.calculate('cbdj', '', 'cbdj')
  again.save()
  expect(page.orderdetail.list).toMatchObject([{ cbdj: 0, cbje: 0 }])
})

test('an amount that was typed for the quantity offered is stored as typed', async () => {
  await openOrder({})
  const line = await openLine({ bzdj: 80, ybzdj: 100, goods_num: 3, spgg: '800*800' })
  // Without a last purchase price the cost price stays empty, and the amount is counted as 0.
  expect(line.shopinfo).toMatchObject({ cbdj: '', cbje: 0 })
  line.calculate('cbje', '100', 'cbje')
  line.save()
  expect(page.orderdetail.list).toMatchObject([{ cbdj: 33.33, cbje: 100, pf: 1.92 }])
})

test('who may not see standard prices enters price and discount', async () => {
  // This user lacks the right to standard prices, so the price offered is empty and saving asks
  // for the discount.
  await logInAs('limin')
  await openOrder({})
  const line = await openLine({ bzdj: 80, ybzdj: 100 })
  expect(line.shopinfo).toMatchObject({ jhdj: '', jhje: '', jk: '', jqje: 100 })
  line.save()
  expect(feedback.toast).toBe('折扣不能为空！')
})

test('a copy with its costs becomes a new order, and later saves change that one', async () => {
  const source = orders('生效')
  await openOrder({ id: source.id, copyval: 1 })
  expect([page.heading, page.cbzje]).toEqual(['新增成本订货单', expect.any(Number)])
  const [costs, count] = [page.cbzje, backend.company.bills.of('costdinhuo').length]
  // The first round adds the order, the second must change it, hence `count + 1` below. `save`
  // isn't awaited at once because it may be waiting for the answer to a question.
  for (let time = 0; time < 2; time++) {
    const saving = page.save()
    await until(() => expect(feedback.toast || feedback.dialogs.length).toBeTruthy())
    feedback.dialogs[0]?.answer(false)
    await saving
  }
  const copy = backend.company.bills.find('costdinhuo', page.id)!
  expect([backend.company.bills.of('costdinhuo').length, page.cbzje, page.order.xtdh]).toEqual([count + 1, costs, copy.header.xtdh])
  // An empty whole-order amount is left out of the header altogether, not stored as an empty text.
  expect('zdss' in copy.header).toBe(false)
})

test('an effective order shows its lines with their costs, and is rolled back without a question', async () => {
  const source = orders('生效')
  source.header.ckzt = '未出库'
  // Deliveries that name the order are removed first, so that none stands in the way of rolling it
  // back.
  for (const delivery of backend.company.bills.of('delivery').filter(({ header }) => header.dhdId === source.id)) backend.company.bills.remove(delivery)
  source.blocks.cancel = [{ spbm: 'A', qxsl: 1 }]
  await openOrder({ id: source.id })
  const [line] = page.orderdetail.list
  await page.getIndex(line!, 0)
  expect([front()!.path, (front()!.page as CostOrderLine).shopinfo.cbdj]).toEqual(['/pages/costdinhuo/show_shop_mx', line!.cbdj])
  // No dialog is answered here: a question would leave this call waiting.
  await page.rollback()
  expect([page.order.lczt, page.cancelInfo.list]).toEqual(['制订', []])
})
