import { beforeEach, expect, test, vi } from 'vitest'
import { startBackend } from '../../../server/testing'
import { read } from '@/phone/store'
import { front, relaunch, stack } from '@/shell/stack'
import type Guide from './guide'

beforeEach(() => {
  localStorage.clear()
  stack.splice(0)
  startBackend()
})

test('a new guide is shown until it is left by its buttons, then never again', async () => {
  await relaunch('/pages/guide/judge')
  await vi.waitFor(() => expect(front()!.path).toBe('/pages/guide/guide'), 5000)
  await relaunch('/pages/guide/judge')
  await vi.waitFor(() => expect((front()!.page as Guide).imageList).toHaveLength(3))
  const guide = front()!.page as Guide
  expect([0, 1, 2, 1].map((slide) => (guide.guideAction(slide), guide.isLast))).toEqual([false, false, true, false])
  await guide.login()
  expect([front()!.path, read('APP_GUID_CODE')]).toEqual(['/pages/login/login', '1'])
  await relaunch('/pages/guide/judge')
  await vi.waitFor(() => expect(front()!.path).toBe('/pages/login/login'))
})

test('without a connection the guide can still be left', async () => {
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  const guide = await relaunch('/pages/guide/guide', { APP_GUID_CODE: 7 }) as Guide
  await guide.login()
  expect([front()!.path, guide.imageList]).toEqual(['/pages/login/login', []])
})
