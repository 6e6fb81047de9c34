/*
 * Drives the completion editor and its bill picker against a backend whose store the tests fill
 * and read directly. Each test starts from four bills of one customer, three at one address and
 * one at another, then opens a completion, writes the customer into it, chooses bills and saves.
 * The first test follows one completion through save, commit and rollback while replies get lost;
 * the second takes rows out and widens the choice between saves.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { agreed, loaded, logInAs, loseReply, startBackend, until } from '../../../server/testing'
import type { BillDirectory } from '@/shared/bill-kinds'
import { post } from '@/core/request'
import { writeInto } from '@/core/write-back'
import { feedback } from '@/shell/feedback'
import { front, leave, open } from '@/shell/stack'
import type AddFinish from './add_finish'
import type ChooseBill from './choose_bill'

let backend: Backend
let first: Bill

const customer = { khbm: 'T-甲', khmc: '甲', lxdh: '13800000001', shdz: '一号楼' }
/**
 * Each bill is in force and has one line of two units, so the unit price is half of zje: 1000
 * gives 500 apiece.
 */
const bill = (kind: BillDirectory, zje: number, shdz = customer.shdz) => backend.company.bills.add(kind, { ...customer, shdz, lczt: '生效', zje }, {
  detail: [{ mxid: backend.company.newId(), spbm: '100001', spmc: '砖', sl: 2, jhdj: zje / 2, jhje: zje }],
})

// The first delivery is kept in a variable because the tests watch its wgzt change in the store.
// The bill of 80 lies at the other address and stays out of the sums until addresses stop
// counting.
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  first = bill('delivery', 1000)
  bill('amountdelivery', 250.5)
  bill('returndetail', 300)
  bill('delivery', 80, '二号楼')
})

async function openCompletion(id?: unknown) {
  const page = await open('/pages/finish/add_finish', { id }) as AddFinish
  await until(() => expect(page.reading).toBe(false))
  return page
}

/** The amounts that a tab of the picker offers. With `takes` all of them are taken. */
async function offered(page: AddFinish, type: string, takes = false) {
  // Amounts are sorted as numbers, so the order of the picker's rows doesn't matter. Both ways out
  // close the picker, and waiting for the page to be in front again lets calls follow one another.
  const picker = await page.clickHxmx() as ChooseBill
  await loaded(picker)
  await picker.clicktab(type)
  const amounts = picker.list.rows.map(({ zje }) => zje).toSorted((a, b) => a - b)
  if (takes) {
    picker.all()
    picker.confirm()
  } else leave(picker)
  await until(() => expect(front()!.page).toBe(page))
  return amounts
}

test('a home is finished once, for what was delivered less what came back, and its bills stay as they are until that is undone', async () => {
  const page = await openCompletion()
  page.clickHxmx()
  expect(feedback.toast).toBe('请先选择客户！')
  writeInto(page, { client: customer })
  // The three calls must run in this order: the last shows that bills already taken are no longer
  // offered, though nothing is saved yet. The sum is 1000 + 250.5 - 300 = 950.5.
  expect([await offered(page, '1', true), await offered(page, '2', true), await offered(page, '1')]).toEqual([[250.5, 1000], [300], []])
  expect(page.verifys.summoney).toBe(950.5)

  // The first save gets no reply, and the note changes before the second. The store must still end
  // up with one completion, under the page's id and with the new note.
  loseReply(backend, 'finish_save')
  await page.save()
  page.order.bz = '已验收'
  await page.save()
  const saved = backend.company.bills.of('finish').filter(({ header }) => header.khbm === customer.khbm)
  expect(saved.map(({ id, header, blocks }) => [id, header.zje, header.bz, blocks.detail!.length])).toEqual([[page.id, 950.5, '已验收', 3]])
  // The return stands in the prepaid group as -300, so the group adds up to the same 950.5.
  expect(page.prepaids.list.map(({ arr }) => arr.map(({ jhje }) => Number(jhje)).toSorted((a, b) => a - b))).toEqual([[-300, 250.5, 1000]])

  // Two commits at once, one reply lost, and the bill still counts as finished just as if it had
  // been done once.
  loseReply(backend, 'finish_commit')
  await Promise.all([page.commit(), page.commit()])
  expect([page.order.lczt, first.header.wgzt]).toEqual(['生效', 2])
  // A delivery on a completion in force can't be rolled back, and the refusal names the
  // completion's number.
  expect(await post('delivery_rollback', { deliveryId: first.id })).toMatchObject({ ok: false, error: expect.stringContaining(page.order.xtdh) })

  // Somebody else had chosen one of its bills before.
  const again = await post('finish_save', { master: { ...customer, qfdz: 'true' }, slaves: { dets: [{ ...page.verifys.list[0], mxid: '' }], deleteIds: [] } })
  expect(again).toMatchObject({ ok: false, error: expect.stringContaining('完工单') })
  await page.rollback()
  expect([page.order.lczt, first.header.wgzt]).toEqual(['制订', 0])
})

test('removed bills can be chosen again before the next save, and other addresses change what is offered', async () => {
  const page = await openCompletion()
  writeInto(page, { client: customer })
  await offered(page, '1', true)
  await page.save()
  // remove() waits for a dialog, so its promise is kept and the dialog answered first; awaiting it
  // at once would never end.
  const removing = page.verifys.remove(0)
  await until(() => feedback.dialogs[0]!.answer(true))
  await removing
  expect((await offered(page, '1', true))).toHaveLength(1)
  // A bill chosen again goes out as a new row without mxid, while the id of its removed row goes
  // out in deleteIds.
  expect(page.body().slaves).toMatchObject({ dets: [{ rowno: 1 }, { rowno: 2, mxid: '' }], deleteIds: [expect.any(Number)] })

  page.verifys.edit(1)
  Object.assign(page.verifyys, { sm: '先完工' })
  page.verifys.store()
  await page.save()
  expect([page.verifys.list[1]!.sm, page.verifys.summoney]).toEqual(['先完工', 1250.5])
  // Changing qfdz empties both lists and marks the two saved rows for deletion. After that the
  // bill at the other address is offered too: 80 + 250.5 + 1000 = 1330.5.
  await agreed(page.qfdzClick())
  expect([page.verifys.list, page.prepaids.list, page.verifys.delid.length]).toEqual([[], [], 2])
  expect(await offered(page, '1', true)).toEqual([80, 250.5, 1000])
  await page.save()
  expect([page.client.qfdz, page.verifys.summoney, page.verifys.list.length]).toEqual([false, 1330.5, 3])
})
