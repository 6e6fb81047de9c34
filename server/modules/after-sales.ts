/*
 * Handles after-sales service bills, the dated service records inside them and the list of
 * services still due. The bill module and the dated-records helper do the common work from the
 * settings given here. The due list reads the next service date from the bill's header, not from
 * the single records.
 */
import { billKinds, billRight, saveRight } from '../../src/shared/bill-kinds'
import { getNowDay } from '../../src/shared/dates'
import type { ServiceRecord } from '../../src/shared/endpoints/after-sales'
import { takeLatestService } from '../people/after-sales'
import type { Body, Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import type { Row } from '../company/bill-store'
import { datedRecords } from '../kinds/dated-records'
import { daysSince } from '../../src/shared/days'
import { checkBillFiles, declareFiles } from '../calls/file-kinds'
import { Refusal } from '../calls/reply'
import { found, isSetWithin, matches, page, pick, within } from '../calls/select'
import { importTrades } from '../goods/trades'
import { domain } from '../company/file-store'

const kind = billKinds.aftersaleservice
/**
 * Importing trades asks for this read right; changing service records asks for the save right
 * below.
 */
const mayRead = billRight(kind, 'read')
const mayWrite = saveRight(kind)

/**
 * `check` refuses every bill state but 制订, so the records are fixed once their bill has moved on.
 */
const records = datedRecords<ServiceRecord>({
  kind: 'aftersaleservice', name: '服务记录', block: 'upmsAftersaleserviceDetail', id: 'detailId', fields: ['lxr', 'lxfs', 'fwnr', 'fwjd', 'xcfwrq'],
  required: 'fwnr 服务内容, fwjd 服务进度, xcfwrq 下次服务',
  begun: ({ realname }) => ({ fwrq: getNowDay(), fwzy: realname }), noted: ({ realname }) => ({ jsr: realname }), takeLatest: takeLatestService,
  check({ header: { lczt } }) { if (lczt !== '制订') throw new Refusal(`${lczt}状态的服务单不能修改服务记录！`) },
})

// Photos lie under their record, all other files under the bill.
declareFiles(kind.billType!, (call, id, changes) =>
  checkBillFiles(call, call.company.bills.find('aftersaleservice', id) ?? records.holderOf(call.company, id), changes))

const search = ['xtdh', 'zbdh', 'khbm', 'khmc', 'lxr', 'lxdh', 'shdz', 'fwzy', 'bz']
const texts = [
  'lczt', 'fwjd', 'fwzy', 'khbm', 'khmc', 'lxr', 'lxdh', 'shdz', 'ssxq', 'xsqd', 'xsbm', 'khdj', 'ywy', 'dgy',
  'jsr', 'jsrbm', 'sjs', 'sjsbm', 'xmjl', 'xmjlbm', 'zdsjs', 'azsf', 'azsfbm', 'bz',
]

/**
 * Serves both the bill list, as its `filter`, and the due list: a condition added here narrows
 * both.
 */
const isAskedFor = (row: Row, body: Body): boolean => matches(row, pick(body, texts))
  && isSetWithin(row.jdgx, body.fwstartdate, body.fwenddate) && isSetWithin(row.xcfwrq, body.xcfwstartdate, body.xcfwenddate)

/** The services that are due: once a bill is effective, nobody has to go again. */
function due({ body, company, session }: Call) {
  // Bills without a next service date are dropped here, so `daysSince` below is given a date that
  // is set.
  const bills = company.bills.of('aftersaleservice').filter((bill) => session.owns(bill) && bill.header.lczt !== '生效' && bill.header.xcfwrq)
  // Header fields are laid out flat because the filters look fields up by name. The bill's id is
  // spread last and wins over an id in the header. `cqts` is worked out on each call, not read
  // from the bill.
  return page(bills.map(({ id, header }) => ({ ...header, id, cqts: daysSince(header.xcfwrq) }))
    .filter((row) => within(row.kdrq, body.kdstartdate, body.kdenddate) && isAskedFor(row, body) && found(row, body.search, search)), body)
}

export default {
  ...billModule('aftersaleservice', {
    search, owned: ['fwjd', 'jdgx', 'xcfwrq'], filter: isAskedFor,
    facts: () => ({ id }) => ({ serviceId: id }),
    saveReply: ({ id }) => ({ aftersaleserviceId: id, id }),
    // A bill without a detail block passes an empty list on, so looking for photos needs no case
    // of its own.
    loaded: ({ id, blocks }, { company }) => ({
      upmsAftersaleserviceSheet: { id }, imgurl: domain, image: records.photosOf(company, blocks.upmsAftersaleserviceDetail ?? []),
    }),
  }),
  aftersaleservice_savedetail: { right: mayWrite, run: records.save },
  aftersaleservice_savedetailfj: { right: mayWrite, run: records.save },
  aftersaleservice_deldetail: { right: mayWrite, run: records.remove },
  aftersaleservice_importtrade: importTrades(mayRead, 'upmsAftersaleserviceTransaction'),
  aftersaleservice_servicewarn: { right: 'upms:serviceWarn:read', run: due },
} satisfies Module
