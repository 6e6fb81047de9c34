/*
 * Checks where the people chooser writes its choice, which depends on the type it is opened with:
 * to the approvers, the copy recipients or the fields of an office record. Each choice goes
 * through the real page stack and lands in the receivables editor below, which the tests share as
 * editor.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, openList, startBackend, until } from '../../../server/testing'
import { front, open } from '@/shell/stack'
import type AddReceivables from '../receivables/add_receivables'
import type StaffEditor from '../staffrecord/add_staff'
import type ChooseApprover from './add_shenpi'

let backend: Backend
let editor: AddReceivables

/** Leaves these people alone ticked, and takes them. */
async function choose(type: number, ...names: string[]) {
  const chooser = await open('/pages/approver/add_shenpi', { type }) as ChooseApprover
  // Names can be looked up only once the rows have arrived.
  await until(() => expect(chooser.list.state).not.toBe('loading'))
  chooser.selection.clear()
  for (const name of names) chooser.tap(chooser.list.rows.find(({ realname }) => realname === name)!)
  chooser.confirm()
  expect(front()!.page === editor).toBe(true)
}

const namesOf = (people: { realname: string }[]) => people.map(({ realname }) => realname)

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  editor = await open('/pages/receivables/add_receivables') as typeof editor
})

test('approvers are added to those who are there, copy recipients replace them', async () => {
  await choose(1, '王强')
  await choose(1, '李敏', '王强')
  // The second choice is appended as a whole: 王强 was there already and is now listed twice.
  expect(namesOf(editor.apply.shenp)).toEqual(['王强', '李敏', '王强'])
  await choose(8, '王强')
  expect(namesOf(editor.approve.shenp)).toEqual(['王强'])
  await choose(2, '李敏', '赵勤')
  await choose(2, '王强')
  expect(namesOf(editor.apply.cs)).toEqual(['王强'])
  // Confirming with nobody ticked is a choice too, and empties the copy recipients.
  await choose(2)
  expect(editor.apply.cs).toEqual([])
})

test('a colleague who has left is neither suggested nor listed', async () => {
  const { bills, staff } = backend.company
  const record = await open('/pages/staffrecord/add_staff', { id: staff.find(({ xm }) => xm === '王强')!.employId }) as StaffEditor
  await until(() => expect(record.reading).toBe(false))
  record.order.bs = '离职'
  await record.save()
  await logInAs('limin')
  editor = await open('/pages/receivables/add_receivables', { id: bills.of('receivables').find(({ header }) => header.lczt === '制订')!.id }) as typeof editor
  await until(() => expect(editor.reading).toBe(false))
  // Applying fills in the suggested approvers, so shenp has names here without any choice.
  await editor.apply.onapply()
  expect(namesOf(editor.apply.shenp)).toEqual(['周建国'])
  const chooser = await openList<ChooseApprover>('/pages/approver/add_shenpi', { type: 1 })
  expect(namesOf(chooser.list.rows)).toEqual(['周建国', '李敏', '袁野'])
})

test('office records get joined names and ids, and need not reload', async () => {
  const record = { sjr: '', sjrId: '', cs: '', csId: '' }
  // The editor is given the fields of an office record, so that the chooser finds them on the page
  // below.
  Object.assign(editor, { teaminfo: record, sub: { fzr: '' } })
  await choose(3, '李敏', '王强')
  // Type 3 fills the pair sjr and sjrId, names and ids joined in the same way, and leaves cs
  // alone.
  expect(record).toEqual({ sjr: '李敏,王强', sjrId: expect.stringMatching(/^\d+,\d+$/), cs: '', csId: '' })
  await choose(3)
  // An empty choice puts the prompt in place of the names, but leaves the ids empty.
  expect([record.sjr, record.sjrId]).toEqual(['请选择', ''])
  await choose(7, '王强')
  expect(editor).toMatchObject({ sub: { fzr: '王强' } })
})
