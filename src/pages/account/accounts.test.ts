/*
 * Drives the account list and the account editor against a backend that is started anew for each
 * test, with admin logged in. The tests act on the pages and then compare with backend.company, so
 * they see what was stored and not just what a page shows.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type Accounts from './account_list'
import type AccountEditor from './add_account'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

async function openAccount(id: number): Promise<AccountEditor> {
  const page = await open('/pages/account/add_account', { id }) as AccountEditor
  // The fields may be touched only once reading has ended, or the loaded record could mix with
  // what a test types.
  await until(() => expect(page.reading).toBe(false))
  return page
}

test('bills are offered an account until it is disabled', async () => {
  const page = await open('/pages/account/account_list') as Accounts
  await until(() => expect(page.list.rows).toHaveLength(10))
  // Asks again at each call, so it shows the offer before and after the change.
  const offered = async () => ((await post('closeanaccount_list', { limit: 99 })).data as { zhmc: string }[]).map(({ zhmc }) => zhmc)
  expect(await offered()).toContain('现金')
  const row = page.list.rows.find(({ zhmc }) => zhmc === '现金')!
  // using acts on the selection, so the row has to be in it first.
  page.selection.add(row.accountId, row)
  await page.using(false)
  expect(await offered()).not.toContain('现金')
})

test('an opening balance is a number, and only some may change it', async () => {
  const [, account] = backend.company.accounts
  const page = await openAccount(account!.accountId)
  page.order.qcye = '6千'
  await page.save()
  // '6千' isn't a number, so the stored 5000 stays.
  expect([feedback.toast, account!.qcye]).toEqual(['期初余额请输入数字！', 5000])
  page.order.qcye = '6000'
  await page.save()
  expect(account!.qcye).toBe(6000)

  const user = backend.company.users.find(({ username }) => username === 'wangqiang')!
  user.rights = user.rights.filter(({ permissionValue }) => permissionValue !== 'upms:settleAccounts:balance')
  await logInAs('wangqiang')
  const other = await openAccount(account!.accountId)
  expect(other.mayBalance).toBe(false)
  // Without the right, the balance typed along with the remark is ignored, while the remark is
  // still saved.
  Object.assign(other.order, { qcye: '1', bz: '收款码在前台' })
  await other.save()
  expect(account).toMatchObject({ qcye: 6000, bz: '收款码在前台' })
})
