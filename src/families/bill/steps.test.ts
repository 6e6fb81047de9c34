/*
 * Takes bills through their steps (commit, rollback, approval, deletion) and compares the toast
 * shown to the user with the state the bill has reached. read() opens an editor and waits for its
 * bill; said() performs a step, agrees to its questions and returns the last toast. Several tests
 * loop over the bill kinds and use whatever bills the backend holds, so their expectations are
 * derived from each bill's state after the step.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { billKinds, draftOf, type BillDirectory } from '@/shared/bill-kinds'
import type { Receipt } from '@/shared/kinds/receivables'
import type ReceivablesList from '@/pages/receivables/receivables_list'
import { feedback } from '@/shell/feedback'
import { open, stack } from '@/shell/stack'
import type { BillEditor } from './bill-editor'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

async function read(kind: BillDirectory, id: number): Promise<BillEditor> {
  // Drops the pages of earlier reads, so the editor opens with none of them below it.
  stack.splice(0)
  const page = await open(billKinds[kind].editor, { id }) as unknown as BillEditor
  // The id is checked along with `reading`, so a page that hasn't taken up its bill yet doesn't
  // pass.
  await until(() => expect([page.reading, page.id]).toEqual([false, id]))
  return page
}

/** Takes a step, agrees to whatever it asks, and gives what is said afterwards. */
async function said(step: () => unknown): Promise<string> {
  // Cleared first, so that a step that says nothing gives '' and not the message of the step
  // before.
  feedback.toast = ''
  // A step may ask nothing, once or several times, and can't finish while a question is open, so
  // dialogs are answered by a timer during the wait.
  const answering = setInterval(() => feedback.dialogs[0]?.answer(true), 2)
  await step()
  clearInterval(answering)
  return feedback.toast
}

test('提交 and 回退 say where they have brought a bill, in every kind; a refusal says nothing of the sort', async () => {
  const told = new Set<string>()
  for (const kind of Object.keys(billKinds) as BillDirectory[]) {
    const bill = backend.company.bills.of(kind).find(({ header }) => header.lczt === '生效')
    if (!bill || 'reviews' in billKinds[kind]) continue
    const page = await read(kind, bill.id)
    const draft = draftOf(billKinds[kind])
    const back = await said(page.rollback)
    // A rollback may be refused; the bill's state in the backend then isn't the draft state, and
    // nothing may be said.
    expect([kind, back]).toEqual([kind, bill.header.lczt === draft ? `已退回${draft}` : ''])
    const on = back && await said(page.commit)
    expect([kind, on]).toEqual([kind, back && bill.header.lczt === '生效' ? '已生效' : ''])
    if (on) told.add(kind)
  }
  // Refusals pass the checks above too, so this makes sure that more than 20 kinds really went
  // back and took effect again.
  expect(told.size).toBeGreaterThan(20)
}, 60_000)

test('a draft that still lacks its rows suggests no step, in every kind that needs them', async () => {
  const withGoods: string[] = []
  for (const kind of Object.keys(billKinds) as BillDirectory[]) {
    const bill = backend.company.bills.of(kind).find(({ header }) => header.lczt === draftOf(billKinds[kind]))
    if (!bill) continue
    // Takes the rows away in the backend before the editor reads the bill.
    bill.blocks = {}
    const next = (await read(kind, bill.id)).actions.find(({ main }) => main)
    if (!next || next.label === '保存') continue
    // A kind that still suggests a step without rows must get through with it; of the kinds with
    // `lines`, only yixiang may do so.
    expect([kind, await said(next.run)]).toEqual([kind, '已生效'])
    if ('lines' in billKinds[kind]) withGoods.push(kind)
  }
  expect(withGoods).toEqual(['yixiang'])
}, 60_000)

test('a step without an answer isn’t called done: what the server has is read, and shown', async () => {
  const page = await read('receivables', backend.company.bills.effective('receivables')[0]!.id)
  // Only the reply is lost: the header read afterwards says 制订, so the rollback itself did reach
  // the backend.
  loseReply(backend, 'receivables_rollback')
  expect([await said(page.rollback), page.header.lczt]).toEqual(['网络不稳，已重新读取，请以当前内容为准。', '制订'])
})

test('whoever decides is told what has come of it: passed on, effective or given back', async () => {
  const userId = (name: string) => backend.company.users.find(({ username }) => username === name)!.userId
  const { id } = backend.company.bills.effective('receivables')[0]!
  await (await read('receivables', id)).rollback()
  const decide = async (name: string, opinion: '同意' | '不同意', next?: string) => {
    await logInAs(name)
    const page = await read('receivables', id)
    // With a next approver the bill is passed on; without one, agreeing brings it into effect.
    if (next) page.approve.shenp = [{ realname: next, userId: userId(next) }]
    return said(() => page.approve.save_approve(opinion))
  }
  const ask = async () => {
    await logInAs('admin')
    const page = await read('receivables', id)
    await page.apply.onapply()
    return said(page.apply.save_apply)
  }
  expect([await ask(), await decide('wangqiang', '不同意')]).toEqual(['审批申请已发送！', '已退回制订'])
  await ask()
  await logInAs('wangqiang')
  // This page is kept while admin withdraws the application and sends a new one, so its approval
  // panel belongs to the first.
  const old = await read('receivables', id)
  await old.approve.onapprover()
  await logInAs('admin')
  await said((await read('receivables', id)).apply.repeal_apply)
  await ask()
  // It was taken back and sent again: the panel leaves the view to what has become of it.
  await logInAs('wangqiang')
  expect([await said(() => old.approve.save_approve('同意')), old.approve.shown, old.header.lczt]).toEqual([expect.stringContaining('修改过'), false, '待审批'])
  // wangqiang passes the bill on to admin, so his message names no final state; admin names nobody
  // further, and the bill takes effect.
  expect([await decide('wangqiang', '同意', 'admin'), await decide('admin', '同意')]).toEqual(['审批处理成功！', '已生效'])
})

test('a list says what has become of its ticked bills, and of how many', async () => {
  const { bills } = backend.company
  const [effective] = bills.effective('receivables')
  // Copies of the effective bill's header, made before the list opens, so the search by khbm finds
  // them as well.
  const drafts = [1, 2].map(() => bills.add('receivables', { ...effective!.header, lczt: '制订' }))
  const page = await openList<ReceivablesList>('/pages/receivables/receivables_list', { search: effective!.header.khbm })
  const tick = (...ids: number[]) => ids.forEach((id) => page.selection.toggle(id, (page.list.rows as Receipt[]).find((row) => page.idOf(row) === id)!))
  tick(effective!.id)
  expect(await said(page.rollback)).toBe('已退回制订')
  // Three ids are toggled, but the first was toggled already for the rollback, and the message is
  // expected to count two bills.
  tick(effective!.id, ...drafts.map(({ id }) => id))
  expect(await said(page.del)).toBe('2张单据删除成功！')
})
