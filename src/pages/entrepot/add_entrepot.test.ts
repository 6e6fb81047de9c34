/*
 * Tests the warehouse editor against a fresh backend: saving the record, storing, renaming and
 * deleting its places, and how stock follows a place. Places are changed one at a time while the
 * record may hold unsaved input, so several checks look at both. Lost replies are simulated to see
 * that a retry makes no second place.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { stockLevels } from '../../../server/goods/stock'
import { logInAs, loseReply, startBackend, until } from '../../../server/testing'
import { sumOf } from '@/shared/numbers'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type WarehouseEditor from './add_entrepot'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

async function openWarehouse(query = {}): Promise<WarehouseEditor> {
  const page = await open('/pages/entrepot/add_entrepot', query) as WarehouseEditor
  // The page is still reading after it opens; values set before that ends could be overwritten.
  await until(() => expect(page.reading).toBe(false))
  return page
}

test('a new warehouse gets its places once it is saved, and they can be changed at once', async () => {
  const page = await openWarehouse()
  page.showLocation()
  // Without an id there is nothing a place could belong to, so the panel stays shut.
  expect([feedback.toast, page.isLocationShown]).toEqual(['请保存主表信息！', false])
  Object.assign(page.order, { ckmc: '北郊仓', mrck: true })
  await page.save()
  expect(page.order.ckbm).toBe('CK06')
  // The new warehouse was saved with `mrck` set, so a later login gets it as the default.
  expect((await logInAs('wangqiang')).defWarehouse?.ckmc).toBe('北郊仓')

  page.order.bz = '还没有保存'
  const store = (cwmc: string) => {
    page.location.cwmc = cwmc
    return page.saveLocation()
  }
  // Without an answer the panel stays open, and what is typed there meanwhile takes the place of the first try.
  const storeTwice = async (first: string, second: string) => {
    loseReply(backend, 'warehouse_position')
    await store(first)
    expect(page.isLocationShown).toBe(true)
    await store(second)
  }
  page.showLocation()
  await storeTwice('一楼', '一排')
  page.showLocation(page.locations[0])
  await storeTwice('二楼', '二排')
  page.showLocation()
  await store('二排')
  expect([feedback.toast, page.isLocationShown]).toEqual(['二排已经存在！', true])
  // One place is left after four tries. The first try was stored although its reply got lost, and
  // the following ones renamed it instead of adding others.
  expect(page.locations.map(({ cwmc }) => cwmc)).toEqual(['二排'])
  // The remark was never saved, yet reading the places again has not wiped it out.
  expect(page.order.bz).toBe('还没有保存')
  // Not awaited here, because the removal itself waits for the dialog that is answered next.
  const removing = page.removeLocation(page.locations[0]!)
  await until(() => feedback.dialogs[0]!.answer(true))
  await removing
  expect(page.locations).toEqual([])
})

test('a place that is known only in words stays', async () => {
  const [warehouse] = backend.company.warehouses
  // With the region fields empty, only the text in `ssdq` tells where the warehouse is, and saving
  // must not blank it.
  Object.assign(warehouse!, { province: '', city: '', district: '', ssdq: '苏州吴中' })
  const page = await openWarehouse({ id: warehouse!.warehouseId })
  await page.save()
  expect(warehouse).toMatchObject({ ssdq: '苏州吴中' })
})

test('goods stay where they are when a place gets another name, and keep it from being deleted', async () => {
  const { company } = backend
  const [warehouse] = company.warehouses
  // Stock is found by warehouse code and the name of the place, so a rename has to reach the stock
  // as well.
  const stockIn = (cwmc: string) => sumOf(stockLevels(company).filter((level) => level.ckbm === warehouse!.ckbm && level.cwmc === cwmc), ({ balance }) => balance)
  const before = stockIn('A区-1')
  expect(before).toBeGreaterThan(0)
  const page = await openWarehouse({ id: warehouse!.warehouseId })
  page.showLocation(page.locations[0])
  page.location.cwmc = '东区'
  await page.saveLocation()
  // The whole balance has moved to the new name and none is left under the old one.
  expect([stockIn('东区'), stockIn('A区-1')]).toEqual([before, 0])
  const removing = page.removeLocation(page.locations[0]!)
  await until(() => feedback.dialogs[0]!.answer(true))
  await removing
  expect([feedback.toast, page.locations.length]).toEqual(['东区已被使用，不能删除。', 3])
})
