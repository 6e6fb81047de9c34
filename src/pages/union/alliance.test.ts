/*
 * Plays two companies of one alliance, `10001` and `10002`, against the same backend, and checks
 * what each of them sees after the other has acted. Both administrators log in beforehand, and
 * switching means writing one of the two kept sessions back into the store. Each step is thus done
 * by the company switched to last, and `known` too leaves its company switched on.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { answerMessage, messagesFor } from '../../../server/kinds/system-messages'
import { allRows, loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import type { SessionRecord } from '@/shared/session-record'
import { write } from '@/phone/store'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type ImportLeads from '../yixiang/import_lianmeng'
import type Leads from '../yixiang/yixiang'
import type AllianceMembers from './list'
import type SharedCustomers from './sheet'
import type SharedCustomer from './sheet_mx'

let backend: Backend
let sessions: Record<'10001' | '10002', SessionRecord>
/** Goes on as the administrator of a company. */
const become = (company: keyof typeof sessions) => write('userinfo', sessions[company])
const companies = () => backend.company.network.companies
const memberNamed = (name: string) => backend.company.network.members.find(({ cymc }) => cymc === name)!

beforeEach(async () => {
  backend = startBackend()
  // `10001` logs in last, so a test starts as that company unless it switches.
  sessions = { 10002: await logInAs('admin', '10002'), 10001: await logInAs('admin') }
})

/** The shared customers that somebody at a company finds, by their phone numbers */
async function known(company: keyof typeof sessions) {
  await become(company)
  const reply = await post('union_list', { limit: 100 })
  return new Map((reply.data as { lxdh: string, unionId: number, gxzt: string, gjzt: string, gxcy: string }[]).map((row) => [row.lxdh, row]))
}

/**
 * Takes an action that is already running and waiting for its dialog.
 */
async function confirm(action: Promise<unknown>) {
  await until(() => feedback.dialogs[0]!.answer(true))
  await action
}

test('a shared lead is followed up by the member who got it, and by nobody else', async () => {
  const leads = await openList<Leads>('/pages/yixiang/yixiang', { search: '' })
  const [shared, secret] = (await allRows(leads as never)).filter(({ sysId, lczt }) => !sysId && lczt === '跟踪') as [typeof leads.list.rows[0], typeof leads.list.rows[0]]
  const share = async (row: typeof shared, member: string) => {
    leads.selection.add(leads.idOf(row), row)
    await leads.memberinfo.show()
    await leads.memberinfo.save()
    expect(feedback.toast).toBe('请选择授权成员！')
    // Writes what the member chooser would write, so the second save has somebody to share with.
    Object.assign(leads.memberinfo, { list: [{ member_id: memberNamed(member).memberId }], name: member })
    await leads.memberinfo.save()
    // The count is 1 both times, so the first share must have left no tick behind.
    expect(feedback.toast).toBe(`已将1个客户共享给${member}！`)
  }
  await share(shared, '相城恒泰陶瓷')
  await share(secret, '锡山木语地板')
  expect((await known('10001')).get(shared.lxdh)).toMatchObject({ gxzt: '共享', gjzt: '未跟进', gxcy: '云锦建材' })

  const theirs = await known('10002')
  expect([theirs.get(shared.lxdh), theirs.has(secret.lxdh)]).toEqual([expect.objectContaining({ gxzt: '获得', gxcy: '云锦建材' }), false])
  // `10002` doesn't find this customer, so its id is read as `10001`; the next call is there just
  // to switch back to `10002`, for whom both requests must fail.
  const foreign = (await known('10001')).get(secret.lxdh)!.unionId
  await known('10002')
  const refused = await Promise.all([post('union_infobyid', { id: foreign }), post('union_share', { ids: foreign, approval: { ids: [memberNamed('南湖万家建材').memberId] } })])
  expect(refused.map(({ ok }) => ok)).toEqual([false, false])

  const list = await openList<ImportLeads>('/pages/yixiang/import_lianmeng')
  // The page opens with its rows ticked; the ticks are cleared below so that a tap picks out one.
  await until(() => expect(list.selection.size).toBe(list.list.rows.length))
  const row = list.list.rows.find(({ lxdh }) => lxdh === shared.lxdh)!
  list.selection.clear()
  list.tap(row)
  list.importTicked()
  await until(() => expect(feedback.toast).toBe('成功导入1个客户！'))
  const neighbour = companies()[1]!
  const imported = neighbour.bills.of('yixiang').filter(({ header }) => header.lxdh === shared.lxdh)
  expect(imported).toMatchObject([{ header: { khmc: shared.khmc, khly: '联盟共享', lczt: '跟踪' } }])
  expect((await post('yixiang_unioncustomerimport', { ids: row.unionId })).ok).toBe(false)
  await post('yixiang_savetracks', { customerId: imported[0]!.id, master: { qtlr: '约了量房', zxjd: '水电', xcgzrq: '2030-01-01' } })

  const mine = (await known('10001')).get(shared.lxdh)!
  // The follow-up was noted by `10002` in its own imported lead, and the company that shared sees
  // it in the state and in the history.
  expect(mine.gjzt).toBe('已跟进')
  const record = await openList<SharedCustomer>('/pages/union/sheet_mx', { id: mine.unionId })
  expect(record.record!.upmsDetail.map(({ lmcy, czlx }) => [lmcy, czlx])).toEqual([['云锦建材', '共享'], ['相城恒泰陶瓷', '导入']])
  expect(record.record!.upmsTrack[0]).toMatchObject({ lmcy: '相城恒泰陶瓷', qtnr: '约了量房' })

  // Who leaves sees nothing more, but keeps what they have made of it.
  const { unionId, memberId } = memberNamed('相城恒泰陶瓷')
  // Sent by the founder, since `known('10001')` switched last.
  await post('member_del', { unionId, memberId })
  expect([(await known('10002')).size, neighbour.bills.find('yixiang', imported[0]!.id)]).toEqual([0, imported[0]])
  expect([...(await known('10001')).values()].every(({ gxzt }) => gxzt === '共享')).toBe(true)
})

