import { brand } from '@/phone/device'
import { patience } from '@/phone/patience'
import { onIos } from '@/phone/platform'
import { secrets } from '@/phone/secrets'
import { settings } from '@/phone/settings'
import { read, write } from '@/phone/store'
import { toast } from '@/shell/feedback'
import { Unanswered } from '@/shell/page'
import type { Endpoint, Endpoints } from '@/shared/endpoints'
import { renewalForms, session, toLogin, userKey } from './session'
import { type SessionRecord } from '@/shared/session-record'

/** The client version, sent with every request. */
export const versions = '1.3.0'

/** What a call gives: it always settles, and a failed one brings the text to show. */
export type Reply<T> =
  | { ok: true, code: number, data: T, total: number, message?: string }
  | { ok: false, code?: number, data?: unknown, error: string }

export const ReplyOk = 1
export const ReplyFailed = 0
export const ReplySessionInvalid = -1
export const ReplyReloginRefused = -2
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
 * the user is logged in again unseen, and the request goes out once more, built anew.
 */
async function inSession(attempt: (now: SessionRecord | undefined) => Promise<Reply<never>>): Promise<Reply<never>> {
  const first = session()
  const reply = await attempt(first)
  if (reply.code !== ReplySessionInvalid) return reply
  const current = session()
  if (!first || !current) {
    toLogin()
    return dropped
  }
  const renewed = current.token !== first.token || await anewlogin()
  const now = session()
  if (!renewed || !now || userKey(now) !== userKey(first)) return dropped
  const second = await attempt(now)
  return second.code === ReplySessionInvalid ? dropped : second
}

/** Asks the server for something. What it changes goes through `change`. */
export function post<E extends Endpoint>(endpoint: E, data: object = {}, key?: string): Promise<Reply<Endpoints[E]>> {
  return inSession((now) => {
    if (!now) return sendJson(`/${endpoint}`, data)
    const { userinfo, token } = now
    return sendJson(`/${endpoint}/${userinfo.companySeq}`, { userName: userinfo.username, token, key, versions, data })
  })
}

/**
 * Something that the user wants once, however many tries it takes: all tries carry the same key,
 * and the server answers a key that it knows with its first answer.
 */
export class Wish {
  private key = ''

  /** Sends a try. Once it has succeeded, the next wish is another; after a refusal, an earlier try without an answer may still have to be replaced. */
  async try<T>(attempt: (key: string) => Promise<Reply<T>>): Promise<Reply<T>> {
    this.key ||= Array.from(crypto.getRandomValues(new Uint32Array(4)), (part) => part.toString(36)).join('')
    const reply = await attempt(this.key)
    if (isUnanswered(reply)) throw new Unanswered()
    if (done(reply)) this.key = ''
    return reply
  }
}

/** Wishes without an answer, by what they ask for */
const open = new Map<string, Wish>()

/** The wish for just this: asked for again after a lost reply, it is the same one. */
function wishFor(asked: string): Wish {
  const known = open.get(asked)
  if (known) return known
  const wish = new Wish()
  // The list stays short: only the last few can still be wanted.
  if (open.size > 50) open.delete(open.keys().next().value!)
  open.set(asked, wish)
  return wish
}

/**
 * Has the server change something, once: a try after a lost reply doesn't do it again. Without an answer it throws
 * `Unanswered`, which ends the action; `Page.act` deals with it. What is still being typed has a `wish` of its own,
 * so that another text is the same wish; and so has what can be undone, whose state is read before the next try.
 */
export async function change<E extends Endpoint>(endpoint: E, data: object = {}, wish?: Wish): Promise<Reply<Endpoints[E]>> {
  const asked = `${endpoint} ${session()?.token} ${JSON.stringify(data)}`
  const reply = await (wish ?? wishFor(asked)).try((key) => post(endpoint, data, key))
  open.delete(asked)
  return reply
}

/** Sends files, each under its own field name, with the fields that describe them. A change like others. Some texts the server wants in the address. */
export function upload<E extends Endpoint>(
  endpoint: E, files: Record<string, File>, fields: Record<string, string | number>, wish = new Wish(), texts: Record<string, string> = {},
): Promise<Reply<Endpoints[E]>> {
  const query = Object.entries(texts).map(([name, text], index) => `${index ? '&' : '?'}${name}=${encodeURIComponent(text)}`).join('')
  return wish.try((key) => inSession((now) => {
    if (!now) return Promise.resolve(dropped)
    const form = new FormData()
    for (const [name, value] of Object.entries({ ...fields, userName: now.userinfo.username, token: now.token, key }))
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
