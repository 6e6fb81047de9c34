/*
 * Checks the choosers of staff, departments, branches and parameters from the outside: what a
 * choice writes into the page below. Each test starts on a new backend, logged in, and
 * `openChooser` puts an opener with chosen blocks under the chooser. The tests then tap, search
 * and confirm as a user would, and compare the blocks of `opener`, which always stands for the
 * page opened last. Expected names and codes rest on the backend's sample company and on the order
 * of its rows.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, startBackend } from '../../../server/testing'
import type { Chooser } from '@/families/chooser/chooser'
import { feedback } from '@/shell/feedback'
import type { Page } from '@/shell/page'
import { front, open } from '@/shell/stack'

let backend: Backend
let opener: Page & Record<string, unknown>

/** Opens a chooser on a page that declares `blocks`. */
async function openChooser<T = Chooser>(address: string, blocks: object): Promise<T> {
  // `Object.assign` changes the opened page itself and returns it, so `opener` is the very object
  // that the chooser writes to. It has to be opened first, to lie below the chooser.
  opener = Object.assign(await open('/pages/some/opener') as Page, blocks as Record<string, unknown>)
  const chooser = await open(`/pages/${address}`) as Chooser
  // The rows arrive after the page has opened; without this wait the tests would tap into an empty
  // list.
  await loaded(chooser)
  return chooser as T
}


