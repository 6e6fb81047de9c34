/*
 * Follows one scrap bill through saving, committing and rolling back, and compares the stock of
 * its goods at each stage.
 */
import { expect, test } from 'vitest'
import { stockLevels } from '../../../server/goods/stock'
import { addGoods, logInAs, refusalOf, startBackend } from '../../../server/testing'
import { sumOf } from '@/shared/numbers'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddScrap from './add_scrap'

test('what is written off leaves the warehouse, as far as it is there, and comes back with 回退', async () => {
  const { company } = startBackend()
  await logInAs('admin')
  const page = await open('/pages/scrap/add_scrap') as AddScrap
  page.order.sqbm = ''
  await page.save()
  expect(feedback.toast).toBe('申请部门不能为空！')
  page.order.sqbm = '仓储物流部'
  await addGoods(page, { goods_num: 100_000, bflb: '破损' })
  const [line] = page.orderdetail.list
  // Adds up every stock level with the goods number of the line, and is read afresh on each call.
  const balance = () => sumOf(stockLevels(company).filter(({ spbm }) => spbm === line!.spbm), (level) => level.balance)
  const before = balance()
  await page.save()
  // Saving lets the 100,000 pass; it is the commit that is refused for lack of stock.
  expect(await refusalOf(page.commit())).toContain('库存不足')

  page.orderdetail.list[0]!.goods_num = 3
  await page.save()
  await page.commit()
  expect([page.order.lczt, balance()]).toEqual(['生效', before - 3])
  await page.rollback()
  // Rolling back returns the 3 pieces, so the balance is exactly what it was.
  expect([page.order.lczt, balance()]).toEqual(['制订', before])
})
