/*
 * Drives the whole app against a test backend and checks what bill screens show and ask for:
 * buttons, empty rows, attachments, required customer fields and typed figures. Each test starts
 * with a new backend, a login and a freshly mounted app. `show` opens a suitable bill and hands
 * back its page element, while the model behind it is taken from the page stack. Since pages load
 * on their own time, expectations are repeated by `until`.
 */
import { beforeEach, expect, test } from 'vitest'
import { createApp, nextTick } from 'vue'
import type { Backend } from '../../../server/backend'
import { attach } from '../../../server/company/attachments'
import { logInAs, loseReply, startBackend, until } from '../../../server/testing'
import { billKinds, type BillDirectory } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import { rounded } from '@/shared/numbers'
import App from '@/shell/App.vue'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type AddRequest from '@/pages/cost/add_cost'
import type AddReceivables from '@/pages/receivables/add_receivables'
import type { BillEditor } from './bill-editor'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  document.body.innerHTML = '<main></main>'
  createApp(App).mount('main')
})

/** Opens the first bill of a kind in a state, and gives its screen. */
async function show(kind: BillDirectory, state: string) {
  // A kind without a `detail` block counts as having two lines and passes; one with it needs at
  // least two, so that a line is left when a test takes one away.
  const bill = backend.company.bills.of(kind).find(({ header, blocks: { detail = [{}, {}] } }) => header.lczt === state && detail.length > 1)
  if (!bill) return
  // The stack is shared by the module and outlives a bill, so pages of an earlier call must go
  // first.
  stack.splice(0)
  const page = await open(billKinds[kind].editor, { id: bill.id }) as unknown as BillEditor
  // Waits for the id too, as a page that hasn't begun to read isn't `reading` either.
  await until(() => expect([page.reading, page.id]).toEqual([false, bill.id]))
  await nextTick()
  return [...document.querySelectorAll('.page')].at(-1)!
}

// The dark button is the last but one at first: of 申请,提交,保存 it is 提交. After the change it is 保存,
// while the labels keep their order.
test.each([['dinhuo', '制订', '申请,提交,保存'], ['entrybank', '财务审核', '财务审核,保存']] as const)('%s: the step that leads on is the dark button until something was changed, then 保存, and neither moves', async (kind, state, labels) => {
  const screen = await show(kind, state)
  const buttons = () => [...screen!.querySelectorAll('.bill-actions button')]
  const dark = () => buttons().filter(({ classList }) => !classList.contains('quiet')).map(({ textContent }) => textContent).join()
  await until(() => expect([buttons().map(({ textContent }) => textContent).join(), dark()]).toEqual([labels, labels.split(',').at(-2)]))
  screen!.querySelector<HTMLElement>('.swipe-button.danger')!.click()
  // Some think before they answer.
  await new Promise((resolve) => setTimeout(resolve, 300))
  document.querySelector<HTMLElement>('[role=alertdialog] button:last-child')!.click()
  await until(() => expect([buttons().map(({ textContent }) => textContent).join(), dark()]).toEqual([labels, '保存']))
})

/** What a row shows that nobody can change any more, and that says nothing */
function isEmptyRow(row: Element) {
  if (row.querySelector('.stars')) return !row.querySelector('[aria-pressed=true]')
  if (row.querySelector('.van-switch')) return !row.querySelector('.van-switch--on')
  const input = row.querySelector<HTMLInputElement>('input[disabled]')
  // ￥0.00 counts as empty, 0.5 doesn't. An input without any text doesn't match either, since the
  // pattern wants at least one character.
  return input ? /^￥?[0.]+$/.test(input.value) : !row.querySelector('.form-value')!.textContent.trim() && !row.querySelector('.van-icon')
}

test('an effective bill shows no stars, no switches and no figures that nobody has given, in every kind', async () => {
  const shown: BillDirectory[] = []
  for (const kind of Object.keys(billKinds) as BillDirectory[]) {
    // Where a header lacks the field, `Object.assign` gets `false` and ignores it, so no kind is
    // given fields that it doesn't have.
    for (const { header } of backend.company.bills.of(kind)) Object.assign(header, 'ztpj' in header && { ztpj: 1, azjn: -1, fwtd: -1 }, 'zdss' in header && { zdss: 0 })
    const screen = await show(kind, '生效')
    if (!screen) continue
    // Folded sections are opened first, or their rows would escape the check.
    for (const header of screen.querySelectorAll('.form-section > header')) if (header.textContent.includes('展开')) header.querySelector('button')!.click()
    await nextTick()
    const rows = [...screen.querySelectorAll('.form-row:not(.blank)')]
    // The kind stands on both sides only so that a failure names it.
    expect([kind, rows.filter(isEmptyRow).map(({ textContent }) => textContent)]).toEqual([kind, []])
    shown.push(kind)
  }
  // Kinds without a suitable bill are skipped above; this keeps the test from passing with hardly
  // any screens looked at.
  expect(shown.length).toBeGreaterThan(35)
}, 60_000)

