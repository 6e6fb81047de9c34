/*
 * Opens the editor of each listed kind of bill and record as a new page, and checks that `unsaved`
 * is empty until text is put into a header field. No test here saves, so one backend serves them
 * all.
 */
import { beforeAll, expect, test } from 'vitest'
import { logInAs, startBackend, until } from '../../../server/testing'
import { billKinds } from '@/shared/bill-kinds'
import { recordKinds } from '@/shared/record-kinds'
import { open, stack } from '@/shell/stack'
import type { Editor, Values } from './editor'

beforeAll(async () => {
  startBackend()
  await logInAs('admin')
})

// Nobody enters 业务费用单.
const editors = [...Object.values(billKinds), ...Object.values(recordKinds)].filter((kind) => kind !== billKinds.expense).map(({ name, editor, header, id }) => ({ name, editor, header, id }))

/** Waits for what a new page asks the server, and fills in by itself. */
const settled = () => new Promise((resolve) => setTimeout(resolve, 60))

test.each(editors)('a new $name ($editor) asks before typed text is lost, and only then', async ({ editor, header, id }) => {
  stack.splice(0)
  const [path, query = ''] = editor.split('?') as [string, string?]
  const page = await open(path, Object.fromEntries(new URLSearchParams(query))) as unknown as Editor & Record<string, Values>
  if (!page?.[header]) return
  await settled()
  await until(() => expect(page.busy).toBe(false))
  // Checked after the page has settled, because what it fills in by itself must not count as
  // typed.
  expect(page.unsaved).toBe('')
  // Takes the first empty header field other than the id and `xtdh`.
  const typed = Object.keys(page[header]!).find((field) => page[header]![field] === '' && ![id, 'xtdh'].includes(field))!
  page[header]![typed] = '记一下'
  expect(page.unsaved).not.toBe('')
})
