/*
 * Checks for each kind of bill that rows opened and saved untouched leave the result of the page's
 * body() equal and verify_alter() false. One backend serves all the cases, and each takes its bill
 * from draftWithLines. The test keeps body() once the page has loaded, saves rows through pages of
 * their own, then those edited in place, processing lines and settlement accounts, and compares
 * only at the end.
 */
import { beforeAll, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import { billKinds, draftOf, withTwin, type BillDirectory } from '@/shared/bill-kinds'
import { front, open, stack } from '@/shell/stack'
import type { BillEditor } from './bill-editor'
import { FormRows } from './document-rows'
import type { ProcessingLines } from './processing'
import type { SettlementAccounts } from './settlement'

let backend: Backend

beforeAll(async () => {
  backend = startBackend()
  await logInAs('admin')
})

interface Rows { list: object[], edit?: (index: number, isEditable: boolean) => unknown }
/** What the kinds call it to open a row on a page of its own */
interface Lined extends BillEditor {
  orderdetail?: Rows
  partdetail?: Rows
  machininginfo?: ProcessingLines
  account?: SettlementAccounts
  getIndex?: (line: object, index: number) => unknown
  openPart?: (line: object, index: number) => unknown
  editLine?: (index: number) => unknown
  up?: (index: number) => unknown
  edit?: (index: number) => unknown
}

function openersOf(page: Lined): (() => unknown)[] {
  const { orderdetail = { list: [] }, partdetail = { list: [] }, getIndex, openPart, editLine, up, edit } = page
  // Kinds name their opener differently, so the first one present wins: getIndex gets the line and
  // its index, the others the index and true.
  const openRow = getIndex ?? ((_: object, index: number) => (orderdetail.edit ?? editLine ?? up ?? edit)?.(index, true))
  // FormRows are left out here because the test edits them in place. The cap covers both lists
  // together: 6 order rows and 5 parts give 6 openers and 2.
  return [
    ...orderdetail instanceof FormRows ? [] : orderdetail.list.map((line, index) => () => openRow(line, index)),
    ...partdetail.list.map((line, index) => () => openPart!(line, index)),
  ].slice(0, 8)
}

const rest = (page: object) => until(() => expect(page).toMatchObject({ busy: false }))

/** A bill of the kind with as many rows as any, as if it were still open */
function draftWithLines(directory: BillDirectory) {
  const kind = billKinds[directory]
  const sizeOf = ({ blocks }: { blocks: Record<string, unknown[]> }) => Object.values(blocks).flat().length
  const sharers = withTwin(kind).filter(({ endpoint }) => endpoint === kind.endpoint)
  // Matches by object identity, so a twin counts only if it is the very entry of billKinds and has
  // the same endpoint.
  const directories = (Object.keys(billKinds) as BillDirectory[]).filter((one) => sharers.includes(billKinds[one]))
  // Largest first: blocks of 3 and 2 rows count as 5 and come before a bill of 4.
  const [bill] = backend.company.bills.of(...directories).toSorted((one, other) => sizeOf(other) - sizeOf(one))
  if (bill) Object.assign(bill.header, { lczt: draftOf(kind), zhzt: '', slzt: 0 })
  return bill
}

test.each(Object.keys(billKinds) as BillDirectory[])('%s: a row that was opened and saved as it was leaves the bill as it was', async (directory) => {
  const bill = draftWithLines(directory)
  if (!bill) return
  // The stack is shared between the cases, so pages left by the previous kind go first.
  stack.splice(0)
  const [path, query = ''] = billKinds[directory].editor.split('?') as [string, string?]
  const page = await open(path, { ...Object.fromEntries(new URLSearchParams(query)), id: bill.id }) as unknown as Lined
  await until(() => expect([page.reading, page.busy, page.failure]).toEqual([false, false, '']))
  const before = page.body()
  for (const openRow of openersOf(page)) {
    await openRow()
    const editor = front()!.page as unknown as { save: () => unknown }
    await rest(editor)
    await editor.save()
    // Saving must have closed the row's page, or the next opener would start from the wrong one.
    expect(front()!.page).toBe(page)
  }
  for (const rows of Object.values(page)) if (rows instanceof FormRows) for (const index of rows.list.keys()) {
    rows.edit(index)
    await rows.store()
  }
  for (const index of page.machininginfo?.list.keys() ?? []) {
    page.machininginfo!.getIndex1(index, false)
    page.machininginfo!.jiagongsave()
  }
  await page.account?.bcysbtn()
  page.account?.accountsave()
  expect(page.body()).toEqual(before)
  expect(page.verify_alter()).toBe(false)
})
