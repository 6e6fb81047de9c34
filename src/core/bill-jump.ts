import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { billKinds, billRight } from './bill-kinds'
import { post } from './request'
import { jurisdiction } from './session'

const unknown = '打开单据失败！暂无当前单据,请前往网页端查看，请确认。'
const forbidden = '打开单据失败！当前用户没有此单据权限，请确认。'

/** Opens a document by the name of its kind and its system number. */
export async function toBill(djlx: string, xtdh: string) {
  const kind = Object.values(billKinds).find(({ name }) => name === djlx)
  if (!kind) return toast(unknown)
  if (!jurisdiction(billRight(kind, 'index:edit'))) return toast(forbidden)
  const reply = await post('examine_info_type', { djlx, xtdh })
  if (!reply.ok) return toast(reply.error)
  if (!reply.data) return toast(forbidden)
  return open(kind.editor, { id: reply.data })
}
