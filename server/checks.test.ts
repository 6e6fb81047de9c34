/*
 * Drives the server through the client's own `post` and then looks straight into `company` to see
 * what was kept, so both the answer and the stored record count. Before each test a backend is
 * started and the administrator logged in; a test that needs a distributor or a clerk logs in as
 * that user later. Tests often prepare a case by changing bills and users in memory, past the
 * endpoints. Amounts, prices, addresses, approvals and files are each tried with input that has to
 * be refused beside input that has to pass.
 */
import { beforeEach, expect, test } from 'vitest'
import { post } from '../src/core/request'
import type { Backend } from './backend'
import type { Row } from './company/bill-store'
import { customerOf } from './company/customers'
import { logInAs, startBackend } from './testing'

let backend: Backend

// Tests take rights from users and overwrite headers in place, so a backend shared between them
// would make their results depend on their order.
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const kdrq = '2026-03-02'
/**
 * Lists within each other around a 1: deep(2) is [[1]]. With 100 levels it goes far beyond the 12
 * that `checkSent` allows.
 */
const deep = (levels: number): unknown => levels ? [deep(levels - 1)] : 1
const data = (reply: { data?: unknown }) => reply.data as Row

test('what would spoil a list is refused, and what only the server can say is not taken from others', async () => {
  const { company } = backend
  const master = { ...customerOf(company.customers[0]!), kdrq, ckyj: '手工录入' }
  // The first text is one character over the limit of 50,000. 2026-02-31 has the form of a day but
  // isn't in the calendar, and "soon" is neither a day nor a number. The date test of `checkSent`
  // skips an empty `kdrq`, so that one has to be refused elsewhere. The last case lies in a list,
  // where fields are checked by their own names as well.
  const refused: Row[] = [{ bz: '长'.repeat(50_001) }, { bz: deep(100) }, { kdrq: '2026-02-31' }, { kdrq: 'soon' }, { kdrq: '' }, { zje: 'viel' }, { zje: 1e21 }, { lines: [{ clmj: -5 }] }]
  for (const wrong of refused) expect((await post('delivery_save', { master: { ...master, ...wrong } })).ok).toBe(false)
  const saved = await post('delivery_save', { master: { ...master, zhzt: '已占货', cjsj: '2020-01-01 08:00:00', lczt: '生效' } })
  const { header } = company.bills.find('delivery', data(saved).deliveryOrder.deliveryId)!
  // Times are compared as text: the sent one from 2020 would sort before `kdrq`, so `true` means
  // that the server has put its own in its place.
  expect([header.zhzt, header.lczt, header.cjsj > kdrq]).toEqual([undefined, '制订', true])

  // A kind without a date of its own is listed all the same.
  await post('reimburse_save', { master: { bxrq: kdrq } })
  // A sort compares nothing while there is only one row. The second bill makes sure that two
  // without `kdrq` meet, on which a comparison like `newestFirst` would throw.
  await post('reimburse_save', { master: { bxrq: kdrq } })
  expect((await post('reimburse_list')).ok).toBe(true)
})

test('all rows of a receipt for one document count together, and only those of its customer', async () => {
  const { company } = backend
  // Documents that any receipt already names are left out, so that the whole `zje` of the chosen
  // delivery is still open.
  const paid = new Set(company.bills.of('receivables').flatMap(({ blocks }) => blocks.writeoff!.map(({ ydId }) => ydId)))
  const [delivery, ...others] = company.bills.effective('delivery').filter(({ id }) => !paid.has(id))
  const foreign = others.find(({ header }) => header.khbm !== delivery!.header.khbm)!
  const customer = company.customers.find(({ khbm }) => khbm === delivery!.header.khbm)!
  const advance = company.bills.add('advancereceived', { ...customerOf(customer), lczt: '生效', ysje: 300 })
  const save = (writeoffDets: Row[], prepaidDets: Row[] = []) =>
    post('receivables_save', { master: { ...customerOf(customer), kdrq }, slaves: { writeoffDets, prepaidDets } })

  const { id: ydId, header: { zje } } = delivery!
  const use = (bchxje: unknown) => ({ ysdh: advance.header.xtdh, bchxje })
  // Each pair has rows that would fit alone but not together: `zje` and 0.01 more for one
  // delivery, or 200 + 200 out of an advance of 300. The calls start without waiting for each
  // other, which is harmless as long as all are refused and none uses up an amount.
  const refused = [
    save([{ ydId, bcskje: zje }, { ydId, bcskje: 0.01 }]), save([{ ydId, bcskje: 'viel' }]), save([{ ydId: foreign.id, bcskje: 1 }]),
    save([], [use(200), use(200)]), save([], [use(-1)]),
  ]
  expect((await Promise.all(refused)).map(({ ok }) => ok)).toEqual(refused.map(() => false))
  // Both sums come out exactly: `zje` - 300 and 300 settle the delivery, 100 + 200 use up the
  // advance. Two rows for the same document are therefore allowed.
  const saved = await save([{ ydId, bcskje: zje - 300 }, { ydId, cxje: 300 }], [use(100), use(200)])
  expect(saved.ok).toBe(true)

  // What isn't open any more when the receipt is to take effect stays unpaid.
  advance.header.lczt = '制订'
  expect((await post('receivables_commit', { ids: data(saved).receivablesId })).ok).toBe(false)
})

