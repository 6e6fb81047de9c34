import { remindinfo } from '@/core/config/texts'
import type { Endpoint } from '@/core/endpoints'
import { done, post } from '@/core/request'
import { alert, confirm } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type { BillHost } from './host'

/** A bill that the server can make from another one */
export interface FollowUp {
  /** What the new bill is called */
  name: string
  endpoint: Endpoint
  /** The field of the reply that holds the new bill's id */
  id: string
  /** The editor of the new bill, and what its address says beside the id */
  page: string
  query?: Record<string, unknown>
  /** What is sent beside the id of the source */
  body?: Record<string, unknown>
  /** The source changes with it and is read again. */
  rereads?: boolean
}

/** Makes a follow-up bill from a saved one, and opens it once the user has read that it is there. */
export async function generate(source: BillHost, target: FollowUp) {
  const { name, endpoint, id, page, query, body, rereads } = target
  if (source.busy || source.mustSave('请先保存信息！')) return
  if (!await confirm(remindinfo.title, `请确认要生成${name}？`)) return
  const reply = await source.act(() => post(endpoint, { [source.kind.id]: source.id, ...body }))
  if (!reply) return
  const made = done(reply) && (('data' in reply ? reply.data : undefined) as Record<string, string | number> | undefined)?.[id]
  if (!made) return alert(remindinfo.titlegenerate, reply.ok ? '' : reply.error)
  if (rereads) source.initialize(source.id)
  await alert(remindinfo.title, `成功生成${name}！`)
  return open(page, { id: made, ...query })
}
