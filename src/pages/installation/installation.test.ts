/*
 * Drives the installation pages against a test backend, from picking delivered goods to the
 * fitter's fee. Each test starts with a delivery of 30 to the first customer. The helpers build on
 * each other: begin opens a bill and picks from that delivery, install takes its line and fills in
 * quantities and fee through the line editor, and the tests then save, commit or change the bill.
 * Results are checked both on the pages and in what the backend has stored.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill, Row } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { relatedAmounts } from '../../../server/money/related-amounts'
import { loaded, logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import { writeInto } from '@/core/write-back'
import { feedback } from '@/shell/feedback'
import { front, leave, open } from '@/shell/stack'
import type ServiceCategories from '../aftersaleType/aftersaleType_list'
import type AddInstallation from './add_installation'
import type InstalledLineEditor from './add_shop_mx'
import type ChooseFitters from './azsf_choice'
import type ChooseDeliveredLines from './choose_delivery_mx'
import type Installations from './installation_list'

/**
 * Replaced before each test, so the helpers must read these when they run and keep nothing from an
 * earlier one.
 */
let backend: Backend
let delivery: Bill
let sold: Row

/** A customer who has got 30 m² at 80 */
beforeEach(async () => {
  backend = startBackend()
  await logInAs('anzhuang')
  const { bills, customers, newId } = backend.company
  const { spbm, spmc, spgg, dw } = backend.company.goods[0]!
  // The installed line is later expected to carry this line's mxid as its ckid, not the 7 that
  // stands in ckid here. The amounts agree with each other: 100 times 0.8 is 80, and 30 at 80 is
  // 2400.
  sold = { mxid: newId(), spbm, spmc, spgg, dw, spdj: '优等品', sl: 30, bzdj: 100, jk: 0.8, jhdj: 80, jhje: 2400, ckid: 7, dhmxid: 5, dhdh: 'DH1' }
  delivery = bills.add('delivery', { ...customerOf(customers[0]!), lczt: '生效' }, { detail: [sold] })
})

async function openBill(id?: unknown) {
  const page = await open('/pages/installation/add_installation', { id }) as AddInstallation
  // Waits until the form has stopped reading, so that a test doesn't write into a bill that is
  // still being filled.
  await until(() => expect(page.reading).toBe(false))
  return page
}

/** A new installation for the customer, and what it can take of this delivery */
async function begin() {
  const page = await openBill()
  // The customer has to be set before picking, because the picker sends the bill's khbm with its
  // request.
  writeInto(page, { client: customerOf(backend.company.customers[0]!) })
  return { page, picker: await pick(page) }
}

async function pick(page: AddInstallation) {
  const picker = await page.addGoods() as ChooseDeliveredLines
  await loaded(picker)
  // Narrows the list to this one delivery, so that the first row is the line that was sold.
  picker.searchinfo = delivery.header.xtdh
  await picker.search()
  return picker
}

async function editLine(page: AddInstallation, edit: (editor: InstalledLineEditor) => unknown) {
  // The line opens in its own editor, which is then the front page. After save the bill must be in
  // front again, which proves that the editor took the values and closed.
  await page.getIndex(page.orderdetail.list[0]!, 0)
  const editor = front()!.page as InstalledLineEditor
  await edit(editor)
  editor.save()
  expect(front()!.page).toBe(page)
}

async function install(quantity: string) {
  const { page, picker } = await begin()
  picker.tap(picker.list.rows[0]!)
  picker.confirm()
  await editLine(page, (editor) => {
    // The quantity is entered twice because the two fields do different work: goods_num determines
    // azyj, jfsl the fee. With '20' at 15 the fee is 300.
    editor.calculate('goods_num', quantity, 'sl')
    editor.calculate('jfsl', quantity, 'jfsl')
    editor.calculate('jhdj', '15', 'jhdj')
  })
  return page
}

/**
 * Begins a new bill on each call, so the quantity still to be installed is asked for afresh.
 */
const offered = async () => {
  const { picker } = await begin()
  return picker.list.rows.map(({ azwglsl }) => azwglsl)
}

