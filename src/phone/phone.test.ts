/*
 * Runs the real store, device and app modules against a fake bridge. Calls to plugins end in
 * `phone`, which works on `kept`, while `calls` notes their names in order.
 */
import { expect, test, vi } from 'vitest'

const calls: string[] = []
const kept = new Map([['wllogout', '1']])

/** A phone in small: the bridge through which plugins reach it */
const phone: Record<string, (options: { key: string, value: string }) => unknown> = {
  keys: () => ({ keys: [...kept.keys()] }),
  get: ({ key }) => ({ value: kept.get(key) }),
  set: ({ key, value }) => void kept.set(key, value),
  remove: ({ key }) => void kept.delete(key),
  getInfo: () => ({ manufacturer: 'HUAWEI' }),
  exitApp: () => undefined,
}

test('on a phone, its plugins are reached', async () => {
  // Each plugin is given the same list of methods, marked as promises so that Capacitor passes
  // them to `nativePromise`.
  const methods = Object.keys(phone).map((name) => ({ name, rtype: 'promise' }))
  vi.stubGlobal('androidBridge', {})
  vi.stubGlobal('Capacitor', {
    isNativePlatform: () => true,
    getPlatform: () => 'android',
    PluginHeaders: ['Preferences', 'Device', 'App'].map((name) => ({ name, methods })),
    nativePromise: async (plugin: string, method: string, options: { key: string, value: string }) => {
      calls.push(`${plugin}.${method}`)
      return phone[method]!(options)
    },
  })
  // `platform.ts` reads the `Capacitor` global once, on loading. The imports must therefore come
  // after the stubs and start afresh.
  vi.resetModules()
  const { openStore, read, remove, write } = await import('./store')
  await openStore()
  // The phone keeps the text '1', but `read` gives the number, and without a promise.
  expect(read('wllogout')).toBe(1)
  await remove('wllogout')
  expect(kept.size).toBe(0)
  await write('wllogout', 1)
  expect(kept.get('wllogout')).toBe('1')
  expect(await (await import('./device')).brand()).toBe('HUAWEI')
  await (await import('./app')).quit()
  expect(calls.at(-1)).toBe('App.exitApp')
  vi.unstubAllGlobals()
})
