import { onUnmounted, watch } from 'vue'
import { overlay } from './stack'

/** While a panel is open, the back key closes it before anything else. For the setup of the component that draws it. */
export function closesOnBack(isOpen: () => boolean, close: () => void) {
  let release = () => {}
  watch(isOpen, (open) => {
    release()
    release = open ? overlay(close) : () => {}
  }, { immediate: true })
  onUnmounted(() => release())
}
