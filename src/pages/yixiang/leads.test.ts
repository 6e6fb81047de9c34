import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/core/backend'
import { logInAs, openList, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import type AddCustomer from './add_customer'
import type Leads from './yixiang'
import { open } from '@/shell/stack'

let backend: Backend
beforeEach(async () => { backend = startBackend(); await logInAs('admin') })

test('x', async () => {
  const page = await openList<Leads>('/pages/yixiang/yixiang')
  console.log(page.list.total, page.list.rows.map((row) => [row.khmc, row.hfts, page.card(row).tags]))
  const editor = await open('/pages/yixiang/add_customer', { id: (page.list.rows[2] as any).customerId }) as AddCustomer
  await until(() => expect(editor.reading).toBe(false))
  console.log(editor.bills, editor.client, editor.record.list, editor.orderdetail.list, editor.failure)
})
