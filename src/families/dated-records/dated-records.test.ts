/*
 * Plays two users and a late third on the same dated record, for three kinds of bill against a
 * fresh backend each time. All three copies are read before anything is saved, which is what makes
 * the later save and the deletion meet a changed record.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import type { BillDirectory } from '@/shared/bill-kinds'
import { dayAfter, getNowDay } from '@/shared/dates'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type { DatedRecords } from './dated-records'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const photo = { url: 'blob:a', file: new File(['a'], 'a.jpg', { type: 'image/jpeg' }) }

test.each<[kind: BillDirectory, address: string, block: string, field: string, photos: (typeof photo)[]]>([
  ['yixiang', 'add_customer', 'track', 'record', [photo]],
  ['aftersaleservice', 'add_aftersaleservice', 'upmsAftersaleserviceDetail', 'record', []],
  ['interview', 'add_interview', 'upmsInterviewDetail', 'detail', []],
])('of two who change one record of %s both find it saved, and nobody deletes what they have not seen', async (kind, address, block, field, photos) => {
  // The bill must not be in effect and must have at least one record in the block; if the test
  // data has none, the case fails.
  const bill = backend.company.bills.of(kind).find(({ header, blocks }) => header.lczt !== '生效' && blocks[block]?.length)!
  const read = async () => {
    const page = await open(`/pages/${kind}/${address}`, { id: bill.id }) as unknown as Record<string, DatedRecords> & { reading: boolean }
    await until(() => expect(page.reading).toBe(false))
    return page[field]!
  }
  const [hers, his, old] = [await read(), await read(), await read()]
  for (const records of [hers, his]) {
    await records.edit(records.list[0]!)
    records.draft.next = dayAfter(getNowDay(), 7)
  }
  his.draft.lxfs = '13900002222'
  await his.save()
  hers.draft.note = '约了周六再来'
  hers.photos.list.push(...photos)
  // Not awaited yet, since the save waits for the dialog that is answered below.
  const saving = hers.save()
  await until(() => expect(feedback.dialogs[0]?.content).toContain('修改过'))
  feedback.dialogs[0]!.answer(true)
  await saving
  // Agreeing doesn't save at once: the form stays open with her note, his phone number and her
  // photos still picked. Only the second save stores the merged record.
  expect([hers.shown, hers.draft, hers.photos.picked.length]).toMatchObject([true, { note: '约了周六再来', lxfs: '13900002222' }, photos.length])
  await hers.save()
  expect([feedback.toast, hers.list[0]]).toMatchObject(['保存成功！', { note: '约了周六再来', lxfs: '13900002222' }])

  const remove = async () => {
    const removing = old.remove(old.list[0]!)
    if (old.asks) await until(() => feedback.dialogs[0]!.answer(true))
    await removing
    return feedback.toast
  }
  // The calls run one after the other, and each takes `old.list[0]` afresh. The first is refused
  // because the record was changed after `old` was read; the second is expected to succeed.
  expect([await remove(), await remove()]).toEqual([expect.stringContaining('修改过'), '删除成功！'])
})
