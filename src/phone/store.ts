import { onPhone } from './platform'

/** The values that the phone keeps between runs, by key. The modules that own a key add it here. */
export interface Stored {}
type Key = keyof Stored & string

// Everything is read once at the start, so reading never waits; what is written also goes to the phone.
const values = new Map<string, string>()

const plugin = () => import('@capacitor/preferences')

export async function openStore() {
  if (!onPhone) {
    for (const key of Object.keys(localStorage)) values.set(key, localStorage.getItem(key)!)
    return
  }
  const { Preferences } = await plugin()
  const { keys } = await Preferences.keys()
  await Promise.all(keys.map(async (key) => values.set(key, (await Preferences.get({ key })).value ?? 'null')))
}

export function read<K extends Key>(key: K): Stored[K] | undefined {
  const text = values.get(key)
  try {
    return text === undefined ? undefined : JSON.parse(text)
  } catch {
    return undefined
  }
}

const shared = new Map<string, { text: string | undefined, value: unknown }>()

/** As `read`, for what screens ask for all the time: everyone gets the same object, which nobody may change. */
export function peek<K extends Key>(key: K): Readonly<Stored[K]> | undefined {
  const text = values.get(key)
  if (!shared.has(key) || shared.get(key)!.text !== text) shared.set(key, { text, value: read(key) })
  return shared.get(key)!.value as Stored[K] | undefined
}

export async function write<K extends Key>(key: K, value: Stored[K]) {
  const text = JSON.stringify(value)
  values.set(key, text)
  if (onPhone) await (await plugin()).Preferences.set({ key, value: text })
  else localStorage.setItem(key, text)
}

export async function remove(...keys: Key[]) {
  for (const key of keys) {
    values.delete(key)
    if (onPhone) await (await plugin()).Preferences.remove({ key })
    else localStorage.removeItem(key)
  }
}