test('a customer is passed on by those who know them, to whom they choose', async () => {
  const page = await openList<SharedCustomers>('/pages/union/sheet')
  // Nothing is ticked yet, so `show` stops before it asks.
  page.param.show()
  expect(feedback.toast).toBe('请选择一条记录！')
  const got = page.list.rows.find(({ gxzt }) => gxzt === '获得')!
  // `Object.assign` returns the page, which is truthy, so `got` is what gets tapped. By then
  // `bjindex` is on, and the tap ticks the row instead of opening it.
  page.tap(Object.assign(page, { bjindex: true }) && got)
  await confirm(page.param.show())
  const { memberId } = memberNamed('南湖万家建材')
  // Has to come after `show`, which clears the members chosen.
  Object.assign(page.param, { ids: [memberId], sqcy: '南湖万家建材' })
  await page.param.save()
  expect([feedback.toast, page.param.shown, page.selection.size]).toEqual(['已将1个客户共享给南湖万家建材！', false, 0])
  const { parties } = backend.company.network.shared.find(({ unionId }) => unionId === got.unionId)!
  // The new party is recorded with the company that passed the customer on, although it had got
  // the customer itself.
  expect(parties.at(-1)).toMatchObject({ memberId, from: memberNamed('云锦建材').memberId })
})

test('a search makes the alliance no smaller: its founder cannot dissolve it while others belong to it', async () => {
  const page = await openList<AllianceMembers>('/pages/union/list')
  page.searchinfo = '云锦'
  await page.search()
  // The search leaves one row, yet the page goes on knowing the size of the whole alliance, on
  // which the refusals below depend.
  expect([page.list.total, page.isPromoter]).toEqual([1, true])
  page.selection.add(page.list.rows[0]!.memberId, page.list.rows[0]!)
  await page.del()
  expect(feedback.toast).toBe('在解散联盟之前，需先删除其他联盟成员，请确认。')
  await page.exit()
  expect(feedback.toast).toContain('退出联盟失败！')
  // The backend refuses too, without the page's own check.
  expect((await post('member_exit', {})).ok).toBe(false)
})

test('who has left applies again; the answer of the founder makes the member, once', async () => {
  await become('10002')
  const page = await openList<AllianceMembers>('/pages/union/list')
  page.openJoin(1)
  expect([feedback.toast, page.showJoin]).toEqual(['当前企业已加入联盟，不允许重复加入。', false])
  await confirm(page.exit())
  expect([feedback.toast, page.list.total]).toEqual(['退出成功！', 0])
  // Possible now, because the empty list after leaving has set the noted size to 0.
  page.openJoin(1)
  page.joinId = 'LM20086'
  await page.saveJoin()
  expect([feedback.toast.startsWith('申请加入成功！'), page.showJoin]).toEqual([true, false])

  const { company } = backend
  const message = messagesFor(company, company.users[0]!).find(({ messageTitle }) => messageTitle === '申请加入联盟')!
  expect(message).toMatchObject({ messageFrom: '相城恒泰陶瓷', messageBody: '长三角建材联盟' })
  // Called twice on the same message: the first call makes the member, the second throws.
  const answer = () => answerMessage({ company } as never, message, true)
  answer()
  expect(answer).toThrow('不能重复处理')
  await become('10001')
  const members = await open('/pages/union/list') as AllianceMembers
  await loaded(members)
  // Exactly one row matches, so the second answer added no member.
  expect((await allRows(members as never)).filter(({ cymc }) => cymc === '相城恒泰陶瓷')).toMatchObject([{ jrfs: '申请加入', fqr: false }])
})
