import type { Component } from 'vue'
import type { Page } from './page'

type Loader<T> = () => Promise<{ default: T }>
export type PageClass = { new (): Page, view?: Component, tab: boolean }

// The first pages are known at once; the table of all others is large and comes when one of them is opened.
const first = {
  scripts: import.meta.glob<{ default: PageClass }>('../pages/{guide/judge,login/login}.ts'),
  views: import.meta.glob<{ default: Component }>('../pages/{guide/judge,login/login}.vue'),
}

function find<T>(table: Record<string, Loader<T>>, path: string, ending: string) {
  return table[`..${path}.${ending}`]
}

/** The class and the template of a page, or nothing when it isn't built yet. */
export async function loadPage(path: string): Promise<{ Page: PageClass, view: Component } | undefined> {
  const { scripts, views } = find(first.scripts, path, 'ts') ? first : await import('./all-pages')
  const script = find(scripts, path, 'ts')
  if (!script) return
  const [page, view] = await Promise.all([script(), find(views, path, 'vue')?.()])
  const drawn = view?.default ?? page.default.view
  return drawn && { Page: page.default, view: drawn }
}
