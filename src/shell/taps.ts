import { watch } from 'vue'
import { feedback } from './feedback'
import { front } from './stack'

/** The page in front, and how much lies over it */
const scene = () => [front()?.id, front()?.panels.length, feedback.dialogs.length, Number(Boolean(feedback.sheet))].join()

interface Tap {
  time: number
  x: number
  y: number
  button: Element | null
  scene: string
}

let last: Tap | undefined
let isStray = false
/** When the scene has last changed: a slow server may answer a tap long after it. */
let changed = 0
watch(scene, () => changed = performance.now(), { flush: 'sync' })

/** For how long nobody means what has just come to lie under the finger; what is done to a bill is hard to take back. */
const graceOf = (button: Element | null) => button?.closest('.bill-actions') ? 1000 : 300

/** Whether a tap repeats another one that has changed what lies under the finger */
function strays(tap: Tap, { time, x, y, button, scene }: Tap): boolean {
  if (Math.hypot(tap.x - x, tap.y - y) > 24) return false
  if (tap.scene !== scene && tap.time - changed <= graceOf(tap.button)) return true
  return tap.time - time <= 300 && (tap.scene !== scene || Boolean(tap.button && button && tap.button !== button))
}

/** Where the finger has come down */
let finger = { x: 0, y: 0 }
export function noteFinger({ clientX: x, clientY: y }: PointerEvent) { finger = { x, y } }

/** Whether the finger was on what has been clicked: browsers give small buttons what is tapped beside them, too. */
export function isHit({ currentTarget, detail }: MouseEvent): boolean {
  const { left, right, top, bottom } = (currentTarget as Element).getBoundingClientRect()
  return !detail || (finger.x >= left && finger.x <= right && finger.y >= top && finger.y <= bottom)
}

/** A stray tap must not press what has come to lie under it: the button of another page, or 提交 where 保存 was. */
export function beginTap(event: MouseEvent) {
  const { timeStamp: time, clientX: x, clientY: y } = event
  const tap = { time, x, y, button: (event.target as Element).closest('button'), scene: scene() }
  isStray = last !== undefined && strays(tap, last)
  // A third tap is compared with the first one as well.
  last = isStray ? { ...last!, time } : tap
  if (isStray) event.preventDefault()
}

/** Keeps a stray tap from everybody. A click of the keyboard or of a script is none: it has no `detail`. */
export function endTap(event: MouseEvent) {
  if (!isStray || !event.detail) return
  event.preventDefault()
  event.stopPropagation()
}
