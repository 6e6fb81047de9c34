/** What a sideways movement is meant for, rather than for the page */
const own = '.van-swipe-cell, .van-popup, .van-overlay, input, textarea'

/** Tells when a finger moves sideways over a page: forward (2) to the left, back (1) to the right. */
export function sideSwipe(moved: (to: 1 | 2) => unknown) {
  let from: Touch | undefined
  return {
    touchstart({ target, touches }: TouchEvent) {
      from = touches.length > 1 || (target as Element).closest(own) ? undefined : touches[0]
    },
    touchend({ changedTouches: [to] }: TouchEvent) {
      if (!from || !to) return
      const [across, down] = [to.clientX - from.clientX, to.clientY - from.clientY]
      from = undefined
      if (Math.abs(across) > 50 && Math.abs(across) > Math.abs(down)) return moved(across < 0 ? 2 : 1)
    },
  }
}
