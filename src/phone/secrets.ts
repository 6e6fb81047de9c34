/*
 * Keeps named secrets behind one interface with three implementations, one of which is chosen when
 * the module loads: the plugin on a phone, encrypted IndexedDB records in a browser, or a map in
 * memory. In the browser each call opens the database anew, runs a single request and closes it
 * once the transaction completes. A name that holds nothing reads as undefined.
 */
import { onPhone } from './platform'

/** Secrets lie in the phone's keychain or keystore, never among the plain values. */
interface Vault {
  get(name: string): Promise<string | undefined>
  set(name: string, secret: string): Promise<void>
  remove(name: string): Promise<void>
}

const plugin = () => import('@aparajita/capacitor-secure-storage')

const phoneVault: Vault = {
  get: async (name) => (await (await plugin()).SecureStorage.getItem(name)) ?? undefined,
  set: async (name, secret) => (await plugin()).SecureStorage.setItem(name, secret),
  remove: async (name) => (await plugin()).SecureStorage.removeItem(name),
}

/** A browser has no keychain: there the secret is encrypted with a key that the browser keeps and never hands out. */
const browserVault: Vault = {
  async get(name) {
    const sealed = await inDatabase<Sealed | undefined>('readonly', (vault) => vault.get(name))
    if (!sealed) return
    return new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, sealed.key, sealed.data))
  },
  async set(name, secret) {
    // Each write makes a new key and stores it beside the data; `false` makes it non-extractable,
    // so IndexedDB can keep the key object while scripts cannot export its bytes.
    const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
    const iv = crypto.getRandomValues(new Uint8Array(12))
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(secret))
    // Encryption is finished before the transaction opens, because a transaction commits by itself
    // once it has no pending request, and awaiting `crypto.subtle` inside it would outlast it.
    await inDatabase('readwrite', (vault) => vault.put({ key, iv, data } satisfies Sealed, name))
  },
  remove: async (name) => void await inDatabase('readwrite', (vault) => vault.delete(name)),
}

interface Sealed { key: CryptoKey, iv: Uint8Array<ArrayBuffer>, data: ArrayBuffer }

function inDatabase<T>(mode: IDBTransactionMode, action: (vault: IDBObjectStore) => IDBRequest): Promise<T> {
  return new Promise((resolve, reject) => {
    const opened = indexedDB.open('vault', 1)
    opened.onupgradeneeded = () => opened.result.createObjectStore('secrets')
    opened.onerror = () => reject(opened.error)
    opened.onsuccess = () => {
      const request = action(opened.result.transaction('secrets', mode).objectStore('secrets'))
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => reject(request.error)
      request.transaction!.oncomplete = () => opened.result.close()
    }
  })
}

const held = new Map<string, string>()

/** Where a browser offers neither database nor encryption, the secret lives as long as the page. */
const memoryVault: Vault = {
  get: async (name) => held.get(name),
  set: async (name, secret) => void held.set(name, secret),
  remove: async (name) => void held.delete(name),
}

/**
 * Browsers offer `crypto.subtle` only in secure contexts, so a remote page over plain HTTP falls
 * to memory.
 */
const canSeal = typeof indexedDB !== 'undefined' && Boolean(globalThis.crypto?.subtle)

export const secrets: Vault = onPhone ? phoneVault : canSeal ? browserVault : memoryVault
