import { watch } from 'vue'
import { feedback, toast } from './feedback'
import { front, stack } from './stack'

/** How many pages, panels and questions lie over each other */
const layers = () => [stack.length, front()?.panels.length ?? 0, feedback.dialogs.length, Number(Boolean(feedback.sheet))]
/** The page in front, and what lies over it */
const scene = () => [front()?.id, ...layers()].join()

interface Tap {
  time: number
  x: number
  y: number
  button: Element | null
  scene: string
}

let last: Tap | undefined
/** When the last tap took effect */
let ended = 0
let isStray = false
/** The finger has come down and not yet pressed anything; there had been so many messages then. */
let isDown = false
let told = 0
/** When the scene has last changed: a slow server may answer a tap long after it. Something may have gone then, and what lay below it be seen again. */
let changed = 0
let uncovers = false
let height = 0
watch(scene, () => {
  const now = layers().reduce((sum, count) => sum + count)
  changed = performance.now()
  uncovers = now < height
  height = now
}, { flush: 'sync' })

/** Nobody means what has just come to lie under the finger, for as long as a double tap takes. */
const moment = 300
/** Whoever has had to wait for the change may be tapping again by then: that doesn't mean what lay below, nor anything that is hard to take back. */
const graceOf = (button: Element | null) => changed - ended > 150 && (uncovers || button?.closest('.bill-actions')) ? 1000 : moment

/** Whether a tap repeats another one that has changed what lies under the finger */
function strays(tap: Tap, { time, x, y, button, scene }: Tap): boolean {
  if (Math.hypot(tap.x - x, tap.y - y) > 24) return false
  if (tap.scene !== scene && tap.time - changed <= graceOf(tap.button)) return true
  return tap.time - time <= moment && (tap.scene !== scene || Boolean(tap.button && button && tap.button !== button))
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
  if (isStray) {
    event.preventDefault()
    // More than a double tap: it may have been meant.
    if (tap.button && time - last!.time > moment && !feedback.toast) toast('请再点一次')
  }
  // A third tap is compared with the first one as well.
  last = isStray ? { ...last!, time } : tap
  told = feedback.told
  isDown = true
}

/** A field is left as the finger comes down elsewhere. If it refuses what was typed, the tap ends there: nobody means what would follow from another value. */
export function leaveField() {
  if (!isDown || (feedback.told === told && scene() === last!.scene)) return
  isStray = true
  changed = performance.now()
  last = { ...last!, scene: '' }
}

/** Keeps a stray tap from everybody. A click of the keyboard or of a script is none: it has no `detail`. */
export function endTap(event: MouseEvent) {
  if (!event.detail) return
  isDown = false
  if (!isStray) {
    ended = event.timeStamp
    return
  }
  event.preventDefault()
  event.stopPropagation()
}
