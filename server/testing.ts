import { expect, vi } from 'vitest'
import { passwordKey } from '../src/core/session'
import { postForm } from '../src/core/request'
import { secrets } from '../src/phone/secrets'
import { remove, write } from '../src/phone/store'
import { feedback } from '../src/shell/feedback'
import { open, stack, tabs } from '../src/shell/stack'
import { copyCompany } from './company-copy'
import { createBackend, type Backend } from './core/backend'

export const password = '123456'

/** Waits until a check passes, and returns what it returns. A busy machine has ample time for it. */
export const until = <T>(check: () => T | Promise<T>): Promise<T> => vi.waitFor(check, { timeout: 10_000, interval: 10 })

/** A fresh sample company that answers the app's requests without a network, and an app without open pages. */
export function startBackend(): Backend {
  stack.splice(0)
  tabs.splice(0)
  Object.assign(feedback, { toast: '', waiting: '', dialogs: [], sheet: undefined })
  const backend = createBackend(copyCompany(password))
  globalThis.fetch = backend.fetch
  return backend
}

/** Logs a user in as the login page does, without a screen. */
export async function logInAs(username: string) {
  const form = { companySeq: '10001', userName: username, isSaas: 1, version: '', from: 1, pushid: '', ip: '', position: '', fromPhoneBrand: '', openid: '' } as const
  const reply = await postForm('login', { ...form, password })
  if (!reply.ok) throw new Error(reply.error)
  await remove('wllogout')
  await write('userinfo', reply.data)
  await write('logininfo', { ...form, token: reply.data.token, userId: reply.data.userinfo.userId })
  await secrets.set(passwordKey, password)
  return reply.data
}

type Row = Record<string, any> // oxlint-disable-line typescript/no-explicit-any -- rows of every list
interface Listing { list: { state: string, rows: Row[], more: () => Promise<void> } }

/** Waits until a page has what it lists, or a refusal. */
export const loaded = ({ list }: { list: { state: string } }) => until(() => expect(list.state).not.toBe('loading'))

/** Opens a page with a list, and waits for that. */
export async function openList<Page = Listing>(address: string, query?: Row): Promise<Page> {
  const page = await open(address, query) as unknown as Listing
  await loaded(page)
  return page as Page
}

/** The rows of all pages of a list */
export async function allRows(page: Listing): Promise<Row[]> {
  await loaded(page)
  while (page.list.state === 'idle') await page.list.more()
  return page.list.rows
}