async function search(chooser: Chooser, text: string) {
  chooser.searchinfo = text
  await chooser.search()
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

// The second row is tapped in each case. Type 99 has no role: the chooser still closes, but the
// opener keeps its 周建国.
test.each([
  ['staffrecord/choose_staff?type=12', { client: { jsr: '', jsrId: '' } }, { client: { jsr: '李敏', jsrId: expect.any(Number) } }],
  ['staffrecord/choose_staff', { address: { xmjl: '', xmjlbm: '' } }, { address: { xmjl: '李敏', xmjlbm: 'YG002' } }],
  ['staffrecord/choose_staff?type=22', { order: { gh: '', rzbm: '', drzw: '' } }, { order: { gh: 'YG002', rzbm: '红旗路店', drzw: '导购' } }],
  ['staffrecord/choose_staff?type=99', { order: { jsr: '周建国' } }, { order: { jsr: '周建国' } }],
  ['department/choose_actuator', { standardprice: { zxjg: '', zxjgId: '' } }, { standardprice: { zxjg: '红旗路店', zxjgId: expect.any(Number) } }],
  ['department/choose_actuator?type=9', { order: { zrjg: '总部' } }, { order: { zrjg: '总部' } }],
])('%s: a tap writes the row and spares the opener a reload', async (address, blocks, written) => {
  const chooser = await openChooser(address, blocks)
  chooser.tap(chooser.list.rows[1]!)
  expect(opener).toMatchObject(written)
  expect(front()!.page).toBe(opener)
})

test('salesmen who are in the field are ticked, also who has left the company; none clears the field', async () => {
  // The three texts belong together by position: 离职者 has id 99 and number YG099, 李敏 has 5 and
  // YG002.
  const client = { ywy: '离职者,李敏', ywyId: '99,5', ywygh: 'YG099,YG002' }
  const chooser = await openChooser('staffrecord/choose_staff?type=2', { client: { ...client } })
  const [present, other] = chooser.list.rows
  // The one who left can only come from the field, not from the list, so `chosen` has to be built
  // from what the opener holds.
  expect([chooser.chosen.map(chooser.nameOf), present!.gh, chooser.selection.has(chooser.idOf(present!))]).toEqual([['离职者', '李敏'], 'YG002', true])
  chooser.confirm()
  expect(opener).toMatchObject({ client })

  const second = await openChooser('staffrecord/choose_staff?type=2', { client: { ...client } })
  // A tap on somebody already chosen takes them out; 李敏 stays and moves to the front, ahead of the
  // colleague who is found by the search.
  second.tap(second.chosen[0]!)
  await search(second, other!.xm!)
  second.tap(second.list.rows[0]!)
  second.confirm()
  expect(opener.client).toEqual({ ywy: `李敏,${other!.xm}`, ywyId: `5,${other!.employId}`, ywygh: `YG002,${other!.gh}` })

  const third = await openChooser('staffrecord/choose_staff?type=2', { client: { ...client } })
  // An emptied choice may be confirmed here: the name becomes the placeholder 请选择, and id and
  // number become empty.
  third.selection.clear()
  third.confirm()
  expect(opener).toMatchObject({ client: { ywy: '请选择', ywyId: '', ywygh: '' } })
})

test('another designer brings their own id', async () => {
  const chooser = await openChooser('staffrecord/choose_staff?type=4', { client: { zdsjs: '离职者', sjsgh: 'YG099', zdsjs_id: '99' } })
  const { xm, gh, employId } = chooser.list.rows[0]!
  // The held designer is unticked before another is ticked, and all three fields must then change
  // together, with the id as text.
  chooser.tap(chooser.chosen[0]!)
  chooser.tap(chooser.list.rows[0]!)
  chooser.confirm()
  expect(opener.client).toEqual({ zdsjs: xm, sjsgh: gh, zdsjs_id: String(employId) })
})

test('a department has the salesmen of those below it too, but designers work for all', async () => {
  const { organizationId } = backend.company.departments.children.find(({ name }) => name === '渠道部')!
  const names = async (type: number) =>
    (await openChooser(`staffrecord/choose_staff?type=${type}&deptId=${organizationId}`, {})).list.rows.map(({ xm }) => xm)
  // Type 12 adds 罗兰 to the five salesmen, while type 4 gives the same address's department no
  // effect and lists designers.
  const salesmen = ['马超群', '朱琳', '胡伟', '郭晓', '林涛']
  expect([await names(2), await names(12), await names(4)]).toEqual([salesmen, [...salesmen, '罗兰'], ['何雪', '高翔', '罗兰']])
})

test('a department of the tree is taken with its id, also after a search; none clears the field', async () => {
  const client = { xsbm: '财务部', xsbmId: 7, bbbm: '', bbbmId: '' }
  // Every opener gets its own copy, so that a choice written into one can't change the start of
  // the next.
  const chooser = await openChooser('department/choose_department', { client: { ...client } })
  const { organizationId, name } = backend.company.departments
  // Before a search the list holds the root alone, with the others below it; the match also fixes
  // the number of rows.
  expect(chooser.list.rows).toMatchObject([{ id: organizationId, name }])
  chooser.tap(chooser.list.rows[0]!)
  await search(chooser, '开发区')
  const [shop, ...others] = chooser.list.rows
  expect(others).toEqual([])
  // The root was tapped before the search, yet only the shop is written: a tap replaces the
  // earlier choice. Both pairs of fields receive it.
  chooser.tap(shop!)
  chooser.confirm()
  expect(opener).toMatchObject({ client: { xsbm: '开发区店', xsbmId: shop!.id, bbbm: '开发区店', bbbmId: shop!.id } })

  const second = await openChooser('department/choose_department', { client: { ...client } })
  // Confirmed untouched, the held department is written back, with 7 still a number.
  second.confirm()
  expect(opener).toMatchObject({ client: { xsbm: '财务部', xsbmId: 7 } })
  const third = await openChooser('department/choose_department', { client: { ...client } })
  third.selection.clear()
  third.confirm()
  expect(opener).toMatchObject({ client: { xsbm: '请选择', xsbmId: '' } })
})

test('ticked departments outlive a search, stand once in the order of ticking, and are never none', async () => {
  const chooser = await openChooser<Chooser<Record<string, string>>>('department/choose_dept?type=1', { order: { dtbm: '', dtbmId: '' } })
  chooser.confirm()
  expect([feedback.toast, front()!.page === chooser]).toEqual(['请选择部门！', true])
  // One row is ticked by hand, the first `all` completes the ten, and the second unticks them
  // again, the one ticked by hand included.
  chooser.tap(chooser.list.rows[3]!)
  chooser.all()
  expect([chooser.selection.size, chooser.allTicked]).toEqual([10, true])
  chooser.all()
  const [, first, second] = chooser.list.rows
  // The second row is ticked before the first, so the joined texts must follow the order of
  // ticking and not that of the list.
  chooser.tap(second!)
  await search(chooser, first!.name!)
  chooser.tap(chooser.list.rows[0]!)
  chooser.confirm()
  expect(opener).toMatchObject({
    order: { dtbm: `${second!.name},${first!.name}`, dtbmId: `${second!.organizationId},${first!.organizationId}` },
  })
})

test.each([
  [1, '选择渠道', { order: { cxqd: '零售', xsqd: '' } }], [2, '选择渠道', { order: { cxqd: '', xsqd: '零售' } }],
  [3, '选择等级', { order: { khdj: '普通' } }], [4, '选择已购品类', { bills: { ygpl: '瓷砖' } }],
])('choose_param?type=%i offers its own list', async (type, title, written) => {
  // Both channel fields are offered in each case, so a type that filled the wrong one would be
  // noticed.
  const chooser = await openChooser(`department/choose_param?type=${type}`, { order: { cxqd: '', xsqd: '', khdj: '' }, bills: { ygpl: '' } })
  expect(chooser.heading).toBe(title)
  chooser.tap(chooser.list.rows[0]!)
  chooser.confirm()
  expect(opener).toMatchObject(written)
})
