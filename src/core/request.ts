import { brand } from '@/phone/device'
import { patience } from '@/phone/patience'
import { onIos } from '@/phone/platform'
import { secrets } from '@/phone/secrets'
import { settings } from '@/phone/settings'
import { peek, read, write } from '@/phone/store'
import { toast } from '@/shell/feedback'
import { Unanswered } from '@/shell/page'
import type { Endpoint, Endpoints } from '@/shared/endpoints'
import { renewalForms, toLogin, userKey } from './session'
import type { SessionRecord } from '@/shared/session-record'

/** Every request looks at it several times. */
const session = () => peek('userinfo')

/** The client version, sent with every request. */
export const versions = '1.3.0'

/** What a call gives: it always settles, and a failed one brings the text to show. */
export type Reply<T> =
  | { ok: true, code: number, data: T, total: number, message?: string }
  | { ok: false, code?: number, data?: unknown, error: string }

const ReplyOk = 1
export const ReplyFailed = 0
const ReplySessionInvalid = -1
const ReplyReloginRefused = -2
export const ReplyAccountInUse = 2
export const ReplyLinkedAccountRejected = 10103

const lost: Reply<never> = { ok: false, error: '请求失败！' }
/** The session couldn't be renewed: the login page is open, and there is nothing more to say. */
const dropped: Reply<never> = { ok: false, code: ReplySessionInvalid, error: '' }

/** The error of a failed reply: `data` itself, its `errorMsg`, or that of its first element. */
export function replyErrorText(data: unknown): string {
  const told = Array.isArray(data) ? data[0] : data
  if (told && typeof told === 'object') return 'errorMsg' in told ? String(told.errorMsg) : ''
  return told === undefined || told === null ? '' : String(told)
}

/** No answer came, or none that the server has written: what was asked for may have happened. */
const isUnanswered = (reply: Reply<unknown>) => !reply.ok && reply.code === undefined

const failures = new Set([ReplyFailed, ReplySessionInvalid, ReplyReloginRefused, ReplyAccountInUse, ReplyLinkedAccountRejected])

/** Commits, rollbacks, deletes and generations may succeed with other codes than 1. */
export function done<T>(reply: Reply<T>): reply is Reply<T> & { code: number } {
  return reply.code !== undefined && !failures.has(Number(reply.code))
}

async function send(path: string, body: BodyInit, headers: HeadersInit = {}, longest = 30_000): Promise<Reply<never>> {
  try {
    const response = await fetch(settings.baseURL + path, {
      method: 'POST', body, headers, signal: patience(longest),
    })
    // A few endpoints call their data `rows`.
    const { code, rows, data = rows, total, message } = await response.json()
    if (code === ReplyOk) return { ok: true, code, data: data as never, total, message }
    return { ok: false, code: code === '-1' ? ReplySessionInvalid : code, data, error: replyErrorText(data) }
  } catch {
    return lost
  }
}

const sendJson = (path: string, body: object) => send(path, JSON.stringify(body), { 'content-type': 'application/json' })

/** Asks for something that needs no session. */
export function postRaw<E extends Endpoint>(endpoint: E): Promise<Reply<Endpoints[E]>> {
  return sendJson(`/${endpoint}`, {})
}

/** Logins, logouts and what belongs to them: the server wants their fields as a web page's form sends them. */
export function postForm<E extends Endpoint>(endpoint: E, data: object): Promise<Reply<Endpoints[E]>> {
  const given = Object.entries(data).filter(([, value]) => value !== undefined)
  return send(`/${endpoint}`, new URLSearchParams(given.map(([key, value]) => [key, String(value)])))
}

/**
 * Sends a request in the name of the session. When the server no longer knows that session,
 * the user is logged in again unseen, and the request goes out once more, built anew. An answer that comes late is for
 * whoever has asked: another user has no use for it.
 */
