/*
 * Exercises the offer of advances on editor pages, against a backend that is started anew before
 * each test. Bills are put straight into the company's data, `edit` opens one of them and mounts
 * the offer's component for it on an emptied document. The tests then read the figures off the
 * buttons, tap, and compare the page with the stored blocks. The offer asks the backend on its own
 * time, so its figures are awaited with `until` and not read at once.
 */
import { beforeEach, expect, test } from 'vitest'
import { createApp } from 'vue'
import type { Backend } from '../../../server/backend'
import { customerOf } from '../../../server/company/customers'
import { logInAs, loseReply, startBackend, until } from '../../../server/testing'
import type AddDelivery from '@/pages/delivery/add_delivery'
import type AddPayment from '@/pages/payment/add_payment'
import type AddReceivables from '@/pages/receivables/add_receivables'
import { writeInto } from '@/core/write-back'
import { billKinds } from '@/shared/bill-kinds'
import { open } from '@/shell/stack'
import AdvanceOffer from './AdvanceOffer.vue'

type Taker = AddDelivery | AddReceivables | AddPayment

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const bills = () => backend.company.bills
const customer = (index = 0) => ({ ...customerOf(backend.company.customers[index]!), shdz: '新居 8 号', lczt: '生效' })
const supplier = { gysbm: 'GYS900', gysmc: '新厂', lczt: '生效' }
/** What is offered: how much there is, and how much of it a tap uses */
const offer = () => [...document.querySelectorAll('button .figure')].map(({ textContent }) => textContent)
const take = () => document.querySelector('button')!.click()

/** Opens a draft, and shows what it is offered. */
async function edit<Page extends Taker>(kind: 'delivery' | 'receivables' | 'payment', id: number): Promise<Page> {
  const page = await open(billKinds[kind].editor, { id }) as Page
  await until(() => expect(page.reading).toBe(false))
  // Replacing the body removes the buttons of a page that the same test opened before; `offer` and
  // `take` search the whole document and would find those too.
  document.body.innerHTML = '<main></main>'
  createApp(AdvanceOffer, { offer: page.offer }).mount('main')
  return page
}

test('a delivery is offered what its customer has paid for the address: one tap uses as much as it costs, the deposit of its order first, whatever becomes of the reply; another customer has paid something else', async () => {
  const order = bills().add('dinhuo', { ...customer(), ysje: 300 })
  // Beside the deposit of 300 just the 500 counts: the 1000 was paid for another address, and in
  // the last one customer 1 overrides customer 0, as later spreads win.
  for (const more of [{ ysje: 500 }, { ysje: 1000, shdz: '别处' }, { ysje: 2000, ...customer(1) }]) bills().add('advancereceived', { ...customer(), ...more })
  const delivery = bills().add('delivery', { ...customer(), lczt: '制订', dhdh: order.header.xtdh, zje: 700 }, { detail: [{ mxid: 1, spbm: 'A', sl: 7, jhdj: 100, jhje: 700 }] })
  const page = await edit<AddDelivery>('delivery', delivery.id)
  // 300 + 500 = 800 is there, and the delivery lacks 700 of it.
  await until(() => expect(offer()).toEqual(['￥800', '￥700']))
  loseReply(backend, 'saveverifys')
  take()
  await until(() => expect([offer(), page.busy, page.due]).toEqual([[], false, 0]))
  expect(delivery.blocks.verifys).toMatchObject([{ yskdh: order.header.xtdh, bchxje: 300 }, { bchxje: 400 }])

  const other = await edit<AddDelivery>('delivery', bills().add('delivery', { ...delivery.header, ckyj: '手工录入' }, { detail: delivery.blocks.detail! }).id)
  // 800 - 700 = 100 is left, so a tap takes 100 although this delivery lacks 700 as well.
  await until(() => expect(offer()).toEqual(['￥100', '￥100']))
  writeInto(other, { client: customer(1), isupdategys: true })
  other.show()
  await until(() => expect(offer()).toEqual(['￥2,000', '￥700']))
})

test.each(['receivables', 'payment'] as const)('%s: what was paid in advance is offered as long as the documents ask for more than the money', async (kind) => {
  const isReceipt = kind === 'receivables'
  const party = isReceipt ? customer() : supplier
  if (isReceipt) bills().add('advancereceived', { ...customer(), ysje: 200 })
  else bills().add('prepayment', { ...supplier, yfje: 200 })
  const document = bills().add(isReceipt ? 'delivery' : 'entrybank', { ...party, zje: 300 }, { detail: [] })
  // One row serves both kinds: a receipt reads its amount from bcskje, a payment from bcfkje.
  const row = { writeoffId: 1, ydId: document.id, ywdh: document.header.xtdh, bcskje: 300, bcfkje: 300, cxje: 0 }
  const draft = bills().add(kind, { ...party, qfdz: true, lczt: '制订' }, { writeoff: [row], prepaid: [], settlement: [] })
  const page = await edit<AddReceivables | AddPayment>(kind, draft.id)
  await until(() => expect(offer()).toEqual(['￥200', '￥200']))
  await page.account.bcysbtn()
  page.account.list[0]!.jsje = 250
  page.account.accountsave()
  // The money cuts the untyped row from 300 to 250, but `lacking` goes by what the row could
  // settle: 300 - 250 = 50.
  await until(() => expect(offer()).toEqual(['￥200', '￥50']))
  take()
  // With the 50 used, the row is back at 300, and 300 - 50 = 250 is just the money.
  await until(() => expect([offer(), page.owed]).toEqual([[], 250]))
  await page.save()
  await page.commit()
  expect([draft.header.lczt, draft.blocks.prepaid]).toMatchObject(['生效', [{ bchxje: 50 }]])
})