test('performance is shared by those who may save the bill, and no more than its money', async () => {
  const { company } = backend
  const { id, header } = company.bills.of('receivables')[0]!
  Object.assign(header, { skje: 100, ywy: '甲,乙', ywygh: '1,2', dgy: '丙', dgygh: '3' })
  const shares = async () => data(await post('list_performance_id', { orderId: id, djlx: '收款单' })).rows as Row[]
  // Only the first row gets the new amount. The shares are read anew each time, so a refused
  // amount doesn't get into the next try.
  const save = async (yjje: unknown) => (await post('performance_save', { slaves: { dets: (await shares()).map((row, index) => index ? row : { ...row, yjje }) } })).ok
  expect((await shares()).map(({ yjje }) => yjje)).toEqual([50, 50, 100])
  // 50.01 + 50 is a cent more than the 100 received. 20 + 50 + 100 passes although it makes 170:
  // the limit holds for the two of `ywy` together and for `dgy` apart, and less than the whole may
  // be shared out.
  expect([await save(50.01), await save(-1), await save(20)]).toEqual([false, false, true])
  const user = company.users.find(({ username }) => username === 'limin')!
  user.rights = user.rights.filter(({ permissionValue }) => permissionValue !== 'upms:receivablesForm:create:save')
  await logInAs('limin')
  expect([await save(10), (await shares()).map(({ yjje }) => yjje)]).toEqual([false, [20, 50, 100]])
})

test('a distributor pays what the price list says, or the price of a package, whatever they send', async () => {
  const { company } = backend
  await logInAs('fenxiao')
  const distributor = company.users.find(({ username }) => username === 'fenxiao')!.distributor!
  const prices = data(await post('fenxiao_price', { limit: 1000 })).rows as Row[]
  const offered = prices.find(({ cxdj }) => cxdj)!
  const usual = prices.find(({ cxdj }) => !cxdj)!
  // Sends a price of 0.01 unless `more` says otherwise, so a line that is stored with it would
  // show that the client was believed.
  const line = ({ spbm, spdj, pc }: Row, more: Row = {}) => ({ spbm, spdj, pc, sl: 2, jhdj: 0.01, jhje: 0.02, ...more })
  const save = (...items: Row[]) => post('fenxiao_save', { master: { ...customerOf(distributor), kdrq }, slaves: { orderDets: { items } } })
  // 门店铺货套餐 has these tiles at 70%.
  const tile = company.goods.find(({ spmc }) => spmc === '雪山白')!
  const saved = await save(line(offered), line(usual), line({ spbm: tile.spbm, spdj: '优等品', pc: '' }, { jhdj: 89.6 }))
  const { blocks } = company.bills.find('fenxiao', data(saved).distributionId)!
  // The promotional price goes before the usual one, and both replace the 0.01 that was sent. The
  // 89.6 stays, being what the package asks.
  expect(blocks.detail!.map(({ jhdj }) => jhdj)).toEqual([offered.cxdj, usual.fxdj, 89.6])
  expect(blocks.detail![1]!.jhje).toBeCloseTo(2 * usual.fxdj, 2)
  expect((await save(line(usual, { sl: -2 }))).ok).toBe(false)

  // The dealer has agreed to another price: it stays.
  Object.assign(blocks.detail![1]!, { jhdj: 5 })
  // The `mxid` ties the line to the stored one, whose price of 5 is kept against the 0.01 sent
  // here. The amount follows the new quantity: 3 × 5 = 15.
  const again = { ...line(usual, { sl: 3 }), mxid: blocks.detail![1]!.mxid }
  await post('fenxiao_save', { master: { ...data(saved) }, slaves: { orderDets: { items: [again] } } })
  expect(company.bills.find('fenxiao', data(saved).distributionId)!.blocks.detail!.find(({ mxid }) => mxid === again.mxid)).toMatchObject({ jhdj: 5, jhje: 15 })
})

test('the header of a customer changes the address that it shows, and no other one', async () => {
  const { company } = backend
  const customer = company.customers.find(({ addresses }) => addresses.length === 2)!
  // Copies, since saving changes the addresses of the customer, and the expectations below need
  // the values from before.
  const [first, second] = customer.addresses.map((address): Row => ({ ...address })) as [Row, Row]
  const { lxr, lxdh, ssxq, shdz } = first
  const save = (master: Row, items: Row[], deleteIds: unknown[] = []) =>
    post('clientrecord_save', { master: { ...customer, lxr, lxdh, ssxq, shdz, ...master }, slaves: { addrs: { items, deleteIds } } })
  // The telephone is changed only in the header and the street only in the row. Both must arrive:
  // the header still carries the old street, which must not overwrite the new one.
  await save({ lxdh: '13900001111' }, [{ ...first, shdz: '新址1号' }, second])
  expect(customer.addresses).toMatchObject([{ lxdh: '13900001111', shdz: '新址1号' }, { lxdh: second.lxdh, shdz: second.shdz }])
  // The header still shows the contact of the address that is being deleted. None of it may get
  // into the one that remains.
  await save({}, [second], [first.addressId])
  expect(customer.addresses).toMatchObject([{ lxdh: second.lxdh, shdz: second.shdz }])

  // An empty `customerId` makes a new customer. The address in the header then becomes one of its
  // own, before those sent as rows.
  const made = data(await save({ customerId: '', khmc: '新客户' }, [{ lxdh: '13700002222', shdz: '工地' }]))
  expect(company.customers.find(({ customerId }) => customerId === made.customerId)!.addresses.map((address) => address.shdz)).toEqual([shdz, '工地'])
})

