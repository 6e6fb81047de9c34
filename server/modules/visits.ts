/*
 * Keeps the bills of visits to customers together with the dated records of each visit. The
 * general bill module does the listing and saving, with isAskedFor as its filter, while `records`
 * adds and removes the single entries in the bill's detail block. Two more calls fetch what a
 * visitor wants to know beforehand: earlier trades and the services done at the address. These
 * need only the right to read, but changing records needs the right to save.
 */
import { billKinds, billRight, saveRight } from '../../src/shared/bill-kinds'
import { getNowDay } from '../../src/shared/dates'
import type { ServiceRecord } from '../../src/shared/endpoints/after-sales'
import type { VisitRecord } from '../../src/shared/endpoints/visits'
import { filesOf } from '../company/attachments'
import type { Body, Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import type { Row } from '../company/bill-store'
import { datedRecords } from '../kinds/dated-records'
import { Refusal } from '../calls/reply'
import { isSetWithin, matches, pick } from '../calls/select'
import { importTrades } from '../goods/trades'
import { takeLatestVisit } from '../people/visits'
import { domain } from '../company/file-store'

const mayRead = billRight(billKinds.interview, 'read')
const mayWrite = saveRight(billKinds.interview)

const records = datedRecords<VisitRecord>({
  kind: 'interview', name: '回访记录', block: 'upmsInterviewDetail', id: 'detailId', fields: ['lxr', 'lxfs', 'hfnr', 'hfjd', 'cxhfrq'],
  required: 'hfnr 回访内容, hfjd 回访进度, cxhfrq 下次回访', takeLatest: takeLatestVisit,
  // The name of the employee goes before the name of the account, which stands in when the user
  // has no employee record.
  begun: () => ({ hfrq: getNowDay() }), noted: ({ employee, realname }) => ({ jsr: employee?.xm ?? realname, gxrq: getNowDay() }),
  // Records can be changed only while the bill is in the state 制订; any other state is named in the
  // refusal.
  check({ header: { lczt } }) { if (lczt !== '制订') throw new Refusal(`${lczt}状态的回访单不能修改回访记录！`) },
})

const texts = ['lczt', 'hfjd', 'khbm', 'khmc', 'lxr', 'lxdh', 'shdz', 'ssxq', 'xsqd', 'xsbm', 'khdj', 'ywy', 'dgy']
/** The days that a list can be narrowed by, and how their ranges begin */
const days = { hfsj: 'hf', cxhfrq: 'cxhf', jdgx: 'jdgx' }

function isAskedFor(row: Row, body: Body): boolean {
  // The names of the limits are put together from the prefix: hfsj is compared with hfstartdate
  // and hfenddate, cxhfrq with cxhfstartdate and cxhfenddate. A new entry in `days` needs no other
  // code here.
  const isInRange = ([field, name]: [string, string]) => isSetWithin(row[field], body[`${name}startdate`], body[`${name}enddate`])
  // An empty or missing rating means that all ratings are wanted.
  const { ztpj = '' } = body
  // No rating is -1, which isn't 1.
  return matches(row, pick(body, texts)) && (ztpj === '' || row.ztpj === String(ztpj)) && Object.entries(days).every(isInRange)
}

/** What was done for a customer at an address, with the photos of it */
function services({ body: { khbm, shdz }, company }: Call) {
  // Customer and address must both match exactly, so services at another address of the same
  // customer are left out. The rows of all these bills are joined before sorting, which puts the
  // latest fwrq first.
  const done = company.bills.of('aftersaleservice').filter(({ header }) => header.khbm === khbm && header.shdz === shdz)
    .flatMap(({ blocks }) => blocks.upmsAftersaleserviceDetail as ServiceRecord[] ?? []).toSorted((one, other) => other.fwrq.localeCompare(one.fwrq))
  // Photos hang on the single service rows, not on the bill, so they are looked up by the ids of
  // the rows found above.
  const photos = filesOf(company, billKinds.aftersaleservice.billType!, done.map(({ detailId }) => detailId))
  return { upmsAftersaleserviceDetail: done, image: photos, imgurl: domain }
}

export default {
  ...billModule('interview', {
    search: ['xtdh', 'khbm', 'khmc', 'lxr', 'lxdh', 'bz'], owned: ['hfjd', 'hfsj', 'cxhfrq', 'jdgx'],
    // The rating becomes text because isAskedFor compares it strictly with text: 5 turns into "5",
    // and a missing rating into an empty string.
    facts: () => ({ header }) => ({ ztpj: String(header.ztpj ?? '') }), filter: isAskedFor,
  }),
  interview_savedetail: { right: mayWrite, run: records.save },
  interview_deldetail: { right: mayWrite, run: records.remove },
  interview_importtrade: importTrades(mayRead, 'upmsInterviewTransaction'),
  interview_importserve: { right: mayRead, run: services },
} satisfies Module
