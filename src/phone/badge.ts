import { brand } from './device'
import { onAndroid, onPhone } from './platform'

/** Sets the number on the app's icon. Xiaomi's launcher counts by itself and would show it twice. */
export async function setpushnumber(count: number | string) {
  if (!onPhone || (onAndroid && await brand() === 'Xiaomi')) return
  const { Badge } = await import('@capawesome/capacitor-badge')
  await Badge.set({ count: Number(count) || 0 })
}