test('who is asked to approve must be able to; a bill that cannot take effect still waits for the same people', async () => {
  const { company } = backend
  const { id, header } = company.bills.of('receivables').find(({ header }) => header.lczt === '制订')!
  const [admin, clerk] = ['admin', 'limin'].map((name) => company.users.find(({ username }) => username === name)!.userId)
  const ask = (spr: unknown) => post('examine_apply_save', { bType: 7, bId: id, spr: [spr] })
  const agree = (spr: unknown[]) => post('examine_approve_save', { bType: 7, bId: id, zxyj: '同意', spr })
  // The entries run in this order, and the last needs the second: only after the administrator has
  // been asked can they agree, and passing the bill on to the clerk is refused as well.
  expect([(await ask(clerk)).ok, (await ask(admin)).ok, (await agree([clerk])).ok]).toEqual([false, true, false])
  const { khbm } = header
  header.khbm = 'KH99999'
  // No further approver is named, so the bill would take effect now, but its customer doesn't
  // exist. `lczt` is read after the reply, as entries are evaluated from left to right. It has to
  // be unchanged, or the second try below would find nobody to agree.
  expect([(await agree([])).ok, header.lczt]).toEqual([false, '待审批'])
  header.khbm = khbm
  expect([(await agree([])).ok, header.lczt]).toEqual([true, '生效'])
})

test('a party that addresses name stays, a package without goods has no effect, and goods are found by their size', async () => {
  const { company } = backend
  const [trader] = data(await post('othertrade_list')) as Row[]
  expect(await post('other_trader_delete', { ids: trader!.traderId })).toMatchObject({ error: expect.stringContaining('已被使用') })
  // Added directly to the store, so that the commit is what meets a package without goods.
  const empty = company.bills.add('group', { tcmc: '空', cxrqc: kdrq, cxrqd: kdrq })
  expect([await post('group_commit', { ids: empty.id }), empty.header.lczt]).toMatchObject([{ error: '请先添加商品！' }, '制订'])
  const found = data(await post('goos_list', { search: '600*1200' })).data as Row[]
  expect(new Set(found.map(({ spmc }) => spmc))).toEqual(new Set(['银河灰']))
})

test('files are for those who have a right to what they belong to; a kind that nobody has declared has none', async () => {
  const { company } = backend
  // It has to be a draft: `checkBillFiles` refuses changes to bills in 生效 or 待审批 even to those who
  // hold the right, and the uploads would fail for another reason.
  const receipt = company.bills.of('receivables').find(({ header }) => header.lczt === '制订')
  const clerk = company.users.find(({ username }) => username === 'limin')!
  const upload = async (billId: number, billType: number) => {
    // The last session is that of the latest login only while each login is by another user: a map
    // keeps the place of a key that is set again.
    const { token, user: { username } } = backend.sessions.all().at(-1)!
    const form = new FormData()
    for (const [field, value] of Object.entries({ billId, billType, token, userName: username })) form.append(field, String(value))
    form.append('file', new File(['x'], 'x.txt', { type: 'text/plain' }))
    return (await (await backend.fetch('/api/attachment_upload/10001', { method: 'POST', body: form })).json()).code === 1
  }
  const { goodsId } = company.goods[0]!
  // For 9999 no rule is declared, so `checkFiles` refuses before anything looks at the id.
  expect([await upload(receipt!.id, 50), await upload(receipt!.id, 9999), await upload(1, 50)]).toEqual([true, false, false])
  // Only the rights to save go. Those to read stay, so the clerk still lists the files of both but
  // can neither add nor remove any.
  clerk.rights = clerk.rights.filter(({ permissionValue }) => !/^upms:(receivablesForm|goods):create:save$/.test(permissionValue))
  await logInAs('limin')
  const { info } = data(await post('attachment_lilst', { billId: receipt!.id, billType: 50 })) as { info: Row[] }
  expect(info).toHaveLength(1)
  expect([(await post('attachment_remove', { ids: info[0]!.attachmentId })).ok, await upload(receipt!.id, 50), await upload(goodsId, 120)]).toEqual([false, false, false])
  expect((await post('attachment_lilst', { billId: goodsId, billType: 120 })).ok).toBe(true)
})
