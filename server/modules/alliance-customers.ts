/*
 * Shares customers and leads among the members of an alliance and turns those received into leads
 * of the company. What the company knows comes from `sharedWith` as views: the lists show their
 * `row`, loading adds the `parties`, and passing on works with `shared` and `own`. Ids sent by the
 * client are looked up among these views or the company's own records before anything changes.
 * Members to share with go through `chosen`.
 */
import { formatDate } from '../../src/shared/dates'
import { ownMembership } from '../people/alliance'
import type { AllianceMember } from '../company/records'
import type { Call, Module } from '../calls/call'
import { Refusal, Told } from '../calls/reply'
import { found, idsOf, matches, page, pick, within } from '../calls/select'
import { importLead, leadOf, partnersOf, sharedWith, shareRecord, shareWith, type View } from '../people/shared-customers'

const searched = ['khbm', 'khmc', 'lxr', 'lxdh', 'ssxq']

function list({ body, company }: Call) {
  const rows = sharedWith(company).map(({ row }) => row)
  return page(rows.filter((row) => found(row, body.search, ['gxr', ...searched])
    && matches(row, pick(body, ['gxzt', 'gjzt', 'gxcy', 'khmc', 'lxr', 'lxdh']))), body)
}

function analysis({ body, company }: Call) {
  // The id leaves under another name here: a row with unionId 7 is answered with union_id 7 and no
  // unionId.
  const rows = sharedWith(company).map(({ row: { unionId, ...row } }) => ({ ...row, union_id: unionId }))
  return page(rows.filter((row) => found(row, body.search, ['gxr', ...searched]) && within(formatDate(row.gxsj, 3), body.gxrqc, body.gxrqd)
    && matches(row, pick(body, ['gxcy', 'gxr', 'khmc', 'lxr', 'lxdh', 'shdz']))), body)
}

/** A shared customer that the company knows */
function viewOf({ company }: Call, id: number): View {
  // An id that never existed and one whose sharing has ended look the same here and get the same
  // refusal.
  const view = sharedWith(company).find(({ row }) => row.unionId === id)
  if (!view) throw new Refusal('联盟客户不存在或已取消共享！')
  return view
}

function load(call: Call) {
  const { network } = call.company
  const { row, parties } = viewOf(call, Number(call.body.id))
  // The member of every party must still be in `network.members`, for the lookup takes a hit for
  // granted. A lead, however, may be absent.
  const known = parties.map((party) => ({ party, lmcy: network.members.find(({ memberId }) => memberId === party.memberId)!.cymc, lead: leadOf(network, party) }))
  return {
    upmsSheet: row,
    upmsDetail: known.map(({ party, lmcy, lead }) => {
      // The empty object lets a party without a lead through, with these fields undefined.
      const { cjsj, cjr, gzzt, cjje, ztgxr, ztgxrq: ztgxsj } = lead?.header ?? {}
      // A party with `from` and a lead counts as 导入 and takes its time and person from the lead.
      // With `from` but no lead it is 获得, and without `from` it is 共享; both of these use the
      // party's own gxsj and gxr.
      const step = party.from && lead ? { czlx: '导入', czsj: cjsj, czr: cjr } : { czlx: party.from ? '获得' : '共享', czsj: party.gxsj, czr: party.gxr }
      return { lmcy, ...step, gzzt, cjje, ztgxr, ztgxsj }
    }),
    upmsTrack: known.flatMap(({ lmcy, lead }) => (lead?.blocks.track ?? []).map((track) => ({ lmcy, ...pick(track, ['gzrq', 'lxr', 'lxfs', 'zxjd', 'jsr']), qtnr: track.qtlr })))
      .toSorted((one, other) => other.gzrq.localeCompare(one.gzrq)),
  }
}

/** The members who are to get to know something */
function chosen({ company }: Call, ids: unknown): AllianceMember[] {
  // Ids that are not partners drop out silently, and the call is refused when none is left. Of ids
  // 4 and 9, with 4 alone a partner, member 4 is returned.
  const members = partnersOf(company).filter(({ memberId }) => idsOf(ids).includes(memberId))
  if (!members.length) throw new Refusal('请选择授权成员！')
  return members
}

const told = (count: number, members: AllianceMember[]) => `已将${count}个客户共享给${members.map(({ cymc }) => cymc).join('、')}！`

/** Those who know a customer let others know them as well. */
function passOn(call: Call) {
  const members = chosen(call, call.body.approval?.ids)
  // All views are looked up before the first is shared, so one unknown id refuses the whole call
  // and leaves nothing half done.
  const views = idsOf(call.body.ids).map((id) => viewOf(call, id))
  for (const { shared, own } of views) shareWith(shared, own, members, call.session.user.realname)
  return new Told(told(views.length, members))
}

function share(call: Call) {
  const { body, company, session } = call
  const isLead = Number(body.khtype) === 1
  // The route lists the share rights for customers and for leads together, so the one that fits
  // the kind of record is demanded here.
  session.need(`upms:${isLead ? 'intenttional' : 'customer'}:index:share`)
  const members = chosen(call, body.memberids?.ids)
  const ids = idsOf(body.clientids)
  // `every` is true for an empty list, hence the separate test of the length.
  if (!ids.length || !ids.every((id) => isLead ? company.bills.find('yixiang', id) : company.customers.some(({ customerId }) => customerId === id)))
    throw new Refusal('客户不存在或已被删除！')
  for (const id of ids) shareRecord(company, { kind: isLead ? 'yixiang' : 'clientrecord', id }, members, session.user.realname)
  return { message: told(ids.length, members) }
}

/** What others have shared with the company and it has made no lead of */
const open = (call: Call) => sharedWith(call.company).filter(({ own }) => own.from && !leadOf(call.company.network, own))

function importLeads(call: Call) {
  const ids = idsOf(call.body.ids)
  // Ids that are no longer open are skipped, so the count in the reply can be lower than the
  // number asked for.
  const chosenOnes = open(call).filter(({ row }) => ids.includes(row.unionId))
  if (!chosenOnes.length) throw new Refusal('所选客户已经导入或已取消共享！')
  for (const view of chosenOnes) importLead(call.company, view, call.session.user)
  return new Told(`成功导入${chosenOnes.length}个客户！`)
}

const mayImport = 'upms:intenttional:index:create'

export default {
  union_list: { right: 'upms:unionSheet:read', run: list },
  union_infobyid: { right: 'upms:unionSheet:index:edit', run: load },
  union_share: { right: 'upms:unionSheet:index:erprotUnion', run: passOn },
  union_analysis: { right: 'upms:unionAnalysis:read', run: analysis },
  /** All companies lie on this server: there is nothing to fetch. */
  union_sync: { right: 'upms:unionSheet:index:sync', run: (call) => void ownMembership(call) },
  yixiang_erprotunion: { right: ['upms:customer:index:share', 'upms:intenttional:index:share'], run: share },
  yixiang_unioncustomerdownload: { right: mayImport, run: (call) => void ownMembership(call) },
  yixiang_unioncustomerlist: {
    right: mayImport,
    // The search runs on whole rows before fields are picked, so it also reaches khbm and ssxq,
    // which the answer leaves out.
    run: (call) => page(open(call).map(({ row }) => row).filter((row) => found(row, call.body.search, searched))
      .map((row) => pick(row, ['unionId', 'khmc', 'lxr', 'lxdh', 'shdz', 'gxcy', 'gxr', 'gxsj'])), call.body),
  },
  yixiang_unioncustomerimport: { right: mayImport, run: importLeads },
} satisfies Module
