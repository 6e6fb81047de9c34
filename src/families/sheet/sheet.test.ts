/*
 * Drives sheet pages through whole stories against a fresh backend: lost replies, two users at one
 * record, copies, and nodes that move in a tree. Refusals are read from `feedback.toast`, and
 * questions are answered through `feedback.dialogs`. Steps within a test build on each other,
 * since the sheet and the stored records carry over.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Row } from '../../../server/company/bill-store'
import { valuesOf } from '../../../server/company/parameters'
import { loaded, logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import type { TreeChooser } from '@/families/chooser/tree-chooser'
import type Parameters from '@/pages/entrepot/param_list'
import type Categories from '@/pages/goodstype/goodstype_list'
import type ProcessingCategories from '@/pages/process/process_list'
import { feedback } from '@/shell/feedback'
import { front } from '@/shell/stack'
import type { SheetList } from './sheet-list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** Ticks the rows with these ids, and deletes them. */
async function remove<Row extends object>(page: SheetList<Row>, ...rows: Row[]) {
  page.selection.clear()
  for (const row of rows) page.selection.add(page.idOf(row), row)
  // Not awaited yet: the deletion waits for the dialog that the next line answers, so awaiting it
  // here would never end.
  const deleting = page.del()
  await until(() => feedback.dialogs[0]!.answer(true))
  await deleting
}

test('what is entered in the sheet is stored once, although the reply was lost and more was typed', async () => {
  const page = await openList<Parameters>('/pages/entrepot/param_list', { type: 1 })
  const before = valuesOf(backend.company, '销售渠道')
  // A new sheet has nothing unsaved, because the record still equals the text it was opened with.
  expect([page.isOpen, page.sheetTitle, page.unsaved]).toEqual([true, '新增公共参数', ''])
  page.param.mc = '直播'
  await page.save()
  expect(feedback.toast).toBe('请输入类别！')
  page.param.ls = '销售渠道'
  // The record gets stored but the page doesn't learn of it, so the sheet stays open with the
  // value already on the server.
  loseReply(backend, 'public_save')
  await page.save()
  expect([page.isOpen, valuesOf(backend.company, '销售渠道')]).toEqual([true, [...before, '直播']])
  page.param.mc = '网络直播'
  // Two saves at once after a changed name: 网络直播 has to replace 直播, and appear once.
  await Promise.all([page.save(), page.save()])
  expect([page.isOpen, valuesOf(backend.company, '销售渠道')]).toEqual([false, [...before, '网络直播']])

  page.add()
  Object.assign(page.param, { mc: '网络直播', ls: '销售渠道' })
  await page.save()
  // A refused save keeps the sheet open with what was typed.
  expect([feedback.toast, page.isOpen, Boolean(page.unsaved)]).toEqual(['销售渠道中已有网络直播！', true, true])
})

test.each([
  ['entrepot/param_list', 'mc'], ['process/process_list', 'jgmc'], ['dispatchtype/dispatchtype_list', 'mc'], ['aftersaleType/aftersaleType_list', 'mc'],
  ['costtype/costtype_list', 'mc'], ['goodstype/goodstype_list', 'mc'], ['position/position_list', 'mc'],
])('of two who change one record of %s both find it saved, and nobody deletes what they have not seen', async (address, name) => {
  const openSheets = () => openList<SheetList<Row>>(`/pages/${address}`)
  // All three load before anything changes, so `hers` and `old` hold the earlier version once he
  // has saved.
  const [hers, his, old] = [await openSheets(), await openSheets(), await openSheets()]
  // In a tree it lies within another one.
  const rowIn = ({ list: { rows: [first] } }: SheetList<Row>): Row => first!.children?.[0] ?? first!
  for (const page of [hers, his]) page.edit(rowIn(page))
  his.param.bz = '他写的备注'
  await his.save()
  Object.assign(hers.param, { [name]: '她改的名称' })
  const saving = hers.save()
  await until(() => expect(feedback.dialogs[0]?.content).toContain('修改过'))
  feedback.dialogs[0]!.answer(true)
  await saving
  // She changed the name and he the remark. Her typed name is put on the newer record, and his
  // remark stays because she hadn't touched that field.
  expect([hers.isOpen, hers.param]).toMatchObject([true, { bz: '他写的备注', [name]: '她改的名称' }])
  await hers.save()
  // Opened again from the reloaded list, so this checks what was stored and not what was left in
  // the sheet.
  hers.edit(rowIn(hers))
  expect([feedback.toast, hers.param]).toMatchObject(['保存成功！', { bz: '他写的备注', [name]: '她改的名称' }])

  await remove(old, rowIn(old))
  expect(feedback.toast).toContain('修改过')
  // The first attempt was refused for the outdated row; `rowIn` now reads the row again from the
  // list.
  await remove(old, rowIn(old))
  expect(feedback.toast).not.toContain('修改过')
})

