import { markRaw, shallowReactive, type Component } from 'vue'
import { address, parseAddress } from './address'
import * as browser from './browser-history'
import { closeDialog, feedback, givesUp, toast } from './feedback'
import type { Page, Query } from './page'
import { loadPage } from './pages'

export interface Entry {
  id: number
  address: string
  path: string
  query: Query
  page: Page
  view: Component
  tab: boolean
  /** Closes the panels that lie over the page, the topmost last */
  panels: (() => void)[]
}

const start = '/pages/guide/judge'

/** The open pages, the one in front last. All stay alive, and pages above write into those below. */
export const stack = shallowReactive<Entry[]>([])
/** The pages of the tab bar that have been opened; they live on while another tab is in front. */
export const tabs = shallowReactive<Entry[]>([])

/** How much waits for the user behind a tab, by its path */
export const waiting = shallowReactive(new Map<string, number>())

let count = 0
let opening = ''
/** How deep the first page of the stack lies in the browser's history; more than 0 after a reload. */
let base = 0

export const front = (): Entry | undefined => stack.at(-1)

/** The page that lies `levels` below another one. */
export function below(page: Page, levels = 1): Page | undefined {
  return stack[stack.findIndex((entry) => entry.page === page) - levels]?.page
}

/** Whether a page is in front, and no other one is about to cover it. */
export const isInFront = (page: Page): boolean => front()?.page === page && !opening

function report(error: unknown) {
  console.error(error)
  toast('操作失败，请重试')
}

/** Runs a hook of a page; its failure must not stop the shell. */
async function run(hook: () => unknown) {
  try {
    await hook()
  } catch (error) {
    report(error)
  }
}

async function create(target: string): Promise<Entry | undefined> {
  const { path, query } = parseAddress(target)
  try {
    const found = await loadPage(path) ?? await import('./soon')
    return {
      id: ++count, address: target, path, query, page: new found.Page(), view: markRaw(found.view), tab: found.Page.tab,
      panels: shallowReactive([]),
    }
  } catch (error) {
    console.error(error)
    toast('页面打开失败，请检查网络后重试')
    return
  }
}

/** Makes a page and puts it where `place` says, unless another one was wanted before it has loaded. */
async function bring(target: string, place: (entry: Entry) => void): Promise<Page | undefined> {
  if (opening === target) return
  opening = target
  const entry = await create(target)
  if (opening !== target) return
  opening = ''
  if (!entry) return
  // Choices of the page below, such as when a notification is tapped, would lie over the new one.
  feedback.sheet?.answer(undefined)
  const covered = front()
  if (covered) run(covered.page.hide)
  place(entry)
  run(() => entry.page.load(entry.query))
  run(entry.page.show)
  return entry.page
}

/** Opens a page on top of the present one. */
export function open(to: string, query?: Record<string, unknown>) {
  return bring(address(to, query), (entry) => {
    stack.push(entry)
    browser.push(entry.address)
  })
}

/** Puts a page in the place of the present one. */
export function replace(to: string, query?: Record<string, unknown>) {
  return bring(address(to, query), (entry) => {
    stack.splice(-1, 1, entry)
    browser.replace(entry.address)
  })
}

/** Leaves one page alone on the stack. */
function begin(entry: Entry) {
  browser.go(Math.min(0, 1 - stack.length))
  browser.replace(entry.address)
  stack.splice(0, stack.length, entry)
}

function beginAnew(entry: Entry) {
  waiting.clear()
  tabs.splice(0, tabs.length, ...(entry.tab ? [entry] : []))
  begin(entry)
}

/** Closes everything, the tabs included, and starts again with one page. */
export const relaunch = (to: string, query?: Record<string, unknown>) => bring(address(to, query), beginAnew)

/** Brings a tab to the front and closes the pages above the tabs. */
export async function switchTab(path: string) {
  const known = tabs.find((entry) => entry.path === path)
  if (!known) return bring(path, (entry) => {
    entry.tab = true
    tabs.push(entry)
    begin(entry)
  })
  const covered = front()!
  if (known === covered) return
  run(covered.page.hide)
  begin(known)
  run(known.page.show)
}

function close(levels: number) {
  run(front()!.page.hide)
  stack.splice(-levels)
  run(front()!.page.show)
}

/** Goes back. From a page that was opened by its address alone, to the page before it or the start. */
export function back(levels = 1) {
  if (stack.length > 1) {
    const closed = Math.min(levels, stack.length - 1)
    close(closed)
    browser.go(-closed)
  } else if (base > 0) window.history.back()
  else relaunch(start)
}

/** Closes a page and all that lie above it; does nothing when it is closed already. */
export function leave(page: Page) {
  const position = stack.findIndex((entry) => entry.page === page)
  if (position >= 0) back(stack.length - position)
}

/** A panel lies over the page in front until the returned function is called; the back key closes it first. */
export function overlay(close: () => void): () => void {
  const panels = front()?.panels ?? []
  panels.push(close)
  return () => {
    const position = panels.indexOf(close)
    if (position >= 0) panels.splice(position, 1)
  }
}

function closeTopmost(): boolean {
  if (closeDialog()) return true
  const close = front()?.panels.at(-1)
  close?.()
  return Boolean(close)
}

/** The user leaves the page in front, back or as `go` says. One on which something would be lost asks first. */
export async function leaveFront(go: () => unknown = back) {
  const page = front()?.page
  if (page?.unsaved && !await givesUp(page.unsaved)) return
  if (front()?.page === page) go()
}

/** The phone's back key: closes what lies over the page, asks the page, then goes back. */
export function pressBack() {
  if (!closeTopmost() && !front()?.page.backPress()) leaveFront()
}

/** The user went elsewhere with the browser's buttons, or typed an address (then there is no depth). */
function moved(to: number | undefined) {
  const here = base + stack.length - 1
  const levels = here - (to ?? here)
  if (levels > 0) {
    const { page } = front()!
    let stays = true
    // The browser returns to the page before it follows wherever that may lead.
    browser.go(() => stays ? levels : 0)
    if (closeTopmost() || page.backPress()) return
    if (page.unsaved) return leaveFront()
    stays = false
  }
  if (levels > 0 && levels < stack.length) return close(levels)
  return startAt(to ?? here + 1)
}

/** Begins a new stack with the page that the browser's address names, or with the first page of the app. */
function startAt(depth: number) {
  const target = window.location.hash.slice(1)
  return bring(target.startsWith('/pages/') ? target : start, (entry) => {
    // The browser already stands where the new stack begins.
    stack.splice(0)
    base = depth
    browser.replace(entry.address, depth)
    beginAnew(entry)
  })
}

export function startStack() {
  browser.onMove(moved)
  return startAt(browser.depth() ?? 0)
}
