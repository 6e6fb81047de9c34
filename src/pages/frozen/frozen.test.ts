/*
 * Tests the month-end sheet on its list page by running the sheet's actions by label, as a tap
 * would. One test takes a month through refusals, saving, closing and reopening; the other lets
 * two pages work on the same month.
 */
import { expect, test } from 'vitest'
import { logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import type CarryOvers from './frozen_list'

test('a month is closed as it was saved, stays as it is then, and can be opened again', async () => {
  const backend = startBackend()
  await logInAs('admin')
  const page = await openList<CarryOvers>('/pages/frozen/frozen_list')
  const tap = (label: string) => page.sheetActions.find((action) => action.label === label)!.run()
  const offered = () => page.sheetActions.map(({ label }) => label).join()
  page.add()
  // What is typed adds up from row to row, so each save gets past the previous refusal and meets
  // the next, until the last one succeeds.
  for (const [typed, refusal] of [
    [{ jzyd: '2026年12月' }, '请选择机构！'], [{ jzjg: '总公司', jzjgId: 1, jzrqc: '2026-12-01' }, '请选择日期！'], [{ jzrqd: '2026-12-31' }, '保存成功！'],
  ] as const) {
    Object.assign(page.param, typed)
    await tap('保存')
    expect(feedback.toast).toBe(refusal)
  }
  expect([page.isOpen, page.sheetTitle, offered(), page.list.rows[0]!.jzyd]).toEqual([true, '编辑月度结转', '结转,保存', '2026年12月'])

  page.param.jzyd = '2027年1月'
  await tap('结转')
  expect([feedback.toast, page.param.jzzt]).toEqual(['请先保存信息！', '未结转'])
  await tap('保存')
  // Even without a reply the sheet must show the month as closed and offer nothing but reopening.
  loseReply(backend, 'frozen_commit')
  await tap('结转')
  expect([page.param.jzzt, page.isLocked, offered()]).toEqual(['已结转', true, '反结转'])

  page.selection.add(page.param.frozenId, page.list.rows[0]!)
  const deleting = page.del()
  await until(() => feedback.dialogs[0]!.answer(true))
  await deleting
  expect(feedback.toast).toBe('2027年1月已结转，请先反结转！')
  await tap('反结转')
  expect([page.list.rows[0]!.jzzt, offered()]).toEqual(['未结转', '结转,保存'])
})

test('who opens a month again learns first that somebody else has done so meanwhile, and closed it anew', async () => {
  startBackend()
  await logInAs('admin')
  // Both pages load before either changes anything, so the second holds an outdated version later
  // on.
  const [one, other] = [await openList<CarryOvers>('/pages/frozen/frozen_list'), await openList<CarryOvers>('/pages/frozen/frozen_list')]
  const tap = (page: CarryOvers, label: string) => page.sheetActions.find((action) => action.label === label)!.run()
  for (const page of [one, other]) page.edit(page.list.rows.find(({ jzzt }) => jzzt === '已结转')!)
  await tap(one, '反结转')
  one.param.bz = '补记一笔'
  await tap(one, '保存')
  await tap(one, '结转')
  expect([feedback.toast, one.param.jzzt]).toEqual(['结转成功！', '已结转'])

  // The first try is refused but brings in the newer state and note; the second try then starts
  // from the current version and succeeds.
  await tap(other, '反结转')
  expect([feedback.toast, other.param]).toMatchObject([expect.stringContaining('修改过'), { jzzt: '已结转', bz: '补记一笔' }])
  await tap(other, '反结转')
  expect(other.param.jzzt).toBe('未结转')
})
