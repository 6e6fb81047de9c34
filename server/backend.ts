/*
 * Answers the app's requests within one process. `fetch` passes stored files and map questions to
 * services of their own and the rest to `answer`, which reads the body, lets `run` find the
 * company, session and handler, and wraps the result in an envelope with a `code`. Refusals are
 * thrown as `Refusal` from any depth and become ordinary replies in `answer`. Raw endpoints run
 * without a session; the others run after the session and its right have been checked.
 */
import { admits } from './calls/access'
import { emptied, isCost, seesCosts } from './calls/amounts'
import type { Row } from './company/bill-store'
import type { Company } from './company/company'
import { domain, serveFile } from './company/file-store'
import { mapService } from './company/map-service'
import { Repeats } from './calls/repeats'
import { Beside, forbidden, Refusal, Rows, Told } from './calls/reply'
import { checkSent, checkSpace, readJson } from './calls/sent'
import { Sessions } from './calls/sessions'
import type { Body, Handlers, Raw, RawModule } from './calls/call'

/**
 * Vite collects the modules, so a new file in `modules` adds its endpoints without being
 * registered anywhere.
 */
const modules = Object.values(import.meta.glob<Handlers | RawModule>('./modules/*.ts', { eager: true, import: 'default' }))
const isRaw = (module: Handlers | RawModule): module is RawModule => 'raw' in module
const raw: Record<string, Raw> = Object.assign({}, ...modules.filter(isRaw).map((module) => module.raw))
export const handlers: Handlers = Object.assign({}, ...modules.filter((module) => !isRaw(module)))

async function readBody(request: Request): Promise<{ body: Body, files: Record<string, File> }> {
  const type = request.headers.get('content-type') ?? ''
  if (type.includes('json')) return { body: readJson(await request.text()), files: {} }
  // Some uploads carry a text in their address.
  const fields = [...new URL(request.url).searchParams, ...(await request.formData()).entries()]
  // When a name occurs twice the last value wins, so a form field takes precedence over one in the
  // address.
  const body = Object.fromEntries(fields.filter(([, value]) => typeof value === 'string'))
  checkSent(body)
  return {
    body,
    files: Object.fromEntries(fields.filter((field): field is [string, File] => typeof field[1] !== 'string')),
  }
}

/** The server of a company and its neighbours in small: it keeps everything in memory. */
export function createBackend(own: Company) {
  const { companies } = own.network
  // Sessions and repeats are kept per company: a token from one isn't looked up in another.
  const served = companies.map((company) => ({ company, sessions: new Sessions(company), repeats: new Repeats() }))

  function run(endpoint: string, suffix: string | undefined, body: Body, files: Record<string, File>): unknown {
    // The number in the address goes before the one in the body. An unknown number falls back to
    // the first company, where the check of `suffix` below still refuses an endpoint that needs a
    // session.
    const { company, sessions, repeats } = served.find(({ company: { seq } }) => seq === (suffix ?? body.companySeq)) ?? served[0]
    // With a plain lookup, a name such as `toString` would find a function that the table
    // inherits.
    if (Object.hasOwn(raw, endpoint)) return raw[endpoint]({ body, company, sessions })
    const handler = Object.hasOwn(handlers, endpoint) ? handlers[endpoint] : undefined
    if (!handler) throw new Refusal(`没有此接口：${endpoint}`)
    const session = sessions.find(String(body.token ?? ''))
    if (!session) throw new Refusal('登录已失效，请重新登录！', -1)
    if (suffix !== company.seq || body.userName !== session.user.username) throw new Refusal('登录信息不一致！')
    if (!admits(handler.right, session)) throw forbidden()
    // An upload carries the session beside its own fields; it mustn't get into the log with them.
    const { token: _token, key: _key, tries: _tries, seen = {}, ...fields } = body
    // User and endpoint are part of the key, so equal keys from two users don't meet.
    const key = body.key ? `${session.user.userId} ${endpoint} ${body.key}` : ''
    // An upload has its fields at the top level; other requests have theirs under `data`.
    const sent: Body = Object.keys(files).length ? fields : body.data ?? {}
    const perform = (trace: Row) => {
      checkSpace(company, Object.values(files))
      const reply = handler.run({ body: sent, company, session, sessions, files, trace, key, seen: typeof seen === 'string' ? readJson(seen) : seen })
      // The entry comes after the handler, so a call that throws leaves none. The ending of the
      // name decides: `dihou_save` is logged, `dihuo_list` isn't.
      if (/_(save|create|update|commit|rollback|wlsh|wlht|cwsh|cwht|del|delete|using|offline|upload)$/.test(endpoint))
        company.log.push({ id: company.newId(), time: Date.now(), user: session.user, brand: session.brand, endpoint, body: sent })
      // Costs are emptied here for all handlers with a session, whatever they return.
      return seesCosts(session) ? reply : emptied(reply, isCost)
    }
    // Without a key there is nothing to recognise a repeat by, so the work is simply done. Missing
    // or unreadable `tries` count as 1.
    return key ? repeats.once(key, Number(body.tries) || 1, sent, perform) : perform({})
  }

  async function answer(request: Request) {
    try {
      // `/api/dihou_save/10001` gives the endpoint `dihou_save` and the suffix `10001`.
      const [endpoint = '', suffix] = new URL(request.url).pathname.replace(/^\/api\//, '').split('/')
      const { body, files } = await readBody(request)
      const result = await run(endpoint, suffix, body, files)
      if (result instanceof Rows) return { code: 1, data: result.data, total: result.total }
      if (result instanceof Beside) return { code: 1, rows: result.record }
      return result instanceof Told ? { code: 1, data: null, message: result.message } : { code: 1, data: result ?? null }
    } catch (error) {
      // Facts turn `data` into an object with the text in `errorMsg`; without them `data` is the
      // text itself.
      if (error instanceof Refusal) return { code: error.code, data: error.facts ? { errorMsg: error.message, ...error.facts } : error.message }
      console.error(error)
      // The details of an unexpected error go to the console, and the caller gets this general
      // text, which the access test looks for.
      return { code: 0, data: '服务器出错了！' }
    }
  }

  /** Answers a request as the real server would; it has the shape of the global `fetch`. */
  async function fetch(input: RequestInfo | URL, options?: RequestInit): Promise<Response> {
    // A relative address can't be parsed without a base.
    const request = input instanceof Request ? input : new Request(new URL(String(input), 'http://localhost'), options)
    const url = new URL(request.url)
    if (url.pathname.startsWith(domain)) return serveFile(companies, url.pathname.slice(domain.length))
    if (url.pathname.startsWith('/api/map/')) return mapService(url, own.surroundings)
    return Response.json(await answer(request))
  }

  return { fetch, company: own, sessions: served[0].sessions }
}

export type Backend = ReturnType<typeof createBackend>
