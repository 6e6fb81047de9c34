import { beforeEach, expect, test } from 'vitest'
import { createApp, nextTick } from 'vue'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import { billKinds, type BillDirectory } from '@/shared/bill-kinds'
import App from '@/shell/App.vue'
import { open, stack } from '@/shell/stack'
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
  const bill = backend.company.bills.of(kind).find(({ header, blocks: { detail = [{}, {}] } }) => header.lczt === state && detail.length > 1)
  if (!bill) return
  stack.splice(0)
  const page = await open(billKinds[kind].editor, { id: bill.id }) as unknown as BillEditor
  await until(() => expect([page.reading, page.id]).toEqual([false, bill.id]))
  await nextTick()
  return [...document.querySelectorAll('.page')].at(-1)!
}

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
  return input ? /^￥?[0.]+$/.test(input.value) : !row.querySelector('.form-value')!.textContent.trim() && !row.querySelector('.van-icon')
}

test('an effective bill shows no stars, no switches and no figures that nobody has given, in every kind', async () => {
  const shown: BillDirectory[] = []
  for (const kind of Object.keys(billKinds) as BillDirectory[]) {
    for (const { header } of backend.company.bills.of(kind)) Object.assign(header, 'ztpj' in header && { ztpj: 1, azjn: -1, fwtd: -1 }, 'zdss' in header && { zdss: 0 })
    const screen = await show(kind, '生效')
    if (!screen) continue
    for (const header of screen.querySelectorAll('.form-section > header')) if (header.textContent.includes('展开')) header.querySelector('button')!.click()
    await nextTick()
    const rows = [...screen.querySelectorAll('.form-row:not(.blank)')]
    expect([kind, rows.filter(isEmptyRow).map(({ textContent }) => textContent)]).toEqual([kind, []])
    shown.push(kind)
  }
  expect(shown.length).toBeGreaterThan(35)
}, 60_000)
