import { onUnmounted, ref, watch, type Ref } from 'vue'

/** Some phones can't tell when they have nothing to do. */
const whenIdle = (run: () => void) => 'requestIdleCallback' in window ? requestIdleCallback(run) : setTimeout(run, 50)

/** How many rows of a long list are drawn: a screenful first, so that the page can be used, and the others while the phone is idle. */
export function useGradual(count: () => number): Ref<number> {
  const drawn = ref(10)
  let isWaiting = false
  let isOver = false

  function more() {
    isWaiting = false
    if (isOver || drawn.value >= count()) return
    drawn.value += 10
    wait()
  }

  function wait() {
    if (!isWaiting) whenIdle(more)
    isWaiting = true
  }

  watch(count, wait, { immediate: true })
  onUnmounted(() => isOver = true)
  return drawn
}
