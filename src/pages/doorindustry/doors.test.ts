/*
 * Tests the door measurement page together with its line editor and choosers, against a backend
 * that is started anew for each test. They type sizes and counts as a user would, compare the
 * quantities and amounts that follow, and check what is stored. Each test begins with the editor
 * of one door line in front.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type ChooseGoods from '../goods/choose_shop'
import type AddDoorMeasurement from './add_doorindustry'
import type ChooseDoorParameter from './add_params'
import type DoorLineEditor from './add_shop_mx'

let backend: Backend
let page: AddDoorMeasurement
let editor: DoorLineEditor

const door = { spbm: '100027', spmc: '平板门', spgg: '900*2100', clcc: '900*2100', xdcc: '900*2100', ybzdj: 100, jhdj: 100, jk: 1, jhje: 100, spdj: '优等品', ckbm: 'CK01', goods_num: 1 }

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  page = await open('/pages/doorindustry/add_doorindustry') as AddDoorMeasurement
  page.orderdetail.list = [door as unknown as (typeof page.orderdetail.list)[0]]
  await page.getIndex(page.orderdetail.list[0]!, 0)
  editor = front()!.page as DoorLineEditor
})

/** A size is typed, and its input left. */
function type(field: 'clcc' | 'xdcc', size: string) {
  // The old toast is cleared first, so that what is returned can only come from this input.
  feedback.toast = ''
  editor.shopinfo[field] = size
  editor.changed(field)
  return feedback.toast
}

test.each([
  ['900x2100', '请输入宽*高！'], ['*2100', '宽度必须为数字！'], ['900*', '高度必须为数字！'], ['900*2100*4a', '厚度必须为数字！'], ['-900*2100', '宽度必须为数字！'],
])('%s is no size: nothing follows from it, and it is not stored', (size, problem) => {
  // One door gives 0.9 × 2.1 = 1.89. That figure has to survive the bad size typed next.
  editor.calculate('ts', '1', 'ts')
  expect(type('clcc', size)).toBe(problem)
  expect(editor.shopinfo).toMatchObject({ xdcc: '900*2100', goods_num: 1.89 })
  // Saving checks the size again: the same message appears and the editor stays in front.
  editor.save()
  expect([feedback.toast, front()!.page]).toEqual([problem, editor])
})

test('a door costs by its measured size, and is ordered by another one', () => {
  type('clcc', '800*2000*40')
  expect(editor.shopinfo).toMatchObject({ xdcc: '800*2000*40', goods_num: 1 })
  // Two doors of 0.8 × 2 make 3.2, and 3.2 × 100 makes 320. The thickness of 40 plays no part.
  editor.calculate('ts', '2', 'ts')
  expect(editor.shopinfo).toMatchObject({ jjsl: 3.2, goods_num: 3.2, xdsl: 3.2, jhje: 320 })
  type('xdcc', '790*1990')
  editor.shopinfo.jjfs = '按长度'
  editor.changed('jjfs')
  // The figures match one width plus two heights for each door: (0.8 + 2 × 2) × 2 = 9.6 as
  // measured, and (0.79 + 2 × 1.99) × 2 = 9.54 as ordered.
  expect(editor.shopinfo).toMatchObject({ jjsl: 9.6, goods_num: 9.6, xdsl: 9.54 })
  editor.calculate('ts', '0', 'ts')
  editor.save()
  expect(feedback.toast).toBe('数量不能为0！')
})

test('a new door is one door of the usual size, at its whole price', async () => {
  Object.assign(page.client, { khbm: 'KH00001' })
  // Takes away the editor opened in `beforeEach`, so that the goods are chosen from the
  // measurement page itself.
  stack.pop()
  const goods = await page.addGoods() as ChooseGoods
  goods.searchinfo = '平板门'
  await goods.search()
  await goods.editRow(goods.shoplist[0]!, 0)
  ;(front()!.page as DoorLineEditor).save()
  // The amount is 1.89 × 890 = 1682.1, not the price of a single piece.
  expect(goods.shoplist2).toMatchObject([{ ts: 1, clcc: '900*2100', jjsl: 1.89, goods_num: 1.89, jhje: 1682.1 }])
})

test('what was chosen for a door is stored with it, and 下单尺寸 stays when it is opened again', async () => {
  const chooser = await open('/pages/doorindustry/add_params', { type: 2 }) as unknown as ChooseDoorParameter
  await loaded(chooser)
  expect(chooser.heading).toBe('选择格条(3)')
  chooser.tap(chooser.list.rows[1]!)
  editor.is_yj('lc')
  editor.calculate('ts', '1', 'ts')
  // The measured size goes first, since it is carried over to `xdcc`; the ordered size typed after
  // it then differs.
  type('clcc', '800*2000')
  type('xdcc', '790*1990')
  editor.save()

  await page.getIndex(page.orderdetail.list[0]!, 0)
  expect((front()!.page as DoorLineEditor).shopinfo).toMatchObject({ clcc: '800*2000', xdcc: '790*1990', gtiao: '田字格', lc: 1 })
  ;(front()!.page as DoorLineEditor).save()
  Object.assign(page.doorindustry, { clyj: '手工录入', yyrq: '2026-05-01', cly: '李敏' })
  page.client.khbm = 'KH00001'
  await page.save()
  expect(feedback.toast).toBe('测量日期不能为空！')
  page.doorindustry.clrq = '2026-05-02'
  await page.save()
  await until(() => expect(page.reading).toBe(false))
  const { detail } = backend.company.bills.find('doorindustry', page.id)!.blocks
  // The stored quantity follows the measured size, 0.8 × 2 = 1.6, and `spgg` holds that size too.
  expect(detail).toMatchObject([{ spgg: '800*2000', xdcc: '790*1990', gtiao: '田字格', lc: 1, sl: 1.6 }])
  expect(JSON.stringify(detail)).not.toContain('请选择')
  expect(page.orderdetail.list[0]).toMatchObject({ spgg: '800*2000', goods_num: 1.6 })
})
