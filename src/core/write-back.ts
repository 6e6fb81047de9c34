/** What a chooser leaves in the page that opened it: fields of its blocks, loose fields and flags, by name. */
export type Written = Record<string, unknown>

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/**
 * Writes a choice into a page. Only what the page declares is written: a chooser serves pages of many kinds,
 * and a field that nobody declared would travel to the server. A value that the choice lacks empties the old one.
 */
export function writeInto(page: unknown, written: Written) {
  if (!isRecord(page)) return
  for (const [name, value] of Object.entries(written)) {
    const block = page[name]
    if (!(name in page) || value === undefined) continue
    if (!isRecord(value) || !isRecord(block)) page[name] = value
    else for (const field of Object.keys(value)) if (field in block) block[field] = value[field] ?? ''
  }
}
