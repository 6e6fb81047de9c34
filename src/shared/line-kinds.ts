import { billKinds, type BillKind } from './bill-kinds'
import type { LineKind } from './kinds/kind'
import { recordKinds } from './record-kinds'

type Pages = readonly [add: string, show: string]

/** The lines of a bill are edited beside it, and told by the same query which of two kinds they are. */
function besides({ editor }: Pick<BillKind, 'editor'>): Pages {
  const [, folder, query = ''] = /^(.+)\/\w+(\?.+)?$/.exec(editor)!
  return [`${folder}/add_shop_mx${query}`, `${folder}/show_shop_mx${query}`]
}

const kinds = new Map([...Object.values<BillKind>(billKinds), recordKinds.goodsrecord].flatMap(({ editor, lines, parts }: Pick<BillKind, 'editor' | 'lines' | 'parts'>) =>
  [lines, parts].flatMap((kind): [number, LineKind & { pages: Pages }][] => kind ? [[kind.type, { ...kind, pages: kind.pages ?? besides({ editor }) }]] : [])))

/** What lines are like, by the number (`ordertype`) by which choosers and the server know them */
export const lineKind = (type: number | string) => kinds.get(Number(type))
