import { remindinfo } from '@/shared/config/texts'
import type { Endpoint } from '@/shared/endpoints'
import { billEndpoint, billKinds } from '@/shared/bill-kinds'
import { asDone, change, done, post, type Reply } from '@/core/request'
import { alert, confirm, toast } from '@/shell/feedback'
import type { Page } from '@/shell/page'
import { isInFront, open } from '@/shell/stack'
import type { Values } from '../editor/editor'
import type { BillHost } from './host'

/** A bill or a record that the server can make from another one */
export interface FollowUp {
  /** What is made */
  name: string
  endpoint: Endpoint
  /** The field of the reply that holds the id of what was made; `a.b` where it lies deeper */
  id?: string
  /** The server keeps nothing yet: the editor gets the reply as the draft of a new bill, under this name. */
  draft?: string
  /** The editor of what is made, and what its address says beside the id */
  page: string
  query?: Record<string, unknown>
  /** What is sent beside the id of the source, or `by` which name that goes out where it isn't its own */
  body?: Record<string, unknown>
  by?: string
  /** The source changes with it and is read again. */
  rereads?: boolean
  /** The new page says enough: no message before it. */
  quiet?: boolean
  /** What is made needs nothing more: the user stays where they are. */
  stays?: boolean
}

const valueAt = (data: unknown, path: string) => path.split('.').reduce((value, field) => (value as Values | undefined)?.[field], data)

/** Whether a source has a follower by now that may be the one for which no answer came. The user knows which one they mean. */
const madeOf = (source: { header?: Values }, { id = '', page }: FollowUp) => async (): Promise<Reply<unknown> | undefined> => {
  const kind = Object.values(billKinds).find(({ editor }) => editor === page)
  const number = source.header?.xtdh
  if (!kind || !id || !number) return
  const reply = await post(billEndpoint(kind, 'list'), { offset: 0, limit: 30 })
  const rows: unknown = reply.ok ? reply.data : []
  const made: Values | undefined = Array.isArray(rows) ? rows.find((row) => Object.values(row).includes(number)) : undefined
  if (!made || !await confirm(remindinfo.title, `已经有${kind.name}${made.xtdh}由此生成，要打开它吗？`, { cancel: '再生成一张', confirm: '打开' })) return
  return asDone(id.split('.').reduceRight<unknown>((data, field) => ({ [field]: data }), made[kind.id]))
}

/** Has the server make something out of a saved record, and opens it. */
export async function generate(source: Omit<BillHost, 'kind'> & Page & { kind: { id: string }, header?: Values }, target: FollowUp) {
  const { name, endpoint, id = '', draft, page, query, body, by = source.kind.id, rereads, quiet, stays } = target
  if (source.busy || source.mustSave('请先保存信息！')) return
  if (!await confirm(remindinfo.title, `请确认要生成${name}？`)) return
  const reply = await source.act(() => change(endpoint, { [by]: source.id, ...body }, { seen: source.seen, look: madeOf(source, target) }))
  if (!reply) return
  const data = done(reply) && 'data' in reply ? reply.data : undefined
  const made = stays ? done(reply) : draft ? data && JSON.stringify(data) : valueAt(data, id)
  if (!made) return alert(remindinfo.titlegenerate, reply.ok ? '' : reply.error)
  if (rereads) source.initialize(source.id)
  if (!quiet) toast(`成功生成${name}！`)
  // Who has gone elsewhere meanwhile finds it in its list.
  if (stays || !isInFront(source)) return
  source.isOutdated = true
  return open(page, { [draft ?? 'id']: made, ...query })
}
