/*
 * Runs to-dos and messages through pages and endpoints against a backend that is started anew
 * before each test. Users take turns: logging in replaces the session, and whatever is posted or
 * opened next is done by whoever logged in last, so the order of the helper calls matters. What a
 * step did is read back from the three lists of the users concerned and from the number that
 * `newsall` gives.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { ask } from '../../../server/kinds/approvals'
import { leaveMessage, messagesFor } from '../../../server/kinds/system-messages'
import { loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { billKinds } from '@/shared/bill-kinds'
import type { ToDo } from '@/shared/endpoints/messages'
import { toDoKind } from '@/core/to-dos'
import { post } from '@/core/request'
import { session } from '@/core/session'
import { write } from '@/phone/store'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type { BillEditor } from '@/families/bill/bill-editor'
import type SystemMessages from './message'
import type ShowMessage from './show_msg'
import type ToDoList from './todoList'

let backend: Backend

beforeEach(async () => { backend = startBackend() })

const userOf = (name: string) => backend.company.users.find(({ username }) => username === name)!
/**
 * Counts for whoever is logged in, so two counts compare only while the session stays with the
 * same user.
 */
const pushed = async () => (await post('newsall')).data as { pushNumer: number }

/** The numbers of the bills in each list of a user */
async function listsOf(username: string) {
  // The session stays with this user afterwards, and callers rely on it for their next step.
  await logInAs(username)
  const lists = []
  for (const approvalStatus of [1, 2, 3]) {
    const { data } = await post('backlog_list', { approvalStatus, limit: 100 }) as { data: { instance: { bXtdh: string }[] } }
    lists.push(data.instance.map(({ bXtdh }) => bXtdh))
  }
  return lists
}

test('a request goes to who must decide and to who is told; refused, it waits for who had asked', async () => {
  const bill = backend.company.bills.of('receivables').find(({ header }) => header.lczt === '制订')!
  const target = { bType: billKinds.receivables.bType, bId: bill.id }
  const { xtdh } = bill.header
  // Hides the imported `ask` inside this test and goes through the endpoint instead, as whoever is
  // logged in. The decider is `admin` each time; the names given are those who are told.
  const ask = (...csr: string[]) => post('examine_apply_save', { ...target, spr: [userOf('admin').userId], csr: csr.map((name) => userOf(name).userId), yjnr: '请看' })
  const inLists = async (name: string) => (await listsOf(name)).map((numbers) => numbers.includes(xtdh))
  await logInAs('wangqiang')
  expect((await ask('kaoqin')).ok).toBe(false)
  await ask('limin')
  // Each triple stands for the statuses 1, 2 and 3. Who is told finds the bill in the second list
  // at once, who asked in none yet. `admin` is looked up last and so is the one who opens the page
  // below.
  expect([await inLists('wangqiang'), await inLists('limin'), await inLists('admin')]).toEqual([[false, false, false], [false, true, false], [true, false, false]])

  const page = await openList<ToDoList>('/pages/todoList/todoList')
  const row = page.list.rows.find(({ bXtdh }) => bXtdh === xtdh)!
  expect(page.card(row)).toMatchObject({ title: '收款单', subtitle: bill.header.khmc, amount: bill.header.skje, note: '申请事由：请看', details: expect.arrayContaining([['抄送人', '李敏(limin)']]) })
  const before = (await pushed()).pushNumer
  page.edit(row)
  // The check throws until the editor on top offers the decision and nothing else; only then is
  // the editor returned.
  const editor = await until(() => {
    const shown = front()!.page as BillEditor
    expect(shown.actions?.map(({ label }) => label)).toEqual(['审批处理'])
    return shown
  })
  await editor.approve.onapprover()
  await editor.approve.save_approve('不同意')
  back()
  await loaded(page)
  await until(() => expect(page.list.rows.map(({ bXtdh }) => bXtdh)).not.toContain(xtdh))
  expect((await pushed()).pushNumer).toBe(before - 1)
  // A refusal lies in the third list of both who refused and who asked. `wangqiang` comes last
  // here, so the new request and its withdrawal are his.
  expect([await inLists('admin'), await inLists('wangqiang')]).toEqual([[false, false, true], [false, false, true]])

  // Whoever asks again has dealt with the refusal; what is taken back, or deleted, waits for nobody.
  await ask()
  await post('examine_apply_repeal', target)
  expect([await inLists('admin'), await inLists('wangqiang')]).toEqual([[false, false, true], [false, false, false]])
  await post('receivables_del', { ids: bill.id })
  expect(await inLists('admin')).toEqual([false, false, false])
})

test('who deals with quantities alone is asked about a delivery without its amount', async () => {
  const { company } = backend
  const bill = company.bills.of('amountdelivery').find(({ header }) => header.lczt === '制订')!
  const clerk = userOf('limin')
  ask(company, bill, userOf('wangqiang'), { deciders: [userOf('admin'), clerk] })
  clerk.rights = clerk.rights.filter(({ permissionValue }) => permissionValue !== 'upms:deliveryOrder:read')
  const told = async (username: string) => {
    await logInAs(username)
    const { instance } = (await post('backlog_list', { approvalStatus: 1, limit: 100 })).data as { instance: ToDo[] }
    const toDo = instance.find(({ bId }) => bId === bill.id)!
    return [toDo.khmc, toDo.zje]
  }
  const { khmc, zje } = bill.header
  // The customer stays readable for both; only `zje` is missing for the clerk without the right.
  expect([await told('admin'), await told('limin')]).toEqual([[khmc, zje], [khmc, undefined]])
})

