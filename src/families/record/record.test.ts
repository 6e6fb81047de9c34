/*
 * Runs the editors and lists of master records against a test backend, through real page stacks
 * and requests. Each test starts with a new backend and a login as admin, then opens pages, acts
 * on them and compares both what the page shows and what the backend's company holds. Opening a
 * page doesn't mean that its data is there, so the helpers wait for rows or for the end of
 * reading.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { agreed, logInAs, startBackend, until } from '../../../server/testing'
import { getCurrentMonthFirst } from '@/shared/dates'
import type { RankedSeller } from '@/shared/endpoints/home'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type CustomerEditor from '@/pages/clientrecord/add_clientrecord'
import type StaffEditor from '@/pages/staffrecord/add_staff'
import type SupplierEditor from '@/pages/supplierrecord/add_supplierrecord'
import type Suppliers from '@/pages/supplierrecord/supplierrecord_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const openList = async () => {
  const page = await open('/pages/supplierrecord/supplierrecord_list') as Suppliers
  await until(() => expect(page.list.rows.length).toBeGreaterThan(0))
  return page
}
const openEditor = async (query?: Record<string, unknown>) => {
  const page = await open('/pages/supplierrecord/add_supplierrecord', query) as SupplierEditor
  await until(() => expect(page.reading).toBe(false))
  return page
}

test('a new record is saved once, gets its number, and can be changed', async () => {
  const page = await openEditor()
  const before = backend.company.suppliers.length
  await page.save()
  expect(feedback.toast).toBe('供应商不能为空！')
  Object.assign(page.supplier, { gysmc: ' 新供应商 ', wlxz: '供货' })
  await page.save()
  // The first save has put the id into the record, so this one can't create a second supplier.
  await page.save()
  // The spaces around the name are gone, and the number follows the count: with 12 suppliers
  // before, it is GYS013.
  expect(page.supplier).toMatchObject({ gysmc: '新供应商', gysbm: `GYS0${before + 1}` })
  expect(backend.company.suppliers).toHaveLength(before + 1)
  expect(page.unsaved).toBe('')
  // The regulator is a block apart from the supplier, and a change there has to count as unsaved
  // too.
  page.regulator.qcyf = '100'
  expect(page.unsaved).not.toBe('')
})

test('a record added from a chooser lands in the bill below, and both pages close, even if it cannot be read again', async () => {
  // Stands in for a bill: its `client` has the two fields that the chooser is to fill.
  const opener = Object.assign((await open('/pages/some/opener'))!, { client: { ysbm: '', ysgs: '' }, isscreen: 0 })
  await open('/pages/screen/supplier', { type: 2 })
  // `enterindex` 3 marks the editor as opened for a chooser, so a save hands the record to the
  // page below.
  const page = await openEditor({ enterindex: 3, enterType: 2 })
  Object.assign(page.supplier, { gysmc: '顺达专线', wlxz: '运输' })
  // Only reading a record fails; the save itself still reaches the backend.
  globalThis.fetch = (input, options) => String(input).includes('infobyid') ? Promise.reject(new TypeError('offline')) : backend.fetch(input, options)
  await page.save()
  expect(opener.client).toEqual({ ysbm: backend.company.suppliers[0]!.gysbm, ysgs: '顺达专线' })
  expect(front()?.page).toBe(opener)
})

test('whoever gets another name keeps their bills and their place in the figures', async () => {
  const { bills, customers, staff } = backend.company
  // Takes a receivable of this month, and below the first of its salespeople, as `ywygh` can hold
  // several numbers parted by commas.
  const { khbm, ywygh } = bills.effective('receivables').find(({ header }) => header.kdrq >= getCurrentMonthFirst())!.header
  const [customer, seller] = [customers.find((one) => one.khbm === khbm)!, staff.find(({ gh }) => gh === ywygh.split(',')[0])!]
  // Reads both names when it is called, so the second call searches by the new ones.
  const known = async () => {
    const [ranking, receipts] = [await post('receipt'), await post('receivables_list', { search: customer.khmc })]
    return [(ranking.data as RankedSeller[]).findIndex(({ ywy }) => ywy === seller.xm), receipts.ok && receipts.total]
  }
  const before = await known()
  const editors = [await open('/pages/clientrecord/add_clientrecord', { id: customer.customerId }), await open('/pages/staffrecord/add_staff', { id: seller.employId })] as [CustomerEditor, StaffEditor]
  // Waits until neither editor is reading, lest the loaded data overwrite the new names.
  await until(() => expect(editors.some(({ reading }) => reading)).toBe(false))
  editors[0].client.khmc = '新名客户'
  editors[1].order.xm = '新名同事'
  for (const page of editors) await page.save()
  expect([customer.khmc, seller.xm, await known()]).toEqual(['新名客户', '新名同事', before])
  // `findIndex` gives -1 for a seller who isn't ranked; without this check, -1 before and after
  // would pass as equal.
  expect(before.every((figure) => Number(figure) >= 0)).toBe(true)
})

test('what the company began with isn’t deleted, though no bill names it', async () => {
  const page = await openEditor()
  Object.assign(page.supplier, { gysmc: '老供应商', wlxz: '供货' })
  // This opening figure is what has to prevent the deletion, as the new supplier has no bills.
  page.regulator.qcyfk = '5000'
  await page.save()
  const list = await openList()
  list.selection.add(page.id as number, list.list.rows[0]!)
  await agreed(list.del())
  expect([feedback.toast, backend.company.suppliers.some(({ gysmc }) => gysmc === '老供应商')]).toEqual([expect.stringContaining('不能删除'), true])
})

test('ticked records are disabled and deleted, but for those that bills name', async () => {
  const page = await openList()
  const { suppliers } = backend.company
  const [used] = suppliers
  const unused = suppliers.at(-1)!
  page.selection.add(used!.providerId, used!)
  await page.using(false)
  // A successful change also clears the ticks.
  expect([used!.qy, page.selection.size]).toEqual([false, 0])
  const remove = async (row: typeof unused) => {
    page.selection.add(row.providerId, row)
    // Not awaited yet, because the deletion waits for the dialog that is answered on the next
    // line.
    const deleting = page.del()
    await until(() => feedback.dialogs[0]!.answer(true))
    await deleting
  }
  await remove(used!)
  expect(feedback.toast).toContain('不能删除')
  // Drops the refused record, so that the next deletion is about the unused one alone.
  page.selection.clear()
  await remove(unused)
  expect(suppliers).not.toContain(unused)
})

test('who may only read neither opens nor changes a record, and is asked about nothing', async () => {
  const { rights } = backend.company.users.find(({ username }) => username === 'limin')!
  rights.push({ ...rights[0]!, permissionValue: 'upms:provider:read' })
  // Logs in after the right was added, so that the session is opened with it.
  await logInAs('limin')
  const list = await openList()
  // `edit` returns undefined, which shows that no page was opened.
  expect([list.mayAdd, list.offered, list.edit(list.list.rows[0]!)]).toEqual([false, [], undefined])
  const page = await openEditor()
  page.supplier.gysmc = '新供应商'
  // The name was changed, yet nothing counts as unsaved, because this user couldn't save it.
  expect([page.actions, page.unsaved]).toEqual([[], ''])
})
