/*
 * Takes the customer editor through its ways of use: opened from an order, from the customer list,
 * from an address chooser and by a distributor. The tests fill in the page's fields, save, and
 * then compare the page with the customer in backend.company. Several of them keep two editors of
 * one customer open to see how changes made meanwhile are merged. In those cases the first save
 * ends in a question, which agreed answers, and a second save stores the record.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Backend } from '../../../server/backend'
import { agreed, loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type ChooseAddress from '../screen/addr'
import type ChooseCustomer from '../screen/xuanze'
import type CustomerEditor from './add_clientrecord'
import type Customers from './clientrecord_list'

// What can be made for a customer is offered once it has a page.
vi.mock('@/core/menu-tree', () => ({ isBuilt: () => true }))

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})


async function openEditor(query?: Record<string, unknown>) {
  const page = await open('/pages/clientrecord/add_clientrecord', query) as CustomerEditor
  // The addresses arrive with the record, so the tests may use addresses.list only after reading
  // has ended.
  await until(() => expect(page.reading).toBe(false))
  return page
}

test('a customer who is entered in the middle of an order lands in it', async () => {
  const order = (await open('/pages/dinhuo/add_order'))! as unknown as { client: Record<string, unknown> }
  const chooser = await open('/pages/screen/xuanze', { type: 1 }) as ChooseCustomer
  await loaded(chooser)
  const page = await chooser.add() as CustomerEditor
  // A new customer starts with the department of the user, while the sales channel still has to be
  // chosen.
  expect(page.client).toMatchObject({ xsbm: '总经办', xsqd: '请选择' })
  Object.assign(page.client, { khmc: '新客户', lxdh: '13900001111' })
  await page.save()
  // Each save stops at the first field that is missing, so the messages come one after the other
  // as the fields are filled.
  expect(feedback.toast).toBe('销售渠道不能为空！')
  page.client.xsqd = '零售'
  await page.save()
  expect(feedback.toast).toBe('送货地址不能为空！')
  page.client.shdz = '滨江路9号'
  await page.save()
  // Saving closes the editor and the chooser beneath it, which brings the order back to the front.
  expect(front()!.page).toBe(order)
  // The grade was never chosen. The order gets it as an empty text and not as the words shown in
  // the editor for an open choice.
  expect(order.client).toMatchObject({ khmc: '新客户', khbm: 'KH00181', lxdh: '13900001111', shdz: '滨江路9号', xsqd: '零售', xsbm: '总经办', khdj: '' })
  // The order can be delivered there.
  const addresses = await open('/pages/screen/addr', { khbm: 'KH00181' }) as ChooseAddress
  await loaded(addresses)
  expect(addresses.list.rows).toMatchObject([{ shdz: '滨江路9号' }])
})

test('addresses are added once, changed and removed with the record', async () => {
  const customer = backend.company.customers.find(({ addresses }) => addresses.length === 3)!
  const [first, second, third] = customer.addresses.map(({ addressId }) => addressId)
  const page = await openEditor({ id: customer.customerId })
  page.add_genzhong()
  await page.recordsave()
  expect(feedback.toast).toBe('联系电话不能为空！')
  Object.assign(page.address, { lxr: '老李', lxdh: '13700002222', shdz: '学院路7号' })
  const { fetch } = globalThis
  // The failed attempt has already put the new address into the list of the page. Saving again
  // must replace that entry, so exactly one address may follow the first three. The sheet stays
  // open until the save succeeds.
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await page.recordsave()
  expect([feedback.toast.includes('没有收到'), page.addressShown]).toEqual([true, true])
  globalThis.fetch = fetch
  await page.recordsave()
  expect([page.addressShown, customer.addresses.map(({ shdz }) => shdz).slice(3)]).toEqual([false, ['学院路7号']])

  page.recordchange(page.addresses.list[1]!)
  // The address removed above and this switch are only noted on the page; the save below sends
  // both together.
  page.regulator.qkdh = true
  expect(page.unsaved).not.toBe('')
  await page.save()
  expect(customer.addresses.map(({ addressId }) => addressId)).toEqual([first, third, expect.any(Number)])
  expect([second, page.addresses.delid, page.unsaved, customer]).toMatchObject([second, [], '', { qkdh: true }])
  // Switching off has to be stored as well: if false were dropped like an empty value, the record
  // would stay at true.
  page.regulator.qkdh = false
  await page.save()
  expect(customer).toMatchObject({ qkdh: false })
})

test('what was ordered for a home is delivered there after its address was corrected; each of a customer is found by its phone', async () => {
  const { bills, customers } = backend.company
  const { addresses, customerId, khbm } = customers.find((customer) => customer.addresses.length > 1)!
  const [first, second] = addresses as [typeof addresses[0], typeof addresses[0]]
  const order = bills.effective('dinhuo')[0]!
  // The order is tied to the second address by its text, which is what the correction below
  // changes.
  Object.assign(order.header, { khbm, shdz: second.shdz })
  const page = await openEditor({ id: customerId })
  page.recordedit(page.addresses.list[1]!)
  page.address.shdz += '（后门）'
  await page.recordsave()
  // The search uses the corrected address and must still find the order made for the old one.
  const orders = await openList('/pages/delivery/choose_dinhuo', { khbm, shdz: page.addresses.list[1]!.shdz })
  expect(orders.list.rows.map(({ xtdh }) => xtdh)).toContain(order.header.xtdh)

  const list = await openList<Customers>('/pages/clientrecord/clientrecord_list')
  for (const { lxdh, shdz } of [page.addresses.list[1]!, first]) {
    list.searchinfo = lxdh
    await list.search()
    // The row shows the address that belongs to the phone searched for, not simply the first one
    // of the customer.
    expect(list.list.rows).toMatchObject([{ khbm, lxdh, shdz }])
  }
})

test('an address is changed in its own place, and another one removed, whatever colleagues have done to the list meanwhile', async () => {
  const customer = backend.company.customers.find(({ addresses }) => addresses.length === 3)!
  const [first, second, third] = customer.addresses.map(({ addressId }) => addressId)
  const [page, other] = [await openEditor({ id: customer.customerId }), await openEditor({ id: customer.customerId })]
  other.recordchange(other.addresses.list[0]!)
  await other.save()
  page.recordchange(page.addresses.list[2]!)
  page.recordedit(page.addresses.list[1]!)
  page.address.lxr = '老李'
  // The other editor has removed the first address, so this page works from an old list. The
  // address in the sheet is found again by its id and not by its position, which has moved.
  await agreed(page.recordsave())
  await page.recordsave()
  // The first address was removed by the colleague and the third by this page, so only the second
  // remains, with its new contact.
  expect([first, third, customer.addresses]).toMatchObject([expect.any(Number), expect.any(Number), [{ addressId: second, lxr: '老李' }]])
})

test('a customer keeps a contact without addresses, and the addresses that others have added meanwhile', async () => {
  const customer = backend.company.customers.find(({ addresses }) => addresses.length === 1)!
  const [{ addressId, lxdh, shdz }] = customer.addresses as [typeof customer.addresses[0]]
  const page = await openEditor({ id: customer.customerId })
  const other = await openEditor({ id: customer.customerId })
  other.add_genzhong()
  Object.assign(other.address, { lxdh: '13700002222', shdz: '学院路7号' })
  await other.recordsave()
  await agreed(page.save())
  await page.save()
  expect(customer.addresses.map((address) => address.shdz)).toEqual([shdz, '学院路7号'])

  // recordchange puts a new array in place of the list and leaves the old one alone. The loop goes
  // on over the old one, so no row is skipped.
  for (const row of page.addresses.list) page.recordchange(row)
  await page.save()
  // With all addresses removed, the customer's own phone and address come back as a single
  // address, under a new id.
  expect([customer.addresses, page.client]).toMatchObject([[{ lxdh, shdz }], { lxdh, shdz }])
  expect(customer.addresses[0]!.addressId).not.toBe(addressId)
})

test('a service bill and a visit are made for a customer; who has several addresses is visited at a chosen one', async () => {
  const [one, several] = [1, 2].map((count) => backend.company.customers.find(({ addresses }) => addresses.length === count)!)
  const confirmed = async (asked: string, making: unknown) => {
    // The question has to be the first open dialog. The work has already been started by the
    // caller and goes on once the dialog is answered.
    await until(() => expect(feedback.dialogs[0]?.content).toBe(asked))
    feedback.dialogs[0]!.answer(true)
    await making
  }
  const home = await openEditor({ id: one!.customerId })
  expect(home.actions.map(({ label }) => label)).toEqual(['生成', '保存'])
  await confirmed('请确认要生成服务单？', home.ongenerateAftersale())
  // The service bill isn't stored yet; its draft travels to the next page as JSON in the query.
  expect(JSON.parse(front()!.query.aftersaledata!)).toMatchObject({ khbm: one!.khbm, shdz: one!.addresses[0]!.shdz })

  const firm = await openEditor({ id: several!.customerId })
  const chooser = await firm.ongenerateInterview() as ChooseAddress
  await loaded(chooser)
  // Choosing returns to the editor, which then starts the visit by itself. There is no promise to
  // wait for, so the test waits for the new page instead.
  chooser.choose(chooser.list.rows[1]!)
  await confirmed('请确认要生成回访单？', undefined)
  await until(() => expect(front()!.path).toBe('/pages/interview/add_interview'))
  const { header } = backend.company.bills.find('interview', front()!.query.id)!
  expect(header).toMatchObject({ khbm: several!.khbm, shdz: several!.addresses[1]!.shdz, lczt: '制订' })
  back()
  // Coming back to the editor must not ask for a visit again, so the chosen address has to be used
  // up the first time.
  expect(feedback.dialogs).toEqual([])
})

test('a distributor adds an address of their own, and changes nothing else', async () => {
  const { distributor } = backend.company.users.find(({ username }) => username === 'fenxiao')!
  await logInAs('fenxiao')
  const chooser = await open('/pages/screen/addr', { khbm: distributor!.khbm }) as ChooseAddress
  await loaded(chooser)
  const page = await chooser.add() as CustomerEditor
  // The sheet is requested at once but stays hidden while the record is being read, because an
  // address saved before the others have arrived would take the place of one of them.
  expect([page.reading, page.addressShown]).toEqual([true, false])
  await until(() => expect(page.reading).toBe(false))
  expect([page.failure, page.addressShown]).toEqual(['', true])
  Object.assign(page.address, { lxdh: '13600003333', shdz: '二号工地' })
  // This changes the grade on the page only. The server must keep the stored one, although the
  // whole record is sent along with the address.
  page.client.khdj = 'VIP'
  await page.recordsave()
  expect(front()!.page).toBe(chooser)
  await until(() => expect(chooser.list.rows.map(({ shdz }) => shdz)).toContain('二号工地'))
  expect(distributor).toMatchObject({ khdj: '分销商', khmc: page.client.khmc })
  const foreign = await openEditor({ id: backend.company.customers[0]!.customerId })
  expect(foreign.failure).toBe('您没有此操作的权限！')
})

test('ticked customers are handed over and shared', async () => {
  const page = await open('/pages/clientrecord/clientrecord_list') as Customers
  await loaded(page)
  for (const row of page.list.rows.slice(0, 2)) page.selection.add((row as { customerId: number }).customerId, row as never)
  // A colleague is writing something into the record of one of them.
  const record = await openEditor({ id: page.selection.ids[0] })
  record.client.bz = '老客户'
  back()
  page.showTurn()
  await page.shiftinfo.save()
  expect(feedback.toast).toBe('请选择业务员或者导购员！')
  Object.assign(page.shiftinfo, { bbywyId: '7', ywygh: 'YG099', bbywy: '新同事' })
  await page.shiftinfo.save()
  expect(feedback.toast).toBe('交接成功！')
  await agreed(record.save())
  // After the question is agreed to, the record has both the seller set by the handover and the
  // remark typed here.
  expect(record.client).toMatchObject({ ywy: '新同事', bz: '老客户' })
  // Exactly the two ticked customers have changed hands, and both have a department.
  expect(backend.company.customers.filter(({ ywy }) => ywy === '新同事').map(({ xsbm }) => Boolean(xsbm))).toEqual([true, true])

  await page.memberinfo.show()
  await page.memberinfo.save()
  expect([feedback.toast, page.memberinfo.shown]).toEqual(['请选择授权成员！', true])
  const members = await open('/pages/yixiang/choose_member') as unknown as { list: { rows: object[], state: string }, tap: (row: object) => void, confirm: () => void }
  await loaded(members)
  members.tap(members.list.rows[0]!)
  members.confirm()
  await page.memberinfo.save()
  // Only a successful share closes the sheet and clears the ticks; the attempt without a member
  // left the sheet open.
  expect([feedback.toast.startsWith('已将2个客户共享给'), page.memberinfo.shown, page.selection.size]).toEqual([true, false, 0])
})
