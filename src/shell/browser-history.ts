/**
 * The browser's history follows the page stack: one entry a page, each with its depth.
 * Going back in the history is slow, so all steps wait in line; the stack itself never waits.
 */
let line: Promise<unknown> = Promise.resolve()
let arrived: (() => void) | undefined

/** The depth of the browser's present entry; none when the user typed the address. */
export const depth = (): number | undefined => window.history.state?.depth

export function push(address: string) {
  line = line.then(() => window.history.pushState({ depth: (depth() ?? 0) + 1 }, '', `#${address}`))
}

export function replace(address: string, at?: number) {
  line = line.then(() => window.history.replaceState({ depth: at ?? depth() ?? 0 }, '', `#${address}`))
}

/** `count` may be told when its turn comes. */
export function go(count: number | (() => number)) {
  line = line.then(() => {
    const steps = typeof count === 'number' ? count : count()
    if (steps) return new Promise<void>((resolve) => {
      arrived = resolve
      window.history.go(steps)
    })
  })
}

/** Reports where the user has gone with the browser's own buttons, or by typing an address. */
export function onMove(moved: (to: number | undefined) => void) {
  window.addEventListener('popstate', () => {
    if (!arrived) return moved(depth())
    arrived()
    arrived = undefined
  })
}
