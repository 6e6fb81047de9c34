/*
 * Feeds both touch handlers plain objects, each finger starting at 200, 200, and compares what the
 * callback received.
 */
import { expect, test, vi } from 'vitest'
import { sideSwipe } from './side-swipe'

test.each([
  [-60, 10, 'p', [2]], [60, 10, 'p', [1]], [-40, 0, 'p', []], [-60, 70, 'p', []], [-60, 10, 'input', []],
])('a finger that moves %i across and %i down from a %s asks for %j', (across, down, tag, asked) => {
  const moved = vi.fn()
  const { touchstart, touchend } = sideSwipe(moved)
  touchstart({ target: document.createElement(tag), touches: [{ clientX: 200, clientY: 200 }] } as never)
  touchend({ changedTouches: [{ clientX: 200 + across, clientY: 200 + down }] } as never)
  // Flattened, one call with 2 gives [2] and no call gives [].
  expect(moved.mock.calls.flat()).toEqual(asked)
})
