import { inject, provide, ref, watchEffect, type InjectionKey, type Ref } from 'vue'

const key: InjectionKey<Ref<boolean>> = Symbol('blank')

/** Whether what is drawn in a row has told that it says nothing */
export function useToldBlank() {
  const isBlank = ref(false)
  provide(key, isBlank)
  return isBlank
}

/** Tells the row around an input whether that says nothing. */
export function tellBlank(isBlank: () => boolean) {
  const told = inject(key, undefined)
  if (told) watchEffect(() => told.value = isBlank())
}