test('a copy takes its prices from exactly one row; a price of 0 is one, a word is none', async () => {
  const page = await openList<ProcessingCategories>('/pages/process/process_list')
  const [first, second] = page.list.rows
  for (const row of [first!, second!]) page.selection.add(row.typeId, row)
  page.copy()
  expect([feedback.toast, page.isOpen]).toEqual(['请选择一条记录！', false])
  // Takes the second tick away, which leaves exactly the first row to copy.
  page.selection.toggle(second!.typeId, second!)
  page.copy()
  // Id, number and name aren't among the copied fields, so they fall back to the blank record.
  expect(page.param).toMatchObject({ typeId: '', bh: '', jgmc: '', jjdw: first!.jjdw, skdj: first!.skdj, jgdj: first!.jgdj })
  Object.assign(page.param, { jgmc: '免费切边', skdj: '0', jgdj: '两元' })
  // 两元 is no number and is emptied, so the save asks for the price. The `0` in `skdj` counts as
  // filled in.
  page.checkNumber('jgdj')
  await page.save()
  expect(feedback.toast).toBe('请输入加工单价！')
  page.param.jgdj = '2'
  await page.save()
  expect(page.list.rows[0]).toMatchObject({ bh: 'JG014', jgmc: '免费切边', skdj: 0, jgdj: 2 })
})

test('a node keeps what was typed while its parent is chosen, and no place can hide it', async () => {
  const page = await openList<Categories>('/pages/goodstype/goodstype_list')
  const [tiles, floors] = page.list.rows
  const [floorTiles] = tiles!.children!
  const choose = async (name: string) => {
    const chooser = await openList<TreeChooser>(page.chooser)
    chooser.searchinfo = name
    await chooser.search()
    chooser.tap(chooser.list.rows[0]!)
    // The chooser has closed itself, and the same page with its open sheet is in front again.
    expect(front()!.page).toBe(page)
    await loaded(page)
  }
  page.edit(tiles!)
  page.param.mc = '瓷砖类'
  await choose('抛釉砖')
  expect(page.param).toMatchObject({ mc: '瓷砖类', sjbh: '010101' })
  await page.save()
  // 抛釉砖 lies below the node being edited, so the move would make a circle.
  expect(feedback.toast).toBe('上级不能是本身或其下级！')
  // The refusal left the sheet open, so another parent can be chosen without typing the name
  // again.
  await choose('地板')
  await page.save()
  const moved = page.list.rows[0]!.children!.find(({ name }) => name === '瓷砖类')!
  // The node took its two children along.
  expect([page.isOpen, moved.children!.length]).toEqual([false, 2])

  page.edit(floors!)
  await choose('门窗')
  await page.save()
  expect(feedback.toast).toBe('最多只能有4级！')
  // Closed by hand, since the refused save left the sheet open.
  page.isOpen = false
  await remove(page, moved)
  expect(feedback.toast).toContain('请先删除下级')
  // The node is ticked together with its children, so the children no longer stand in the way and
  // the goods are the reason for the refusal.
  await remove(page, floorTiles!, ...floorTiles!.children!)
  expect(feedback.toast).toBe('抛釉砖中还有商品，不能删除。')
})