async function inSession(attempt: (now: SessionRecord | undefined) => Promise<Reply<never>>): Promise<Reply<never>> {
  const first = session()
  const isOwn = () => { const now = session(); return !first || !now || userKey(now) === userKey(first) }
  const reply = await attempt(first)
  if (!isOwn()) return dropped
  if (reply.code !== ReplySessionInvalid) return reply
  const current = session()
  if (!first || !current) {
    toLogin()
    return dropped
  }
  const renewed = current.token !== first.token || await anewlogin()
  const now = session()
  if (!renewed || !now || !isOwn()) return dropped
  const second = await attempt(now)
  return second.code === ReplySessionInvalid || !isOwn() ? dropped : second
}

/** What a change says beside its data: which try of which wish it is, and when the records that it is about were last changed, as the user has seen them */
interface Sending {
  key?: string
  tries?: number
  seen?: Seen
}

/** Asks the server for something. What it changes goes through `change`. */
export function post<E extends Endpoint>(endpoint: E, data: object = {}, sending: Sending = {}): Promise<Reply<Endpoints[E]>> {
  return inSession((now) => {
    if (!now) return sendJson(`/${endpoint}`, data)
    const { userinfo, token } = now
    return sendJson(`/${endpoint}/${userinfo.companySeq}`, { userName: userinfo.username, token, ...sending, versions, data })
  })
}

/** When records were last changed (`xgsj`), by their ids */
export type Seen = Record<string, string>

/** The time of some records, as lists and loads tell it */
export const seenOf = (records: readonly (readonly [id: unknown, xgsj: unknown])[]): Seen | undefined => {
  const known = records.filter(([id, xgsj]) => id && xgsj).map(([id, xgsj]) => [String(id), xgsj])
  return known.length ? Object.fromEntries(known) : undefined
}

/** Why a change was refused: somebody else has changed the record since the user read it. */
export const isOutdated = (reply: Reply<unknown>): boolean => !reply.ok && Boolean((reply.data as { xgsj?: string } | null | undefined)?.xgsj)

/** What stands for the answer to a change that has been found done */
export const asDone = (data: unknown = null): Reply<unknown> => ({ ok: true, code: ReplyOk, data, total: 0 })

const randomKey = () => Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join('')

/** Whether the server knows a repeated change, and one by somebody who hasn't seen the latest. */
export const knowsChanges = () => Boolean(session()?.changeKeys)

/**
 * Something that the user wants changed once, however many tries it takes. A page on which it is typed holds a `Wish`, sends it
 * with `change`, and begins a new one with the next thing. It may give it a `look`, by which a server that doesn't know
 * repeated changes is asked before a further try whether the last one has been done.
 */
export class Wish {
  private key = ''
  private tries = 0
  /** A try got no answer: until the next one, nobody knows whether the server has done it. */
  isOpen = false
  /** What the user has seen of the records that it is about */
  seen?: Seen
  /** What the server would have answered to a try that it has done after all; nothing if it hasn't. Without an answer it throws `Unanswered`. */
  look?: () => Promise<Reply<unknown> | undefined>

  constructor({ seen, look }: Pick<Wish, 'seen' | 'look'> = {}) {
    this.seen = seen
    this.look = look
  }

  /** Looks whether a try without an answer has been done, where only that can tell; gives what the server would have answered. */
  async known(): Promise<Reply<unknown> | undefined> {
    if (!this.isOpen || knowsChanges() || !this.look) return
    const reply = await this.look()
    this.isOpen = false
    if (reply) this.end()
    return reply
  }

  /** Sends a try. Once it has succeeded, the next wish is another; after a refusal, an earlier try without an answer may still have to be replaced. */
  async try<T>(attempt: (sending: Sending) => Promise<Reply<T>>): Promise<Reply<T>> {
    const known = await this.known() as Reply<T> | undefined
    if (known) return known
    this.key ||= randomKey()
    const reply = await attempt({ key: this.key, tries: ++this.tries, seen: this.seen })
    this.isOpen = isUnanswered(reply)
    if (this.isOpen) throw unanswered()
    if (done(reply)) this.end()
    return reply
  }

  /** What is wanted from now on is something else. */
  end() {
    this.key = ''
    this.tries = 0
    this.isOpen = false
  }
}

/** The app promises no more than the server can keep. */
const unanswered = () => new Unanswered(knowsChanges()
  ? '没有收到服务器的答复，请检查网络后再试一次，不会重复执行。' : '没有收到服务器的答复，可能已经执行，请先查看结果再试。')

