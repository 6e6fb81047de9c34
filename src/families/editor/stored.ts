import { isEmpty } from '@/shared/field-maps'

type Row = Record<string, unknown>
const isRow = (value: unknown): value is Row => typeof value === 'object' && value !== null && !Array.isArray(value)
const rowsOf = (value: unknown): Row[] => Array.isArray(value) ? value.filter(isRow) : []

/** The ids that only the server gives: a row that is still to be saved has none. */
const idsOf = (row: Row) => Object.keys(row).filter((field) => /id$/i.test(field))
const contentOf = (row: Row) => JSON.stringify(Object.entries(row).filter(([field]) => !/rowno$/i.test(field) && !idsOf(row).includes(field)))

/** Gives a row that was sent once already the ids under which the server has it. */
function adopt(mine: Row, stored: Row) {
  for (const field of idsOf(stored)) if (isEmpty(mine[field])) mine[field] = stored[field]
}

/**
 * Two tries of a save must not add the same rows twice. `stored` is what the server has after the first one, `before` what
 * it had: the rows between them are the new ones of `body`, in their order. Those that the user has removed since go again.
 */
export function withoutStored(body: unknown, stored: unknown, before: unknown) {
  if (!isRow(body) || !isRow(stored)) return
  for (const [name, value] of Object.entries(body)) {
    const was = isRow(before) ? before[name] : undefined
    if (!Array.isArray(value)) {
      withoutStored(value, stored[name], was)
      continue
    }
    const known = new Set(rowsOf(was).map((row) => JSON.stringify(idsOf(row).map((field) => row[field]))))
    const added = rowsOf(stored[name]).filter((row) => !known.has(JSON.stringify(idsOf(row).map((field) => row[field]))))
    const [same] = added
    const own = same && idsOf(same).find((field) => rowsOf(value).some((row) => isEmpty(row[field])) && !isEmpty(same[field]))
    if (!own) continue
    const fresh = rowsOf(value).filter((row) => isEmpty(row[own]))
    const take = (row: Row, position: number) => position < 0 ? undefined : adopt(row, added.splice(position, 1)[0])
    for (const row of fresh) take(row, added.findIndex((one) => contentOf(one) === contentOf(row)))
    for (const row of fresh.filter((one) => isEmpty(one[own]))) take(row, added.length ? 0 : -1)
    const removed = Object.keys(body).find((other) => /^(\w*remove|delete)ids$/i.test(other) && (name === 'items' || other.toLowerCase().startsWith(name.replace(/dets$/i, '').toLowerCase())))
    if (removed && added.length) body[removed] = [...body[removed] as unknown[] ?? [], ...added.map((row) => row[own])]
  }
}
