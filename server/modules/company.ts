/*
 * Serves the company's profile, its operation log and the names of print templates. The profile is
 * split: names live on the company itself, the rest in a per-company record, and reading joins
 * what saving took apart. The log isn't stored as readable text; each request words it anew from
 * the raw entries, looking up endpoints in tables built once at load. Deleting entries only notes
 * their ids, which are then left out of every listing.
 */
import { billEndpoint, billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import type { CompanyMaster, OperationLogEntry, StoreRow } from '../../src/shared/endpoints/company'
import { staffOnly } from '../calls/access'
import { companyId } from '../people/alliance'
import type { Module } from '../calls/call'
import type { Company } from '../company/company'
import { perCompany } from '../company/per-company'
import { Refusal } from '../calls/reply'
import { found, idsOf, page } from '../calls/select'
import { sampleHistory } from '../data/log'
import { sampleProfile } from '../data/profile'

/**
 * Saving assigns to this object and reading expects to find the changes there, so one company has
 * to get the same object each time.
 */
const profileOf = perCompany(sampleProfile)
const historyOf = perCompany(sampleHistory)
/** Log entries that were deleted from the users' view */
const deletedOf = perCompany(() => new Set<number>())

/**
 * The keys also serve as the last part of endpoint names, by which changeOf words endpoints that
 * no table knows.
 */
const verbs = { save: '保存', commit: '提交', rollback: '回退', del: '删除', wlsh: '物流审核', wlht: '物流回退', cwsh: '财务审核', cwht: '财务回退' } as const
type Verb = keyof typeof verbs

/** What each endpoint of a bill does, and to which kind. */
const billChanges = new Map((Object.keys(billKinds) as BillDirectory[]).flatMap((kind) =>
  (Object.keys(verbs) as Verb[]).map((verb) => [billEndpoint(billKinds[kind], verb) as string, { kind, verb }] as const)))
// These two names are added by hand; both count as saving a prepayment.
for (const endpoint of ['prepayment_create', 'prepayment_update']) billChanges.set(endpoint, { kind: 'prepayment', verb: 'save' })

/**
 * Form and wording for endpoints that belong to no bill. Without an entry here, changeOf falls
 * back to 其他.
 */
const otherChanges: Record<string, [form: string, change: string]> = {
  attachment_upload: ['附件', '上传附件'],
  company_save: ['企业信息', '保存企业信息'],
  company_using: ['账套管理', '启动或停止账套'],
  examine_apply_save: ['审批', '发送审批申请'],
  examine_approve_save: ['审批', '处理审批'],
  sms_send: ['短信', '发送短信'],
  user_force_offline: ['会话管理', '强制用户下线'],
  user_log_del: ['操作日志', '删除操作日志'],
}

function changeOf({ endpoint, body }: Company['log'][number], { bills }: Company): [form: string, change: string] {
  const known = billChanges.get(endpoint)
  // An unlisted endpoint is judged by what follows its last underscore: one ending in _del reads
  // 删除, one with an unknown ending 修改.
  if (!known) return otherChanges[endpoint] ?? ['其他', verbs[endpoint.split('_').at(-1) as Verb] ?? '修改']
  const { id, name } = billKinds[known.kind]
  // Saving sends the bill under master, other verbs send ids at the top; merged, both can be read
  // alike. Where both have a field, master wins.
  const sent = { ...body, ...body.master as object } as Record<string, unknown>
  // Looked up now, not when the change was made, so a bill that isn't found adds no number.
  const numbers = idsOf(sent[id] ?? sent.ids).map((one) => bills.find(known.kind, one)?.header.xtdh ?? '')
  return [name, [verbs[known.verb] + name, ...numbers].join(' ').trim()]
}

/** What was really changed, the newest first, and before it the history of the sample company. */
function logOf(company: Company): OperationLogEntry[] {
  const changes = company.log.map((entry) => {
    const { id, time, user, brand } = entry
    const [czbd, czrz] = changeOf(entry, company)
    return { id, yhxm: user.realname, czzh: user.username, czsj: time, czbd, sblx: '', sbmc: brand === 'browser' ? '浏览器' : brand, ip: '127.0.0.1', dlwz: '', czrz }
  })
  // Deleted ids hide entries of either source, while company.log itself stays whole.
  return [...changes.toReversed(), ...historyOf(company)].filter(({ id }) => !deletedOf(company).has(id))
}

export default {
  company_info: {
    right: 'upms:usercut:create',
    run({ company }) {
      const { master, stores } = profileOf(company)
      // The company's own name is spread in last and wins over a khmc saved in master.
      return {
        projectArchives: { ...master, khmc: company.name, qyjc: company.shortName },
        projectDetail: { gszh: company.seq, qyid: companyId(company) },
        jypp: [...new Set(company.goods.map(({ ppmc }) => ppmc))].join('、'),
        smsDetail: stores,
      }
    },
  },
  company_save: {
    right: 'upms:companyUpdate:index:save',
    run({ body, company }) {
      const { master, slaves } = body as { master: CompanyMaster, slaves: { smsCompanyDets: StoreRow[], smsDeleteIds: number[] } }
      // Refuses before the first assignment, so a bad store leaves names and profile untouched.
      if (slaves.smsCompanyDets.some(({ bmId, lxdz }) => !bmId || !lxdz)) throw new Refusal('门店名称和联系地址不能为空！')
      // qyjc is kept on the company, not in the profile; company_info puts it back.
      const { qyjc, ...rest } = master
      const profile = profileOf(company)
      company.shortName = qyjc
      profile.master = rest
      // Stores without a detailId are new and get one here. Of two rows with the same id the later
      // counts.
      const sent = new Map(slaves.smsCompanyDets.map((row) => [row.detailId || company.newId(), row]))
      // With stores 1, 2 and 3, sending 2 and a new one while deleting 3 leaves 1, then 2 as sent,
      // then the new one. A store that is neither sent nor deleted stays as it was.
      const kept = profile.stores.filter(({ detailId }) => !sent.has(detailId as number) && !idsOf(slaves.smsDeleteIds).includes(detailId as number))
      profile.stores = [...kept, ...[...sent].map(([detailId, row]) => ({ ...row, detailId }))]
    },
  },
  /** What others have done is for those who keep the log. */
  user_log_list: staffOnly(({ body, company, session }) => {
    // Without the right to delete entries, users see just their own.
    const rows = logOf(company).filter(({ czzh }) => czzh === session.user.username || session.can('upms:userlog:delete'))
    return page(rows.filter((row) => found(row, body.search, ['czzh', 'yhxm', 'czbd', 'czrz', 'ip'])), body)
  }),
  user_log_del: {
    right: 'upms:userlog:delete',
    run({ body, company }) {
      for (const id of idsOf(body.ids)) deletedOf(company).add(id)
    },
  },
  /** 打印模板 of one type; 10 are those of sales orders */
  print_list: staffOnly(({ body }) => {
    // Other types get an empty page, not a refusal.
    const names = Number(body.templateType) === 10 ? ['订货单（标准版）', '订货单（含商品图片）', '订货单（不含单价）', '订货合同'] : []
    return page(names.map((name, index) => ({ id: index + 1, name })), body)
  }),
} satisfies Module