test('what a user deletes is gone for them alone', async () => {
  await logInAs('wangqiang')
  const page = await openList<ToDoList>('/pages/todoList/todoList')
  expect(page.offered).toEqual([])
  // Index 2 is the list of refusals, asked for as `approvalStatus` 3.
  await page.choose(2)
  const [row] = page.list.rows
  page.selection.add(row!.id, row!)
  // Not awaited yet, since it goes on only after the dialog is answered. `dialogs[0]!.answer`
  // throws while there is no dialog, so `until` tries again.
  const deleting = page.del()
  await until(() => feedback.dialogs[0]!.answer(true))
  await deleting
  expect([page.heading, page.list.rows.map(({ id }) => id).includes(row!.id)]).toEqual(['驳回事项(1)', false])
  // The asker's own third list still holds the bill, so the deletion took away one user's view and
  // not the refusal itself.
  const asker = row!.createUser
  expect((await listsOf(asker))[2]).toContain(row!.bXtdh)
})

// Each row gives the number of a kind, a right, whether it is held, and the name expected. Kind 1
// is a 成本订货单 with `orderCost:read` and a plain 订货单 without it.
test.each([
  [6, 'returnForm:read', true, '销售退货单'], [6, 'returnForm:read', false, '数量销售退货单'],
  [2, 'deliveryOrder:read', true, '出库单'], [2, 'deliveryOrder:read', false, '数量出库单'],
  [1, 'orderCost:read', true, '成本订货单'], [1, 'orderCost:read', false, '订货单'],
  [8, 'Invent:read', false, '数量盘点单'], [12, 'allotment:read', false, '成本调拨单'],
])('a to-do of kind %i is for who holds %s (%s) a %s', async (bType, right, isHeld, name) => {
  await logInAs('admin')
  const record = session()!
  const others = record.upmsPermissions.filter(({ permissionValue }) => permissionValue !== `upms:${right}`)
  // `admin` is expected to hold the right already, so only the rows with `false` rewrite the
  // stored session.
  if (!isHeld) await write('userinfo', { ...record, upmsPermissions: others })
  expect(toDoKind(bType)).toEqual({ name, url: Object.values(billKinds).find((kind) => kind.name === name)!.editor })
})

test('a sales order of either kind is decided in the editor that the to-do opens', async () => {
  const order = backend.company.bills.of('dinhuo').find(({ header }) => header.lczt === '制订')!
  await logInAs('wangqiang')
  await post('examine_apply_save', { bType: 1, bId: order.id, spr: [userOf('admin').userId], csr: [] })
  await logInAs('admin')
  const page = await open(billKinds.costdinhuo.editor, { id: order.id }) as BillEditor
  await until(() => expect(page.reading).toBe(false))
  expect([page.failure, page.header.xtdh, page.actions.map(({ label }) => label)]).toEqual(['', order.header.xtdh, ['审批处理']])
})

test('a plain message is settled once it is opened, a question by the first answer', async () => {
  const { company } = backend
  leaveMessage(company, 'upms:unionMember:index:invent', { messageType: '联盟消息', messageTitle: '申请加入联盟', messageFrom: '某某建材', messageBody: '长三角建材联盟', subject: {} })
  await logInAs('admin')
  const page = await openList<SystemMessages>('/pages/todoList/message')
  const before = (await pushed()).pushNumer
  expect(page.list.rows.map(({ messageTitle }) => messageTitle)).toEqual(['申请加入联盟', '请定期修改登录密码', '系统升级完成'])
  const show = async (index: number) => {
    const shown = await page.edit(page.list.rows[index]!) as ShowMessage
    await until(() => expect(shown.order.messageId).not.toBe(''))
    return shown
  }
  expect((await show(1)).question).toBeUndefined()
  back()
  // Opening the question leaves the number at `before - 1`, the one taken off by the plain
  // message.
  const question = await show(0)
  expect([question.question?.who, question.type, (await pushed()).pushNumer]).toEqual(['申请人', '0', before - 1])
  const answer = async (type: 1 | 2) => {
    const answering = question.dealMsg(type)
    await until(() => feedback.dialogs[0]!.answer(true))
    await answering
    return feedback.toast
  }
  // The array is filled from left to right, so 2 refuses first and 1 comes too late.
  expect([await answer(2), await answer(1)]).toEqual(['操作成功', '此消息已拒绝，不能重复处理！'])
  // One answer settles the question for the other user too: `wangqiang` finds it refused although
  // `admin` answered, and the number falls once, not twice.
  expect([messagesFor(company, userOf('wangqiang'))[0]!.answer, (await pushed()).pushNumer]).toEqual(['已拒绝', before - 2])
})
