import { onUnmounted, ref, watch, type Ref } from 'vue'

/**
 * Whether something under the finger has just become something else. For a second it takes no tap: that was meant for
 * what lay there before. Give the element the class `rests` while it holds. As long as `changed` gives nothing, there is nothing.
 */
export function useRest(changed: () => unknown): Ref<boolean> {
  const rests = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  watch(changed, (_now, before) => {
    if (before === undefined) return
    rests.value = true
    clearTimeout(timer)
    timer = setTimeout(() => rests.value = false, 1000)
  })
  onUnmounted(() => clearTimeout(timer))
  return rests
}
