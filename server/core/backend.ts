import { billKinds, type BillDirectory } from '../../src/core/bill-kinds'
import { type Company, newCompany } from '../data/company'
import { billModule } from './bill-module'
import { mapService } from './map-service'
import { Refusal, Rows } from './reply'
import { Sessions, type Session } from './sessions'

// oxlint-disable-next-line typescript/no-explicit-any -- what clients send has no type until it is checked
export type Body = Record<string, any>

export interface Call {
  body: Body
  company: Company
  session: Session
  /** Everyone who is logged in */
  sessions: Sessions
  files: Record<string, File>
}

export interface RawCall {
  body: Body
  company: Company
  sessions: Sessions
}

/** What an endpoint does for a logged-in user, and the right that it needs: one of them, where there are several. */
export interface Handler {
  right?: string | string[]
  run: (call: Call) => unknown
}

type Raw = (call: RawCall) => unknown
/** The endpoints of a module; those of a `RawModule` are called without a session. */
export type Module = Record<string, Handler | Handler['run']>
export interface RawModule { raw: Record<string, Raw> }

const found = import.meta.glob<Module | RawModule>('../modules/*.ts', { eager: true, import: 'default' })
const modules = Object.values(found)
const isRaw = (module: Module | RawModule): module is RawModule => typeof module.raw === 'object' && !('run' in module.raw)
const raw: Record<string, Raw> = Object.assign({}, ...modules.filter(isRaw).map((module) => module.raw))
// Every kind of bill can be listed, opened, saved and committed; the modules of single kinds add what is theirs.
const bills = (Object.keys(billKinds) as BillDirectory[]).map((directory) => billModule(directory))
const handlers: Module = Object.assign({}, ...bills, ...modules.filter((module) => !isRaw(module)))

async function readBody(request: Request): Promise<{ body: Body, files: Record<string, File> }> {
  const type = request.headers.get('content-type') ?? ''
  if (type.includes('json')) return { body: await request.json(), files: {} }
  const fields = [...(await request.formData()).entries()]
  return {
    body: Object.fromEntries(fields.filter(([, value]) => typeof value === 'string')),
    files: Object.fromEntries(fields.filter((field): field is [string, File] => typeof field[1] !== 'string')),
  }
}

/** The company's server in small: it keeps everything in memory and starts with the sample company each time. */
export function createBackend({ password = '123456' } = {}) {
  const company = newCompany(password)
  const sessions = new Sessions(company)

  function run(endpoint: string, suffix: string | undefined, body: Body, files: Record<string, File>): unknown {
    if (Object.hasOwn(raw, endpoint)) return raw[endpoint]!({ body, company, sessions })
    const handler = Object.hasOwn(handlers, endpoint) ? handlers[endpoint]! : undefined
    if (!handler) throw new Refusal(`没有此接口：${endpoint}`)
    const session = sessions.find(String(body.token ?? ''))
    if (!session) throw new Refusal('登录已失效，请重新登录！', -1)
    if (suffix !== company.seq || body.userName !== session.user.username) throw new Refusal('登录信息不一致！')
    const { right, run: action } = typeof handler === 'function' ? { right: undefined, run: handler } : handler
    if (right) session.need(...[right].flat())
    // An upload carries the session beside its own fields; it mustn't get into the log with them.
    const { token: _token, ...fields } = body
    const sent: Body = Object.keys(files).length ? fields : body.data ?? {}
    const result = action({ body: sent, company, session, sessions, files })
    if (/_(save|commit|rollback|del|delete|using|offline|upload)$/.test(endpoint))
      company.log.push({ id: company.newId(), time: Date.now(), user: session.user, brand: session.brand, endpoint, body: sent })
    return result
  }

  async function answer(request: Request) {
    try {
      const [endpoint = '', suffix] = new URL(request.url).pathname.replace(/^\/api\//, '').split('/')
      const { body, files } = await readBody(request)
      const result = await run(endpoint, suffix, body, files)
      return result instanceof Rows ? { code: 1, data: result.data, total: result.total } : { code: 1, data: result ?? null }
    } catch (error) {
      if (error instanceof Refusal) return { code: error.code, data: error.message }
      console.error(error)
      return { code: 0, data: '服务器出错了！' }
    }
  }

  /** Answers a request as the real server would; it has the shape of the global `fetch`. */
  async function fetch(input: RequestInfo | URL, options?: RequestInit): Promise<Response> {
    const request = input instanceof Request ? input : new Request(new URL(String(input), 'http://localhost'), options)
    const url = new URL(request.url)
    if (url.pathname.startsWith('/api/files/')) return company.files.serve(url.pathname.slice('/api/files/'.length))
    if (url.pathname.startsWith('/api/map/')) return mapService(url)
    return Response.json(await answer(request))
  }

  return { fetch, company, sessions }
}

export type Backend = ReturnType<typeof createBackend>
