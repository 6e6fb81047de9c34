/*
 * Drives the editor of each bill kind through a save, and through making further bills from it,
 * where the server does the work but the page sees a broken connection. `read` opens a suitable
 * bill, `loseNext` arms one failure on the global fetch, and `agreeing` answers dialogs while the
 * page works. The second try must then leave the same rows and number of bills as a single
 * successful one. Both tests also run after `forgetChanges`.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { forgetChanges, logInAs, startBackend, until } from '../../../server/testing'
import { billKinds, draftOf, type BillDirectory } from '@/shared/bill-kinds'
import type { BillEditor } from '@/families/bill/bill-editor'
import { generate } from '@/families/bill/generate'
import { feedback } from '@/shell/feedback'
import { open, stack } from '@/shell/stack'
import type { Values } from './editor'

let backend: Backend
const kinds = Object.keys(billKinds) as BillDirectory[]

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

/** The next change arrives, and its answer doesn't. */
function loseNext() {
  const { fetch } = backend
  globalThis.fetch = async (input, options) => {
    // Awaited before the throw, so the server has already handled the request when the page gets a
    // TypeError, the error that fetch itself gives for a failed connection.
    const answer = await fetch(input, options)
    if (!/_(save|update|commit|rollback|wlsh|cwsh|generate\w+)(\/|$)/.test(String(input))) return answer
    // Put back before throwing, so one matching request fails and the retry gets through. Requests
    // that don't match leave the trap armed.
    globalThis.fetch = backend.fetch
    throw new TypeError('connection lost')
  }
}

async function read(kind: BillDirectory, state: (lczt: string) => boolean) {
  // A kind without a detail block passes, as `[{}]` has length 1; a bill whose detail block is
  // empty doesn't.
  const bill = backend.company.bills.of(kind).find(({ header, blocks }) => state(header.lczt) && (blocks.detail ?? [{}]).length)
  if (!bill) return {}
  stack.splice(0)
  const [path, query = ''] = billKinds[kind].editor.split('?') as [string, string?]
  const page = await open(path, { ...Object.fromEntries(new URLSearchParams(query)), id: bill.id }) as unknown as BillEditor
  await until(() => expect([page.reading, page.id]).toEqual([false, bill.id]))
  return { bill, page }
}

/** Says yes to whatever is asked meanwhile. */
async function agreeing(work: () => unknown) {
  const answering = setInterval(() => feedback.dialogs[0]?.answer(true), 2)
  await work()
  clearInterval(answering)
}

/** How many rows each list of a bill has */
const rowsOf = (bill: Bill) => Object.values(bill.blocks).map(({ length }) => length).filter(Boolean).join()

test.each([true, false])('what was typed last is what a bill says, in every kind, although the first save got no answer; the server knows repeated changes: %s', async (knows) => {
  if (!knows) await forgetChanges(backend)
  const tried: string[] = []
  for (const kind of kinds) {
    const { bill, page } = await read(kind, (lczt) => lczt === draftOf(billKinds[kind]))
    if (!bill || !page?.actions.some(({ label }) => label === '保存')) continue
    const header = page.header as Values
    const note = ['bz', 'zy', 'sm'].find((field) => field in header) ?? 'zbdh'
    const [before, rows, count] = [header[note], rowsOf(bill), backend.company.bills.of(kind).length]
    header[note] = '写错了'
    loseNext()
    await agreeing(page.save)
    // A save that never reached the bill leaves nothing to repeat, so the kind isn't counted.
    if (bill.header[note] !== '写错了') continue
    // Back to the old text: the page mustn't take that for what the server has.
    header[note] = before
    expect([kind, page.unsaved !== '']).toEqual([kind, true])
    await agreeing(page.save)
    expect([kind, bill.header[note] ?? '', rowsOf(bill), backend.company.bills.of(kind).length]).toEqual([kind, before ?? '', rows, count])
    tried.push(kind)
  }
  // Kinds are skipped silently above, so this floor keeps the test from passing with hardly
  // anything tried.
  expect(tried.length).toBeGreaterThan(30)
}, 60_000)

test.each([true, false])('what is made of a bill is made once, although no answer came; the server knows repeated changes: %s', async (knows) => {
  if (!knows) await forgetChanges(backend)
  const tried: string[] = []
  for (const kind of kinds) {
    const { bill, page } = await read(kind, (lczt) => lczt === '生效')
    for (const target of bill && page ? page['offeredTargets'] : []) {
      const made = kinds.find((one) => billKinds[one].editor === target.page)
      const count = () => backend.company.bills.of(made!).length
      const before = made && count()
      loseNext()
      await agreeing(() => generate(page!, target))
      if (!made || count() === before) continue
      await agreeing(() => generate(page!, target))
      expect([kind, target.name, count()]).toEqual([kind, target.name, before! + 1])
      // `read` emptied the stack first, so index 0 is the bill's own page; the pages opened on top
      // go before the next target.
      stack.splice(1)
      tried.push(target.name)
    }
  }
  expect(tried.length).toBeGreaterThan(10)
}, 60_000)
