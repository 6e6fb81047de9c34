/*
 * Logs in as three users in turn and posts the same list of queries for each, printing how long
 * every one took and the first 700 characters of its answer. The requests run one after another,
 * so a printed time belongs to a single request; one that throws ends the run.
 */
import { beforeEach, expect, test } from 'vitest'
import { post } from '../src/core/request'
import { logInAs, startBackend } from './testing'
let backend: any
beforeEach(async () => { backend = startBackend() })
test('x', async () => {
  for (const user of ['admin', 'limin', 'wangqiang']) {
    await logInAs(user)
    for (const [e, b] of [['backlog_list', { approvalStatus: 1 }], ['backlog_list', { approvalStatus: 2 }], ['backlog_list', { approvalStatus: 3 }], ['newsall', { type: 1 }], ['newsall', { type: 2 }], ['newsall', { type: 3 }], ['newsall', { type: 4 }], ['system_message_list', { type: 1 }], ['task_list', {}], ['news_list', {}], ['plan_list', {}], ['journal_list', {}], ['sales_target', { startdate: '2026-12-01', enddate: '2026-12-31' }], ['sales_list', {}], ['report_list', {}], ['journal_importlist', { importtype: 2, gzrq: '2026-12-23' }]] as const) {
      const t = Date.now()
      const r = await post(e as never, b)
      console.log(user, e, JSON.stringify(b), Date.now() - t, JSON.stringify(r).slice(0, 700))
    }
  }
  expect(1).toBe(1)
})
