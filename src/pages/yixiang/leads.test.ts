/*
 * Follows leads through their pages against a backend within the test: entering a visitor,
 * tracking, ordering, copying, counting and handing over. The helpers drive the page objects as a
 * user would, and results are read from the page, from the last toast or from the backend's own
 * store. Several tests stage trouble on purpose, such as a lost reply, a track gone from the
 * server or a lead changed elsewhere while it is open.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { agreed, forgetChanges, loaded, logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { dayAfter, getNowDay } from '@/shared/dates'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { front, open, stack } from '@/shell/stack'
import type ChooseGoods from '../goods/choose_shop'
import type Home from '../index'
import type AddCustomer from './add_customer'
import type LeadLineEditor from './add_shop_mx'
import type Leads from './yixiang'

let backend: Backend
const today = getNowDay()
const photo = (name: string) => ({ url: `blob:${name}`, file: new File([name], `${name}.jpg`, { type: 'image/jpeg' }) })
/**
 * Reads the bill from the backend, so that a test sees what was stored and not what the page
 * believes.
 */
const stored = ({ id }: AddCustomer) => backend.company.bills.find('yixiang', id)!

async function openLead(query: Record<string, unknown> = {}) {
  const page = await open('/pages/yixiang/add_customer', query) as AddCustomer
  // open returns before the record has been read, and a test that typed earlier could see its
  // input overwritten.
  await until(() => expect(page.reading).toBe(false))
  return page
}

/** A visitor, as the guide enters them */
async function enterVisitor() {
  const page = await openLead()
  // The source of the customer is left out on purpose, so the first save is refused and the second
  // goes through.
  Object.assign(page.client, { khmc: '沈先生', lxdh: '13900001111', shdz: '湖畔居3栋', xsqd: '零售' })
  await page.save()
  expect(feedback.toast).toBe('客户来源不能为空！')
  page.bills.khly = '自然进店'
  await page.save()
  expect([feedback.toast, page.bills.lczt, page.bills.bbrq]).toEqual(['保存成功！', '跟踪', today])
  return page
}

/** Confirms every question until an action has ended. */
async function confirmed(action: Promise<unknown>) {
  let isOver = false
  action.then(() => isOver = true)
  // The callback is tried again until it no longer throws. Each try answers the question in front,
  // so an action may ask several in a row, or none.
  await until(() => {
    feedback.dialogs[0]?.answer(true)
    expect(isOver).toBe(true)
  })
}

/**
 * run may return a plain value or a promise, and Promise.resolve makes both fit for waiting.
 */