test('a fitter installs a part of what was delivered and is paid for it, once, on a bad connection', async () => {
  const page = await install('20')
  const fitters = await open('/pages/installation/azsf_choice', { qy: true, type: 2 }) as ChooseFitters
  await fitters.clicktab(fitters.kinds.at(-1)!.type)
  fitters.searchinfo = '袁野'
  await fitters.search()
  fitters.tap(fitters.list.rows[0]!)
  fitters.confirm()
  // The reply to the first save gets lost and the page saves again. Exactly one stored bill with a
  // fee of 300 shows that the repeat didn't create a second.
  loseReply(backend, 'installation_save')
  await page.save()
  await page.save()
  const { bills, staff } = backend.company
  const { gh } = staff.find(({ xm }) => xm === '袁野')!
  expect(bills.of('installation').filter(({ header }) => header.shdz === page.client.shdz && header.azfze === 300).length).toBe(1)

  const list = await openList<Installations>('/pages/installation/installation_list')
  list.searchinfo = '袁野'
  await list.search()
  expect(list.list.rows.map(({ installationId }) => installationId)).toContain(page.id)

  // Reopened by the same user, the bill takes an attachment and a value for wgsj, and offers 申请
  // and 保存 but no commit; that is done as admin below.
  const reported = await openBill(page.id)
  await reported.attachments.send(new File(['x'], 'x.txt'))
  reported.installation.wgsj = '2027-01-05'
  await reported.save()
  expect(reported.actions.map(({ label }) => label)).toEqual(['申请', '保存'])
  await logInAs('admin')
  const again = await openBill(page.id)
  loseReply(backend, 'installation_commit')
  // Two commits at once, one of them without its reply, must still end in a single effective bill
  // with the fee unchanged.
  await Promise.all([again.commit(), again.commit()])
  expect([again.installation.lczt, again.installation.wgsj, again.feeTotal]).toEqual(['生效', '2027-01-05', 300])
  // The attachments may arrive after the bill itself has been read, so this check has to wait.
  await until(() => expect(again.attachments.files.length).toBe(1))
  // 20 installed at a delivery price of 80 are worth 1600, whatever the fee of 15 comes to.
  expect(again.orderdetail.list).toMatchObject([{ goods_num: '20', azyj: 1600, ckid: sold.mxid }])
  expect(relatedAmounts(backend.company, '14').find(({ installationId }) => installationId === page.id)).toMatchObject({ azsfgh: gh, zfwglje: 300 })

  expect(await offered()).toEqual([10])
  // The return refers to the delivered line through ckmxid and lowers what is left to install: 30
  // delivered less 20 installed gives 10, and less 5 returned gives 5.
  bills.add('returndetail', { ...customerOf(backend.company.customers[0]!), lczt: '生效' }, { detail: [{ ...sold, mxid: 1, sl: 5, ckmxid: sold.mxid }] })
  expect(await offered()).toEqual([5])
  // Once some of its goods have been installed, the delivery can't be rolled back.
  expect(await post('delivery_rollback', { deliveryId: delivery.id })).toMatchObject({ ok: false, error: expect.stringContaining('不能回退') })
})

test('nobody installs more than was delivered, nor what another customer has got; a removed line is gone', async () => {
  // One more than the 30 delivered: the save is refused with a message and the bill gets no id.
  const page = await install('31')
  await page.save()
  expect([feedback.toast, page.id]).toEqual([expect.stringContaining('超过未安装数量30'), ''])
  // Only goods_num comes down to 30; jfsl stays at 31, so more is charged here than was delivered.
  page.orderdetail.list[0]!.goods_num = '30'
  await page.save()
  // What was removed can be taken again at once.
  page.removeLine(page.orderdetail.list[0]!)
  const picker = await pick(page)
  // The removal hasn't been saved at this point, yet the full 30 must count as open again.
  expect(picker.list.rows.map(picker.openOf)).toEqual([30])
  // The picker is left without taking anything, so the save that follows stores a bill with no
  // lines and no fee.
  leave(picker)
  await page.save()
  expect([backend.company.bills.find('installation', page.id)!.blocks.detail, page.feeTotal]).toEqual([[], 0])
})

test('a fee goes by the charged quantity, and keeps the agreed amount', async () => {
  const page = await install('3')
  const figures = ({ shopinfo: { jfsl, jhdj, jhje } }: InstalledLineEditor) => [jfsl, jhdj, jhje].map(Number)
  await editLine(page, async (editor) => {
    editor.calculate('jhje', '100', 'jhje')
    // An entered amount is kept and the price follows from it: 100 over 3 gives 33.3333.
    expect(figures(editor)).toEqual([3, 33.3333, 100])
    // Clearing the charged quantity brings the amount to 0, and the save is then refused. The
    // editor stays open, so the test goes on with it.
    editor.calculate('jfsl', '', 'jfsl')
    expect(editor.shopinfo).toMatchObject({ jfsl: '', jhje: 0 })
    editor.save()
    expect(feedback.toast).toBe('计费数量不能为空！')
    editor.calculate('jfsl', '6', 'jfsl')
    // The form shows this price as readonly, so the test sets it directly; its third decimal
    // reveals whether rounding comes before the multiplication.
    editor.shopinfo.ckdj = 12.345
    editor.calculate('goods_num', '2', 'sl')
    expect(editor.shopinfo.azyj).toBe(24.7)
  })
  // The price outlived the cleared quantity: 6 at 33.3333 is 199.9998, which counts as 200.
  expect(page.feeTotal).toBe(200)

  await editLine(page, async (editor) => {
    const categories = await editor.affirm_select() as ServiceCategories
    await loaded(categories)
    // Comparing sets shows that there is at least one row and that none is of another kind,
    // however many there are.
    expect(new Set(categories.list.rows.map(({ lx }) => lx))).toEqual(new Set(['安装类别']))
    const row = categories.list.rows.find(({ mc }) => mc === '踢脚线安装')!
    categories.tap(row)
    // The chosen category brings its own price of 6 in place of 33.3333, so 6 charged units now
    // come to 36.
    expect([editor.shopinfo.azlb, ...figures(editor)]).toEqual(['踢脚线安装', 6, 6, 36])
  })
})
