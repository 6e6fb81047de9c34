import type { Query } from './page'

export type Address = `/pages/${string}/${string}`

/** The address of a page; every value is encoded here and nowhere else. Values that are missing are left out. */
export function address(path: string, query: Record<string, unknown> = {}): string {
  const given = Object.entries(query).filter(([, value]) => value !== undefined && value !== null)
  const values = new URLSearchParams(given.map(([key, value]) => [key, String(value)])).toString()
  if (!values) return path
  return path + (path.includes('?') ? '&' : '?') + values
}

/** The path and the decoded values of an address. */
export function parseAddress(text: string): { path: string, query: Query } {
  const [path = '', values = ''] = text.replace(/^#/, '').split(/\?(.*)/s)
  return { path, query: Object.fromEntries(new URLSearchParams(values)) }
}