const choose = (page: AddCustomer, label: string) => confirmed(Promise.resolve(page.more.find((action) => action.label === label)!.run()))

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('a visitor is followed up, and ends as one customer with one order', async () => {
  await logInAs('limin')
  const due = async () => {
    const counts = await post('clients')
    return counts.ok && counts.data.find(({ name }) => name === '当日跟踪')!.value
  }
  const page = await enterVisitor()
  expect(page.client).toMatchObject({ bbbm: '红旗路店', bbdgy: '李敏', dgygh: 'YG002' })
  // The company has leads of its own due today, so the count is compared with where it stood.
  const before = Number(await due())

  page.record.add()
  await page.record.save()
  expect(feedback.toast).toBe('洽谈内容不能为空！')
  // The first note is refused for its emoji. The draft survives the refusal, which is why just the
  // note is typed anew.
  Object.assign(page.record.draft, { note: '看了大板 😀', progress: '水电', next: today })
  await page.record.save()
  expect(feedback.toast).toBe('保存信息含有特殊字符！')
  page.record.draft.note = '看了大板'
  page.record.photos.list = [photo('a'), photo('b')]
  await page.record.save()
  // The phone number and the guide were not typed into the track; they come from the lead.
  expect(page.record.list).toMatchObject([{ note: '看了大板', lxr: '', lxfs: '13900001111', jsr: '李敏', photos: [{ id: expect.any(Number) }, { id: expect.any(Number) }] }])
  // The progress of the track shows on the lead at once, without leaving the lead itself to be
  // saved.
  expect([page.bills.zxjd, page.verify_alter(), await due()]).toEqual(['水电', false, before + 1])

  page.record.add()
  // The photos of the track before must not reappear in a new one.
  expect(page.record.photos.list).toEqual([])
  Object.assign(page.record.draft, { note: '发了报价', progress: '泥瓦', next: dayAfter(today, 7) })
  await page.record.save()
  // The next visit is now a week away, so the lead is no longer due today although its first track
  // still says so.
  expect([page.record.list.length, await due()]).toEqual([2, before])

  await page.addGoods()
  const goods = front()!.page as ChooseGoods
  await loaded(goods)
  await goods.editRow(goods.shoplist.find(({ spmc }) => spmc === '银河灰')!, 0)
  const line = front()!.page as LeadLineEditor
  await until(() => expect(line.shopinfo.ckbm).toBe('CK01'))
  line.shopinfo.spdj = '优等品'
  // 7 pieces are typed and the quantity is worked out: 7 x 1.44 = 10.08, as the order shows below.
  line.calculate('xs', '7', 'xs')
  line.save()
  goods.confirm()
  await choose(page, '生成订货单')
  // The goods were added to the page but not stored, and an order made now would lack them.
  expect(feedback.toast).toBe('请先保存信息！')
  await page.save()

  const { customers, bills } = backend.company
  const known = customers.length
  await choose(page, '生成客户档案')
  // The second time must find the customer made by the first, so the number of customers grows by
  // one.
  await choose(page, '生成客户档案')
  expect([customers.length, customers[0]]).toEqual([known + 1, expect.objectContaining({ khmc: '沈先生', xsbm: '红旗路店', dgy: '李敏', dgygh: 'YG002' })])
  await choose(page, '生成订货单')
  const order = front()!
  await until(() => expect(order.page).toMatchObject({ reading: false, client: { khbm: customers[0]!.khbm, khmc: '沈先生', shdz: '湖畔居3栋' } }))
  const { header, blocks: { detail } } = bills.find('dinhuo', order.query.id)!
  // Quantities and amounts may be stored as text, so they are compared as numbers: 10.08 x 168 =
  // 1693.44.
  expect([header.dhyj, header.zje, detail!.map(({ spmc, sl, xs, jhje }) => [spmc, Number(sl), Number(xs), Number(jhje)])]).toEqual(['意向客户', 1693.44, [['银河灰', 10.08, 7, 1693.44]]])
  stack.pop()
  await choose(page, '生成订货单')
  // Generating again leads back to the order that exists instead of making a second one.
  expect(front()!.query.id).toBe(order.query.id)
  expect(customers.length).toBe(known + 1)
})

test.each([true, false])('a track is there once although its reply was lost and more was typed; the server knows repeated changes: %s', async (changeKeys) => {
  const page = await enterVisitor()
  // In the second run the server can't recognise a repeated change by itself, and the outcome must
  // be the same.
  if (!changeKeys) await forgetChanges(backend)
  const { record } = page
  record.add()
  Object.assign(record.draft, { note: '第一次进店', progress: '水电', next: today })
  record.photos.list = [photo('a')]
  loseReply(backend, 'yixiang_savetrackfj')
  await record.save()
  // With its reply lost, the track may or may not be stored. The panel stays open and the page
  // counts as unsaved, so that the user can try again.
  expect([feedback.toast.includes('没有收到'), record.shown, Boolean(page.unsaved)]).toEqual([true, true, true])
  // The panel was closed by mistake: nothing is lost.
  record.shown = false
  // Adding again picks up the unfinished draft, photo included, rather than starting an empty one.
  record.add()
  record.draft.note = '第一次进店，要浅灰色'
  record.photos.list.push(photo('b'))
  // Two saves at once, as from a double tap, on top of the one without a reply: a single track
  // with two photos must come of it.
  await Promise.all([record.save(), record.save()])
  expect(record.list.map(({ note, photos }) => [note, photos.length])).toEqual([['第一次进店，要浅灰色', 2]])
  expect([record.shown, page.unsaved]).toEqual([false, ''])
})

test('a track leaves what is being edited alone; what the server does not delete stays', async () => {
  const page = await openLead({ id: backend.company.bills.of('yixiang').find(({ header }) => header.lczt === '跟踪')!.id })
  const { record } = page
  page.client.khmc = '改了名字'
  record.add()
  // A new track is refused while the lead has unsaved changes, but an existing track can still be
  // edited below.
  expect([feedback.toast, record.shown]).toEqual(['请先保存信息！', false])
  const [track] = record.list
  await record.edit(track!)
  record.draft.progress = '油漆'
  await record.save()
  // Saving the track updates the progress and leaves the new name typed and unsaved.
  expect([page.client.khmc, page.bills.zxjd, record.list[0]!.progress, Boolean(page.unsaved)]).toEqual(['改了名字', '油漆', '油漆', true])

  const [edited] = record.list
  const { blocks } = stored(page)
  const others = blocks.track!
  const count = record.list.length
  // The tracks are taken away behind the page's back, so the server has nothing to delete. The row
  // must stay in the list until a deletion succeeds.
  blocks.track = []
  await confirmed(record.remove(edited!))
  expect(feedback.toast).toBe('跟踪记录不存在或已被删除！')
  blocks.track = others
  await confirmed(record.remove(edited!))
  expect([feedback.toast, record.list.length]).toEqual(['删除成功！', count - 1])
})

