import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'
import { billKinds, billRight, editRight, kindNamed, withTwin, type BillDirectory } from '@/shared/bill-kinds'
import { post } from './request'
import { jurisdiction } from './session'

/** Where the user may open bills of a kind: in its own editor, or else in that of its twin */
export const editorFor = (kind: BillDirectory) => withTwin(billKinds[kind]).find((one) => jurisdiction(editRight(one, 'edit')))?.editor

/** The same for a bill of which only the name of its kind is told */
export function editorNamed(djlx: unknown) {
  const kind = kindNamed(djlx)
  return kind && editorFor(kind)
}

const unknown = '打开单据失败！暂无当前单据,请前往网页端查看，请确认。'
const forbidden = '打开单据失败！当前用户没有此单据权限，请确认。'

/** Opens a bill that a report lists: some may read bills without opening them from their own list. */
export function openBill(kind: BillDirectory, id: unknown) {
  const { editor } = billKinds[kind]
  const own = editorFor(kind) ?? (jurisdiction(billRight(billKinds[kind], 'read')) ? editor : undefined)
  return own ? open(own, { id }) : toast(forbidden)
}

/** Opens a document by the name of its kind and its system number. */
export async function toBill(djlx: string, xtdh: string) {
  if (!kindNamed(djlx)) return toast(unknown)
  const editor = editorNamed(djlx)
  if (!editor) return toast(forbidden)
  const reply = await post('examine_info_type', { djlx, xtdh })
  if (!reply.ok) return toast(reply.error)
  if (!reply.data) return toast(forbidden)
  return open(editor, { id: reply.data })
}
