import type { Component } from 'vue'
import type { Page } from './page'

type Table<T> = Record<string, () => Promise<{ default: T }>>
export type PageClass = { new (): Page, view?: Component, tab: boolean }

/** Pages by their address that come with the app; the table of all others is large and comes when one of them is opened. */
export const firstPages: Record<string, { Page: PageClass, view: Component }> = {}

/** Pages whose names begin with `show_` are looked at only, also where they are the page that edits. */
const toLookAt = (Editing: PageClass): PageClass => class extends Editing { readonly = true }

const find = <T>(table: Table<T>, path: string, ending: string) => table[`..${path}.${ending}`]?.()

/** The class and the template of a page, or nothing when it isn't built yet. */
export async function loadPage(path: string): Promise<{ Page: PageClass, view: Component } | undefined> {
  if (Object.hasOwn(firstPages, path)) return firstPages[path]
  const { scripts, views } = await import('./all-pages')
  const [script, template] = await Promise.all([find(scripts, path, 'ts'), find(views, path, 'vue')])
  // Beside the pages lie modules that are none.
  const view = template?.default ?? script?.default?.view
  return script && view && { Page: path.includes('/show_') ? toLookAt(script.default) : script.default, view }
}
