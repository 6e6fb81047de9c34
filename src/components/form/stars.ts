import { inject, provide, type InjectionKey } from 'vue'

const key: InjectionKey<() => readonly string[]> = Symbol('stars')

/** A save asks for what stands in the rows with these labels: they show a star, wherever they stand below. */
export const provideStars = (labels: () => readonly string[]) => provide(key, labels)
export const useStars = () => inject(key, () => [])
