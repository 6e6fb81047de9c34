/*
 * Drives the commission plan pages as a user would, against a backend that is started anew before
 * each test. `openEditor` sets the shared `page`, and `addRule` works on it, so a plan has to be
 * open first. Results are checked twice: on the page, and in the backend's own records, which
 * tests also alter directly to set a scene.
 */
import { beforeEach, expect, test } from 'vitest'
import { chooseDepartments, choosePosts } from '@/families/choosers/organisation'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type ChooseBrand from '../brandrecord/choose_brand'
import type ChooseDepartments from '../department/choose_dept'
import type ChoosePosts from '../screen/choose_headship'
import type AddRoyalty from './add_royalty'
import type EditRule from './add_shop_mx'
import type RoyaltyList from './royalty_list'
import type ShowRule from './show_shop_mx'

let backend: Backend
let page: AddRoyalty


const openEditor = async (id?: unknown) => {
  page = await open('/pages/royalty/add_royalty', { id }) as AddRoyalty
  await until(() => expect(page.reading).toBe(false))
}

/**
 * Leaves the editor by itself only if the rule has a `jtfs` and a `tcl` above 0; otherwise `save`
 * stops with a message and the editor stays in front.
 */
const addRule = async (rule: object) => {
  const editor = await page.goods() as EditRule
  Object.assign(editor.share, rule)
  editor.save()
  return editor
}

/**
 * Asks for more than one rule so that a test can remove the first and still have some left to
 * compare.
 */
const draft = () => backend.company.bills.of('royalty').find(({ header, blocks }) => header.lczt === '制订' && blocks.detail!.length > 1)!

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

test('a plan is entered with its departments, posts and rules, saved, made effective and taken back', async () => {
  await openEditor()
  Object.assign(page.order, { tcfa: '双旦提成', zxrqc: '2026-12-20', zxrqd: '2027-01-03' })
  const departments = await chooseDepartments('执行部门') as ChooseDepartments
  await loaded(departments)
  departments.list.rows.slice(1, 3).forEach(departments.tap)
  departments.confirm()
  const posts = await choosePosts('执行岗位') as ChoosePosts
  await loaded(posts)
  posts.list.rows.slice(0, 2).forEach(posts.tap)
  posts.confirm()

  const rule = await page.goods() as EditRule
  const brands = await rule.chooseBrand() as ChooseBrand
  await loaded(brands)
  brands.tap(brands.list.rows[0]!)
  Object.assign(rule.share, { jtfs: '个人计提', tcl: '0.05' })
  rule.save()
  // The plan has no record in the backend yet, so committing is refused with a message.
  await page.commit()
  expect(feedback.toast).toBe('请先保存信息！')

  await page.save()
  const saved = backend.company.bills.find('royalty', page.id)!
  expect(saved.header).toMatchObject({
    zxbm: departments.list.rows.slice(1, 3).map(({ name }) => name).join(','),
    zxbmId: departments.list.rows.slice(1, 3).map(({ organizationId }) => organizationId).join(','),
    zxgw: posts.list.rows.slice(0, 2).map(({ headshipName }) => headshipName).join(','),
    zxgwId: posts.list.rows.slice(0, 2).map(({ headshipId }) => headshipId).join(','),
  })
  // `rowno` is 1 because the list was empty when the rule was pushed. `ppmc` was never typed here:
  // the brand chooser wrote it into the rule.
  expect(saved.blocks.detail).toMatchObject([{ rowno: 1, jtfs: '个人计提', ppmc: brands.list.rows[0]!.ppmc, tcl: '0.05' }])

  await page.commit()
  expect([page.order.lczt, page.actions.map(({ label }) => label)]).toEqual(['生效', ['回退']])
  // A plan in effect isn't editable, so `edit` opens the page that only shows the rule.
  expect((await page.edit(0) as ShowRule).share.tcl).toBe('0.05')
  back()
  await page.rollback()
  expect([page.order.lczt, page.editable]).toEqual(['制订', true])
})

test('a rule needs a way of counting and a rate; leaving a new one adds nothing', async () => {
  await openEditor()
  const rule = await page.goods() as EditRule
  // What is typed adds up, as all rounds share one rule: the third gives only a rate of -1 and
  // gets past the first check with the `jtfs` of the second.
  for (const [typed, message] of [[{ tcl: '1' }, '请选择计提方式！'], [{ jtfs: '部门计提', tcl: '' }, '提成率必须大于0！'], [{ tcl: '-1' }, '提成率必须大于0！']] as const) {
    Object.assign(rule.share, typed)
    rule.save()
    expect([feedback.toast, front()!.page === rule]).toEqual([message, true])
  }
  rule.share.zkc = '8折'
  rule.checkNumber('zkc')
  expect([feedback.toast, rule.share.zkc]).toEqual(['请输入数字！', 0])
  back()
  // Only `save` pushes a new rule into the plan, so going back drops it.
  expect(page.orderdetail.list).toEqual([])
})

test('a changed rule changes the plan at once; a removed one is named in every later save', async () => {
  const saved = draft()
  const [first, ...others] = saved.blocks.detail!.map(({ mxid }) => mxid)
  await openEditor(saved.id)
  const rule = await page.edit(1) as EditRule
  expect([rule.heading, page.verify_alter()]).toEqual(['编辑提成明细', false])
  // No `save` is needed: `share` is the row of the plan itself, so the 9 stands in the list at
  // once and the body differs from the saved one.
  rule.share.tcl = 9
  back()
  expect([page.orderdetail.list[1]!.tcl, page.verify_alter()]).toEqual([9, true])

  await addRule({ jtfs: '个人计提', tcl: 2 })
  page.removeM(page.orderdetail.list.length - 1)
  page.removeM(0)
  // The rule added just now was never stored, so its removal leaves no id behind; only the stored
  // one is named.
  expect(page.orderdetail.delid).toEqual([first])
  await page.save()
  expect(saved.blocks.detail!.map(({ mxid }) => mxid)).toEqual(others)
  expect([page.orderdetail.delid, page.verify_alter()]).toEqual([[first], false])
})

test('a draft without a handler gets whoever opens it, but not one who was cleared just now', async () => {
  const saved = draft()
  saved.header.jsr = ''
  await openEditor(saved.id)
  // The handler is filled in before the body is remembered as saved, so opening alone doesn't
  // count as a change.
  expect([page.client.jsr, page.verify_alter()]).toEqual(['周建国', false])
  Object.assign(page.client, { jsr: '请选择', jsrId: '' })
  await page.save()
  expect([page.client.jsr, saved.header.jsr, page.verify_alter()]).toEqual(['请选择', '', false])
})

test('a search looks at the departments too', async () => {
  const list = await open('/pages/royalty/royalty_list') as RoyaltyList
  await loaded(list)
  list.searchinfo = '工程组'
  // The total is checked as well, since `every` would also hold for an empty list.
  await list.search()
  expect([list.list.total, list.list.rows.every(({ zxbm }) => zxbm === '工程组')]).toEqual([4, true])
})
