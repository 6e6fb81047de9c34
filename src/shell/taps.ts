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

/** Whether a tap is the second half of a double tap whose first half has changed what lies under the finger */
function strays(tap: Tap, { time, x, y, button, scene }: Tap): boolean {
  if (tap.time - time > 300 || Math.hypot(tap.x - x, tap.y - y) > 24) return false
  return tap.scene !== scene || Boolean(tap.button && button && tap.button !== button)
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
