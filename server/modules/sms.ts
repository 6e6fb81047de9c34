/*
 * Lists SMS templates, previews them for a bill and notes messages in the company's log. Access
 * depends on the bill kinds behind a template's `ywdj`, so each endpoint goes through `kindsOf`
 * before it answers.
 */
import { billKinds, billRight, type BillDirectory } from '../../src/shared/bill-kinds'
import { selfChecked } from '../calls/access'
import type { Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import { quotasOf } from '../company/quotas'
import { forbidden, Refusal } from '../calls/reply'
import { found, page } from '../calls/select'
import { sampleTemplates } from '../data/sms'

/** The kinds of bills with an SMS kind that the user may read */
function kindsOf({ session }: Call, ywdj: string): BillDirectory[] {
  // Several kinds may share one `ywdj`; reading one of them is enough.
  const kinds = (Object.keys(billKinds) as BillDirectory[])
    .filter((kind) => String(billKinds[kind].ywdj ?? '') === ywdj && session.can(billRight(billKinds[kind], 'read')))
  if (!kinds.length) throw forbidden()
  return kinds
}

export function template(mbdm: unknown) {
  const known = sampleTemplates.find((row) => row.mbdm === mbdm)
  if (!known) throw new Refusal('短信模板不存在！')
  return known
}

/** Notes messages; nothing leaves this machine. */
export function send({ company, session: { user, brand } }: Call, messages: Row[]) {
  // The whole batch is checked before the first message is noted. With 4 left, a batch of 5 is
  // refused and none is logged.
  if (quotasOf(company).sms.msgUsable < messages.length) throw new Refusal('短信余额不足！')
  for (const body of messages) company.log.push({ id: company.newId(), time: Date.now(), user, brand, endpoint: 'sms_send', body })
}

function isJson(text: string): boolean {
  try {
    JSON.parse(text)
    return true
  } catch {
    return false
  }
}

export default {
  sms_list: selfChecked((call) => {
    const { search, flag, ywdj } = call.body
    // Called only for its refusal; the kinds themselves aren't needed here.
    kindsOf(call, String(ywdj))
    const rows = sampleTemplates.filter((row) => row.flag === flag && row.ywdj === String(ywdj) && found(row, search, ['sypp', 'mbdm', 'mbmc', 'mbnr']))
    return page(rows.map(({ mbdm, mbmc, mbnr, sypp }) => ({ mbdm, mbmc, mbnr, sypp })), call.body)
  }),
  /** A template filled for a bill; for one that isn't saved yet the places stay empty. */
  sms_ylnr: selfChecked((call) => {
    const { mbdm, ywdj, orderid } = call.body
    const { mbnr } = template(mbdm)
    // The id is tried in each readable kind, and the first bill found is used.
    const bill = kindsOf(call, String(ywdj)).map((kind) => call.company.bills.find(kind, orderid)).find(Boolean)
    if (orderid && !bill) throw new Refusal('单据不存在或已被删除！')
    // A place that the header doesn't fill becomes an empty text, never "undefined".
    const ylcs = Object.fromEntries([...mbnr.matchAll(/\$\{(\w+)\}/g)].map(([, name]) => [name, String(bill?.header[name] ?? '')]))
    // "Order ${xtdh} is ready" with `xtdh` A1 gives "Order A1 is ready". The replacement is a
    // function, so a "$" within a value is kept as it is.
    return { ylcs, ylnr: mbnr.replace(/\$\{(\w+)\}/g, (_, name) => ylcs[name]) }
  }),
  sms_send: selfChecked((call) => {
    const { body } = call
    // The kind comes from the template, not from the request, so the right that is checked belongs
    // to the message being sent.
    kindsOf(call, template(body.dxmb).ywdj)
    if (!body.jsr || !body.lxdh) throw new Refusal('接收人和联系电话不能为空！')
    if (!isJson(body.mbcs)) throw new Refusal('短信参数有误！')
    send(call, [body])
  }),
} satisfies Module
