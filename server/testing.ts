import { expect, vi } from 'vitest'
import { amendSession, passwordKey } from '../src/core/session'
import { postForm } from '../src/core/request'
import { secrets } from '../src/phone/secrets'
import { remove, write } from '../src/phone/store'
import { feedback } from '../src/shell/feedback'
import { front, open, stack, tabs } from '../src/shell/stack'
import { copyCompany } from './company-copy'
import { createBackend, type Backend } from './backend'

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

/** By the token of its last login an account can come back while its session is open. */
const tokens = new Map<string, string>()

/** Logs a user in as the login page does, without a screen. */
export async function logInAs(username: string, companySeq = '10001') {
  const form = { companySeq, userName: username, isSaas: 1, version: '', from: 1, pushid: '', ip: '', position: '', fromPhoneBrand: '', openid: '' } as const
  const reply = await postForm('login', { ...form, password, token: tokens.get(companySeq + username) })
  if (!reply.ok) throw new Error(reply.error)
  tokens.set(companySeq + username, reply.data.token)
  await remove('wllogout')
  await write('userinfo', reply.data)
  await write('logininfo', { ...form, token: reply.data.token, userId: reply.data.userinfo.userId })
  await secrets.set(passwordKey, password)
  return reply.data
}

/** The server gets the next request to an endpoint and answers it, but the answer is lost on the way. */
export function loseReply(backend: Backend, endpoint: string) {
  globalThis.fetch = async (input, options) => {
    const answer = await backend.fetch(input, options)
    if (!String(input).includes(endpoint)) return answer
    globalThis.fetch = backend.fetch
    throw new TypeError('connection lost')
  }
}

/** The user says yes to the question that is open, or about to be, and whatever has asked it goes on. */
export async function agreed(asking?: unknown) {
  await until(() => feedback.dialogs[0]!.answer(true))
  await asking
  await Promise.resolve()
}

/** What a dialog says about an action that is refused */
export async function refusalOf(action: unknown) {
  const { content, answer } = await until(() => ({ ...feedback.dialogs[0]!, answer: feedback.dialogs[0]!.answer }))
  answer(true)
  await action
  return content
}

/** From now on the server does every change anew, as one that doesn't know repeated changes and their versions. */
export async function forgetChanges(backend: Backend) {
  await amendSession({ changeKeys: false })
  const { fetch } = backend
  const sending = ['key', 'tries', 'seen']
  backend.fetch = (input, options) => {
    const { body } = options ?? {}
    if (body instanceof FormData) for (const name of sending) body.delete(name)
    if (typeof body !== 'string') return fetch(input, options)
    const sent = JSON.parse(body)
    for (const name of sending) delete sent[name]
    return fetch(input, { ...options, body: JSON.stringify(sent) })
  }
  globalThis.fetch = backend.fetch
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

const inFront = () => front()!.page as unknown

/** Chooses a customer for the bill in front, the first one that the chooser lists. */
export async function chooseCustomer() {
  const chooser = await openList<Listing & { choose: (row: Row) => unknown }>('/pages/screen/xuanze', { qy: true })
  await chooser.choose(chooser.list.rows[0]!)
}

interface GoodsChooser extends Listing { shoplist: Row[], editRow: (row: Row, index: number) => unknown, confirm: () => void }

/** Takes the first goods that are offered to a bill, once for each set of fields that is typed into their line. */
export async function addGoods(page: { addGoods: () => unknown }, ...typed: Row[]) {
  await page.addGoods()
  const chooser = inFront() as GoodsChooser
  await loaded(chooser)
  for (const fields of typed) {
    await chooser.editRow(chooser.shoplist[0]!, 0)
    const line = inFront() as { shopinfo: Row, save: () => void }
    Object.assign(line.shopinfo, fields)
    // The default warehouse may still be on its way.
    await until(() => {
      line.save()
      expect(inFront()).toBe(chooser)
    })
  }
  chooser.confirm()
}
