/*
 * Runs `startPush` on a pretended Android phone with mocked plugins. The tests depend on their
 * order: the listeners that the second one calls are stored while the first one runs.
 */
import { expect, test, vi } from 'vitest'

type Listener = (event: object) => unknown

/**
 * Vitest moves `vi.mock` calls above the imports; `vi.hoisted` creates what they share with the
 * tests even earlier.
 */
const { listeners, register, schedule, setup } = vi.hoisted(() => ({
  listeners: {} as Record<string, Listener>, register: vi.fn(), schedule: vi.fn(), setup: { complete: false },
}))
const addListener = (event: string, listener: Listener) => { listeners[event] = listener }

vi.mock('./platform', () => ({ onPhone: true, onAndroid: true, onIos: false }))
vi.mock('./badge', () => ({ setpushnumber: () => undefined }))
vi.mock('@capacitor/core', () => ({ registerPlugin: () => ({ check: async () => setup }) }))
vi.mock('@capacitor/local-notifications', () => ({ LocalNotifications: { addListener, schedule } }))
vi.mock('@capacitor/push-notifications', () => ({
  PushNotifications: { addListener, register, requestPermissions: async () => ({ receive: 'granted' }) },
}))

test('an Android build without the settings of the push service never registers, which would close it', async () => {
  const { startPush } = await import('./push')
  await startPush(() => undefined)
  // With `complete` still false, `startPush` returns before it adds a listener or asks for
  // permission.
  expect(register).not.toHaveBeenCalled()
  // The mocked check hands out this same object, so the next start sees the change.
  setup.complete = true
  await startPush(() => undefined)
  expect(register).toHaveBeenCalledOnce()
})

test('a message that arrives in the open app is shown once: by the phone when it has a text of its own, else by the app', async () => {
  const data = { type: '2', id: '7', title: '新公告', content: '明天盘点', number: '1' }
  await listeners.pushNotificationReceived!({ title: '新公告', body: '明天盘点', data })
  expect(schedule).not.toHaveBeenCalled()
  await listeners.pushNotificationReceived!({ data })
  // The mock isn't cleared in between, so the single call covers both messages. Title and body now
  // come from `data`.
  expect(schedule).toHaveBeenCalledExactlyOnceWith({ notifications: [expect.objectContaining({ title: '新公告', body: '明天盘点' })] })
})