/** Wishes without an answer that no page holds, by who wants what, with the records that they are about */
const open = new Map<string, { wish: Wish, about: string }>()

/** The records that a change is about: what it names as `ids` or `id`, else the first id in it */
function aboutOf(data: object): string {
  const { ids, id } = data as { ids?: unknown, id?: unknown }
  return String(ids ?? id ?? Object.entries(data).find(([name]) => name.endsWith('Id'))?.[1] ?? '')
}

/** The wish for just this: asked for again after a lost reply, it is the same one, until the same records have been changed otherwise. */
function wishFor(asked: string, about: string): Wish {
  const known = open.get(asked)
  if (known) return known.wish
  const wish = new Wish()
  // The list stays short: only the last few can still be wanted.
  if (open.size > 50) open.delete(open.keys().next().value!)
  open.set(asked, { wish, about })
  return wish
}

/**
 * Has the server change something, once: a try after a lost reply doesn't do it again. Without an answer it throws
 * `Unanswered`, which ends the action; `Page.act` deals with it. What is still being typed has a `wish` of its own,
 * so that another text is the same wish; and so has what can be undone, whose state is read before the next try.
 */
export async function change<E extends Endpoint>(endpoint: E, data: object = {}, wish: Wish | Pick<Wish, 'seen' | 'look'> = {}): Promise<Reply<Endpoints[E]>> {
  const now = session()
  const [asked, about] = [`${endpoint} ${now && userKey(now)} ${JSON.stringify(data)}`, aboutOf(data)]
  const own = wish instanceof Wish ? wish : Object.assign(wishFor(asked, about), wish)
  const reply = await own.try((sending) => post(endpoint, data, sending))
  open.delete(asked)
  if (about && done(reply)) for (const [other, one] of open) if (one.about === about) open.delete(other)
  return reply
}

/** Sends files, each under its own field name, with the fields that describe them. A change like others. Some texts the server wants in the address. */
export function upload<E extends Endpoint>(
  endpoint: E, files: Record<string, File>, fields: Record<string, string | number>, wish = new Wish(), texts: Record<string, string> = {},
): Promise<Reply<Endpoints[E]>> {
  const query = Object.entries(texts).map(([name, text], index) => `${index ? '&' : '?'}${name}=${encodeURIComponent(text)}`).join('')
  return wish.try(({ key = '', tries = 1, seen = {} }) => inSession((now) => {
    if (!now) return Promise.resolve(dropped)
    const form = new FormData()
    for (const [name, value] of Object.entries({ ...fields, userName: now.userinfo.username, token: now.token, key, tries, seen: JSON.stringify(seen) }))
      form.append(name, String(value))
    for (const [name, file] of Object.entries(files)) form.append(name, file)
    return send(`/${endpoint}/${now.userinfo.companySeq}${query}`, form, {}, 120_000)
  }))
}

let renewal: Promise<boolean> | undefined

/** Renews the session with the stored form of its user; requests that need it wait for the same renewal. */
export function anewlogin(): Promise<boolean> {
  return renewal ??= renew().finally(() => renewal = undefined)
}

async function renew(): Promise<boolean> {
  const now = session()
  const key = renewalForms.find((name) => {
    const known = read(name)
    return known && (!now || known.userId === undefined || known.userId === now.userinfo.userId)
  })
  const form = key && read(key)
  const password = key && await secrets.get(key)
  if (!form || !password || read('wllogout')) {
    toLogin()
    return false
  }
  const reply = await postForm('login', {
    companySeq: form.companySeq,
    userName: form.userName,
    password,
    isSaas: 1,
    iToken: form.token,
    fromPhoneBrand: await brand(),
    from: onIos ? 2 : 1,
  })
  // Someone has signed in or out meanwhile: theirs is the session now.
  if (session()?.token !== now?.token) return Boolean(session())
  if (reply.ok) await write('userinfo', reply.data)
  else {
    toast(reply.code === ReplyAccountInUse ? '账号已在其他设备登录，请重新登录！' : reply.error)
    if (reply.code === ReplyFailed || reply.code === ReplyAccountInUse) toLogin()
  }
  return reply.ok
}
