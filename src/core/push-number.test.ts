/*
 * Lets one request succeed and the next one fail, and expects a single call that sets the number
 * to 3.
 */
import { expect, test, vi } from 'vitest'
import { logInAs, startBackend } from '../../server/testing'
import * as badge from '@/phone/badge'
import { getpushnumber } from './push-number'

test('the number on the icon follows the server, and stays without an answer', async () => {
  const backend = startBackend()
  await logInAs('limin')
  const shown = vi.spyOn(badge, 'setpushnumber').mockResolvedValue()
  // Replaced only after the login, which needs the real test backend.
  globalThis.fetch = async () => Response.json({ code: 1, data: { pushNumer: 3 } })
  await getpushnumber()
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await getpushnumber()
  expect(shown.mock.calls).toEqual([[3]])
  globalThis.fetch = backend.fetch
})