test('files and tracks stay open when the lead is effective; its photos are not for everyone', async () => {
  const page = await enterVisitor()
  await page.commit()
  // The lead can no longer be edited, yet files may still be attached and, below, tracks added.
  expect([page.bills.lczt, page.editable, page.mayAttach]).toEqual(['生效', false, true])
  page.record.add()
  Object.assign(page.record.draft, { note: '已下单', progress: '木工', next: today })
  page.record.photos.list = [photo('a')]
  await page.record.save()
  const { id, photos: [taken] } = page.record.list[0]!
  await logInAs('kaoqin')
  // This user may neither list the photos of the track nor remove one, even knowing the ids.
  const replies = await Promise.all([post('attachment_lilst', { billId: id, billType: 100 }), post('attachment_remove', { ids: taken!.id })])
  expect(replies.map(({ ok }) => ok)).toEqual([false, false])
})

test('a copy is a lead of its own, reported today and not shared', async () => {
  // The source was reported before today, so a copy dated today can't have taken over its date.
  const source = backend.company.bills.of('yixiang').find(({ header }) => header.bbrq < today && header.lczt === '跟踪')!
  const page = await openLead({ id: source.id, copyval: 1 })
  expect([page.heading, page.id, page.bills.khbm, page.record.list, page.orderdetail.list]).toEqual(['新增意向客户', '', '', [], []])
  page.client.khmc = '邻居'
  await page.save()
  // The address is carried over, while the goods are not.
  expect(stored(page)).toMatchObject({ header: { khmc: '邻居', bbrq: today, shdz: source.header.shdz }, blocks: { detail: [] } })
  expect(stored(page).header.khbm).not.toBe(source.header.khbm)
})

test('the counts of the home tab open lists with as many leads', async () => {
  const home = await open('/pages/index/index') as unknown as { leads: Home['leads'] }
  await until(() => expect(Object.keys(home.leads.clientsinfo)).toHaveLength(4))
  for (const { value, open: openCount } of home.leads.figures) {
    await openCount!()
    const list = front()!.page as Leads
    await loaded(list)
    // The list has to be narrowed and hold as many leads as the count that opened it.
    expect([list.list.total, list.isNarrowed]).toEqual([Number(value), true])
    // Leaves just the home page on the stack for the next count.
    stack.splice(1)
  }
})

test('ticked leads go to another department and its people, also while somebody writes something into one of them', async () => {
  const page = await openList<Leads>('/pages/yixiang/yixiang')
  const first = page.list.rows.find(({ lczt }) => lczt === '跟踪')
  // Opened before the handover, this page holds the old guide while its remark is still unsaved.
  const lead = await openLead({ id: first!.customerId })
  lead.bills.bz = '周末到店'
  page.shiftinfo.show()
  expect(feedback.toast).toBe('请选择一条记录！')
  page.selection.add(page.idOf(first!), first!)
  page.shiftinfo.show()
  await page.shiftinfo.save()
  // Without a department the handover is refused and the panel stays open for it.
  expect([feedback.toast, page.shiftinfo.shown]).toEqual(['请报备部门！', true])
  Object.assign(page.shiftinfo, { bbbm: '开发区店', bbbmId: 7, bbdgy: '徐丽', bbdgyId: 8, dgygh: 'YG010' })
  await page.shiftinfo.save()
  expect([feedback.toast, page.list.rows.find(({ khbm }) => khbm === first!.khbm)])
    .toEqual(['交接成功！', expect.objectContaining({ bbbm: '开发区店', bbdgy: '徐丽', bbywy: first!.bbywy })])
  await agreed(lead.save())
  // The late save must not bring back the old guide, nor may the handover cost the remark.
  expect([lead.client.bbdgy, lead.bills.bz]).toEqual(['徐丽', '周末到店'])
})
