/*
 * Takes a purchase return from the goods chooser to a committed bill, against the test backend.
 * The line asks for far more than its batch holds, so the first commit has to be refused with the
 * shortfall. The second one asks for exactly the balance and has to bring it down to 0.
 */
import { expect, test } from 'vitest'
import { stockLevels } from '../../../server/goods/stock'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import type { GoodsChooser } from '@/families/goods/choose-goods'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type AddPurchaseReturn from './add_return'
import type PurchaseReturnLine from './add_shop_mx'

test('where no warehouse is the default one, goods go back from where their batch lies, and no more than lie there', async () => {
  const { company } = startBackend()
  await logInAs('admin')
  // Without a default warehouse the line's place can come from the chosen batch alone.
  for (const warehouse of company.warehouses) warehouse.mrck = false
  for (const { header } of company.bills.of('dinhuo', 'delivery', 'amountdelivery')) header.zhzt = ''
  const page = await open('/pages/purchasereturn/add_return') as AddPurchaseReturn
  Object.assign(page.client, { gysbm: 'GYS014', gysmc: '南山瓷砖批发' })
  const chooser = await page.addGoods() as GoodsChooser
  await loaded(chooser)
  const [{ spbm, shhkj, ckbm, cwmc }] = chooser.shoplist as [GoodsChooser['shoplist'][0]]
  // Reads the balance anew at each call, for the same goods, batch, warehouse and place.
  const lying = () => stockLevels(company).find((level) => level.spbm === spbm && level.pc === shhkj && level.ckbm === ckbm && level.cwmc === cwmc)!.balance
  await chooser.editRow(chooser.shoplist[0]!, 0)
  const line = front()!.page as PurchaseReturnLine
  line.calculate('goods_num', '99999', 'sl')
  // `calculate` is not awaited, so it gets 50 ms before the line is saved.
  await new Promise((resolve) => setTimeout(resolve, 50))
  line.save()
  chooser.confirm()
  expect(page.orderdetail.list).toMatchObject([{ goods_num: 99999, pc: shhkj, ckbm, cwmc }])

  const commit = async () => {
    await page.save()
    const committing = page.commit()
    // A refusal shows a dialog, a success changes the state; waiting for the dialog alone would
    // hang on the second commit.
    await until(() => expect(feedback.dialogs.length || page.order.lczt === '生效').toBeTruthy())
    const [refusal] = feedback.dialogs
    refusal?.answer(true)
    await committing
    return refusal?.content
  }
  const before = lying()
  // With 40 pieces lying there, the message has to name 99999 - 40 = 99959.
  expect(await commit()).toBe(`云境灰的库存不足，还差${99999 - before}片！`)
  page.orderdetail.list[0]!.goods_num = before
  expect([await commit(), lying()]).toEqual([undefined, 0])
})
