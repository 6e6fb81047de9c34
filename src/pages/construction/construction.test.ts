/*
 * Checks settlements for building work from both ends: filling in, saving and committing one
 * through its editor, and what each right lets a user do in the list, the editor and the
 * endpoints. `pickWorkers` serves the editor and the list filter alike, since both take their
 * builders from the same chooser.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import { writeInto } from '@/core/write-back'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddConstruction from './add_construction'
import type Settlements from './construction_list'
import type ChooseBuilders from './sf_choice'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** Ticks the first firm and the first employee beside whoever is ticked already. */
async function pickWorkers(picker: ChooseBuilders) {
  for (const { type } of picker.offered) {
    await picker.clicktab(type)
    // Tapping a ticked row could untick it, so the first row not yet in the selection is taken.
    picker.tap(picker.list.rows.find((row) => !picker.selection.has(picker.idOf(row as never)))!)
  }
  picker.confirm()
}

test('builders of both kinds are paid by their codes, once, and found by their names', async () => {
  const page = await open('/pages/construction/add_construction') as AddConstruction
  writeInto(page, { client: { khbm: 'T-甲', khmc: '甲', lxdh: '13800000001', shdz: '一号楼' } })
  Object.assign(page.order, { ssgf: '3000', sgftc: '0', fsgf: '2000' })
  await page.save()
  expect(feedback.toast).toBe('施工师傅不能为空！')
  await pickWorkers(await page.sfClick() as ChooseBuilders)
  const [names, codes] = [page.order.sgsf.split(','), page.order.sfbm.split(',')]
  // Names and codes are two comma-separated lists; the code of the firm starts with WL, that of
  // the employee doesn't.
  expect([names.length, codes]).toEqual([2, [expect.stringMatching(/^WL/), expect.not.stringMatching(/^WL/)]])

  // With the first reply lost the page saves again, and two commits then run at once; one bill
  // must come of it all.
  loseReply(backend, 'construction_save')
  await page.save()
  await page.save()
  loseReply(backend, 'construction_commit')
  await Promise.all([page.commit(), page.commit()])
  expect(page.order).toMatchObject({ lczt: '生效', sgftc: '0' })
  expect(backend.company.bills.of('construction').filter(({ header }) => header.khbm === 'T-甲')).toHaveLength(1)

  const list = await openList<Settlements>('/pages/construction/construction_list')
  // One matching name is enough: 某某 belongs to nobody, yet the settlement is found through the
  // other.
  list.client.sgsf = `${names[1]},某某`
  await list.reload()
  expect(list.list.rows.map(({ khmc }) => khmc)).toEqual(['甲'])
  // Who is ticked already stays so.
  await pickWorkers(await open('/pages/construction/sf_choice') as ChooseBuilders)
  // The two names in the filter stay and two more are ticked, which makes four.
  expect(list.client.sgsf.split(',')).toHaveLength(4)
})

test('one right opens and deletes settlements, and each other action has its own', async () => {
  const [user] = backend.company.users
  const allow = (...actions: string[]) => {
    const held = actions.map((action) => `upms:construction:${action}`)
    // Rights are only ever taken away here, so a later call can't bring back what an earlier one
    // dropped. Logging in again follows the change.
    user!.rights = user!.rights.filter(({ permissionValue }) => !permissionValue.startsWith('upms:construction:') || held.includes(permissionValue))
    return logInAs('admin')
  }
  await allow('read', 'edit', 'save')
  const list = await openList<Settlements>('/pages/construction/construction_list')
  const draft = list.list.rows.find(({ lczt }) => lczt === '制订')!
  expect([list.mayAdd, list.offered.map(({ label }) => label)]).toEqual([false, ['删除']])
  const page = await list.edit(draft) as AddConstruction
  await until(() => expect(page.reading).toBe(false))
  expect(page.actions.map(({ label }) => label)).toEqual(['保存'])
  // The missing button isn't all: the endpoint itself refuses to commit without the right.
  expect((await post('construction_commit', { ids: page.id })).ok).toBe(false)
  list.selection.add(list.idOf(draft), draft)
  // Not awaited yet, because it waits for the dialog that is answered next; awaiting it here would
  // hang.
  const deleting = list.del()
  await until(() => feedback.dialogs[0]!.answer(true))
  await deleting
  expect(backend.company.bills.find('construction', page.id)).toBeUndefined()

  await allow('read')
  // With `read` alone the list offers no action, a settlement doesn't open, and the endpoint
  // refuses the deletion.
  expect([list.offered, list.edit(draft), (await post('construction_del', { id: 1 })).ok]).toEqual([[], undefined, false])
})
