/*
 * Tests where the first pages send a user: to a new guide, to the login or on to their work. Each
 * test starts with an empty localStorage and a new backend, so no guide counts as seen unless the
 * test itself writes its code.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, startBackend, until } from '../../../server/testing'
import { session } from '@/core/session'
import { read, remove, write } from '@/phone/store'
import { back, front, open, relaunch } from '@/shell/stack'
import type Guide from './guide'

beforeEach(() => {
  localStorage.clear()
  startBackend()
})

test('a new guide is shown until it is left by its buttons, then never again', async () => {
  await relaunch('/pages/guide/judge')
  await until(() => expect(front()!.path).toBe('/pages/guide/guide'))
  // The guide was opened but not left by login(), so no code is stored and the second visit shows
  // it again.
  await relaunch('/pages/guide/judge')
  await until(() => expect((front()!.page as Guide).imageList).toHaveLength(3))
  const guide = front()!.page as Guide
  expect([0, 1, 2, 1].map((slide) => (guide.guideAction(slide), guide.isLast))).toEqual([false, false, true, false])
  await guide.login()
  expect([front()!.path, read('APP_GUID_CODE')]).toEqual(['/pages/login/login', '1'])
  await relaunch('/pages/guide/judge')
  await until(() => expect(front()!.path).toBe('/pages/login/login'))
})

test('the first page renews a session without asking, and sends the user on again when a page above it closes', async () => {
  await logInAs('kaoqin')
  await write('APP_GUID_CODE', '1')
  // Without the stored user there is no session, so the first page has to renew it.
  await remove('userinfo')
  const answer = globalThis.fetch
  let covered = () => {}
  const whenCovered = new Promise<void>((resolve) => covered = resolve)
  // Holds back each reply until covered() is called, so that another page surely lies on top when
  // the renewal ends.
  globalThis.fetch = (...request) => whenCovered.then(() => answer(...request))
  await relaunch('/pages/guide/judge')
  await open('/pages/user/us')
  covered()
  await until(() => expect(session()).toBeDefined())
  expect(front()!.path).toBe('/pages/user/us')
  // Closing the upper page shows the first page again; this time it is in front and may open the
  // home of the user.
  back()
  await until(() => expect(front()!.path).toBe('/pages/attendance/clock'))
})

test('without a connection the guide can still be left', async () => {
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  const guide = await relaunch('/pages/guide/guide', { APP_GUID_CODE: 7 }) as Guide
  await guide.login()
  expect([front()!.path, guide.imageList]).toEqual(['/pages/login/login', []])
})