test('a closed bill says that its files could not be read, and shows them after another try', async () => {
  loseReply(backend, 'attachment_lilst')
  const screen = (await show('dinhuo', '生效'))!
  await until(() => expect(screen.textContent).toContain('附件加载失败'))
  const { id, kind } = stack.at(-1)!.page as unknown as BillEditor
  // Attached only after the failed read, so the file can appear only if the button really asks the
  // server again.
  attach(backend.company, { billId: Number(id), billType: kind.billType! }, new File([''], 'plan.pdf'))
  screen.querySelector<HTMLElement>('.unread button')!.click()
  await until(() => expect([screen.querySelector('.unread'), screen.querySelector('.attachment')?.textContent]).toEqual([null, '文件plan.pdf']))
})

const customerFields: Record<string, string> = { 客户编码: 'khbm', 客户名称: 'khmc', 联系电话: 'lxdh', 送货地址: 'shdz', 销售渠道: 'xsqd', 销售部门: 'xsbm' }

test.each(['history', 'finish', 'costdinhuo', 'amountdelivery'] as const)('%s: a save asks for what has a star in the rows of the customer, and for nothing else there', async (kind) => {
  const screen = (await show(kind, '制订'))!
  const page = stack.at(-1)!.page as unknown as BillEditor & { client: Record<string, unknown> }
  const section = [...screen.querySelectorAll('.form-section')].find(({ textContent }) => textContent.startsWith('客户信息'))!
  section.querySelector<HTMLElement>('header button')!.click()
  await nextTick()
  // Only rows that the user can operate count; those with nothing but disabled inputs are left
  // out.
  const labels = [...section.querySelectorAll('.form-row:has(button, input:not([disabled]), textarea:not([disabled])) .form-label')].map(({ textContent }) => textContent)
  for (const label of labels) {
    const field = customerFields[label.replace('*', '')]
    if (!field) continue
    const before = page.client[field]
    // One field at a time is emptied and put back below, so a complaint can only be about this
    // one.
    page.client[field] = unchosen
    // A message left from the previous round would otherwise be taken for the answer to this save.
    feedback.toast = ''
    await page.save()
    expect([label, feedback.toast.endsWith('不能为空！')]).toEqual([label, label.endsWith('*')])
    page.client[field] = before
  }
})

/** Types into a field, and leaves it. */
async function type(label: string, text: string) {
  // A rejection makes `until` look again, so the field may appear later than the call.
  const field = await until(() => document.querySelector<HTMLInputElement>(`[aria-label$=${label}]`) ?? Promise.reject())
  field.value = text
  // Setting `value` from code fires no events, so those of typing and leaving are sent by hand.
  for (const event of ['input', 'change', 'blur']) field.dispatchEvent(new Event(event, { bubbles: true }))
}

test('a keyboard that is set to wide characters types figures all the same, and leaves texts as they are', async () => {
  const { order } = await open('/pages/cost/add_cost') as unknown as AddRequest
  await type('申请金额', '１，２００。５')
  await type('自编单号', 'Ａ１')
  // The wide comma is dropped and the wide stop becomes the decimal point, which gives the number
  // 1200.5.
  expect([order.sqje, order.zbdh]).toEqual([1200.5, 'Ａ１'])
})

test('whoever is given 30 % of the performance has 30 % of the money, whichever of the two is typed', async () => {
  await show('receivables', '生效')
  const { account: { total }, performance } = front()!.page as unknown as AddReceivables
  await performance.yjfpbtn()
  await type('分配比例', '30')
  // The same row object is looked at twice, so the second figure must change it in place. With a
  // total of 1000, 30 gives 300, and typing 500 gives about 50.
  const [first] = performance.list
  expect(first).toMatchObject({ bl: 30, yjje: rounded(total * 0.3, 2) })
  await type('业绩金额', String(total / 2))
  expect(Number(first!.bl)).toBeCloseTo(50, 1)
})
