/*
 * Drives the page that sets the clock-in method against a started backend, and checks both the
 * page's fields and what the server stores. `openWay` logs in, relaunches the page and awaits a
 * read, so assertions begin with the stored method loaded and `unsaved` empty.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, startBackend } from '../../../server/testing'
import { attendance } from '../../../server/modules/attendance'
import type { Backend } from '../../../server/backend'
import { feedback } from '@/shell/feedback'
import { relaunch } from '@/shell/stack'
import type ClockWay from './clock_way'

let backend: Backend

async function openWay(user: string) {
  await logInAs(user)
  const page = await relaunch('/pages/attendancegroup/clock_way') as ClockWay
  await page.initialize()
  return page
}

beforeEach(() => {
  backend = startBackend()
})

test('the ids of one service are never kept for another; the secret leaves the server for nobody, and stays until it is replaced', async () => {
  const page = await openWay('admin')
  expect(page.unsaved).toBe('')
  page.wlxzchange('钉钉打卡')
  expect(page.unsaved).not.toBe('')
  Object.assign(page.order, { bdid: '1', appkey: '2', secret: '3' })
  // Choosing the method that is already chosen changes nothing, so the three typed values survive
  // until the save.
  page.wlxzchange('钉钉打卡')
  await page.save()
  expect([feedback.toast, page.order.secret, Boolean(page.order.id)]).toEqual(['保存成功！', '', true])
  // The read after the first save emptied `secret`, so this save sends an empty one; the server
  // must still hold '3'.
  await page.save()
  expect(attendance(backend.company).method).toMatchObject({ appkey: '2', secret: '3' })

  const reader = backend.company.users.find(({ username }) => username === 'wangqiang')!
  reader.rights = reader.rights.filter(({ permissionValue }) => permissionValue !== 'upms:attendanceGroup:holiday')
  const seen = await openWay('wangqiang')
  expect([seen.order.fwmc, seen.order.appkey, seen.order.secret, seen.maySave]).toEqual(['钉钉打卡', '2', '', false])
  await seen.save()
  expect(feedback.toast).toBe('您没有此操作的权限！')

  // Going to another method and back empties the ids, though the method ends where it began.
  page.wlxzchange('企业微信打卡')
  page.wlxzchange('钉钉打卡')
  expect([page.order.bdid, page.order.appkey, page.order.secret]).toEqual(['', '', ''])
})
