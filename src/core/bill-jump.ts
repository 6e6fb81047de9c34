import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { billKinds, editRight } from '@/shared/bill-kinds'
import { post } from './request'
import { jurisdiction } from './session'

/** The editor of each kind of document, by its name in records and ledgers, and the right that opens it */
export const skipbilltype = new Map(Object.values(billKinds).map((kind) =>
  [kind.name, { url: kind.editor, jurisdiction: editRight(kind, 'edit') }]))

const unknown = '打开单据失败！暂无当前单据,请前往网页端查看，请确认。'
const forbidden = '打开单据失败！当前用户没有此单据权限，请确认。'

/** Opens a document by the name of its kind and its system number. */
export async function toBill(djlx: string, xtdh: string) {
  const target = skipbilltype.get(djlx)
  if (!target) return toast(unknown)
  if (!jurisdiction(target.jurisdiction)) return toast(forbidden)
  const reply = await post('examine_info_type', { djlx, xtdh })
  if (!reply.ok) return toast(reply.error)
  if (!reply.data) return toast(forbidden)
  return open(target.url, { id: reply.data })
}
