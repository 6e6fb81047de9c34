import { dayAfter } from '../../src/shared/dates'
import { linesOf, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { keyOf } from '../goods/places'
import { purchaseLine } from '../goods/purchasing'
import { Random } from './random'
import { groupsBy } from '../calls/select'

/** 送货日期: what was agreed with each customer, which deliveries tell as well. Some of what is still open should have left long ago. */
function agreeOnDays({ bills }: Company) {
  const random = new Random(20017)
  const days = new Map<number, string>()
  for (const { header, blocks } of [...bills.of('dinhuo'), ...bills.of('costdinhuo')]) {
    const shrq = dayAfter(header.kdrq, random.whole(3, header.ckzt === '未出库' ? 25 : 8))
    for (const line of blocks.detail ?? []) days.set(line.mxid, line.shrq = shrq)
  }
  for (const line of bills.of('delivery').flatMap(linesOf)) line.shrq = days.get(line.dhmxid)
}

/** What is on its way was bought for the orders that wait for it: a line for each of theirs. */
function linkPurchases(company: Company) {
  const { bills } = company
  const bought = purchaseLine(company)
  const waiting = bills.effective('dinhuo').filter(({ header }) => header.ckzt === '未出库')
    .flatMap(({ header, blocks }) => (blocks.detail ?? []).map((line): Row => ({ ...line, dhdh: header.xtdh })))
  const orders = groupsBy(waiting, keyOf)
  const received = new Set(bills.of('entrybank').map(({ header }) => header.gldh))
  for (const { blocks } of bills.of('purchase').filter(({ header }) => !received.has(header.xtdh)))
    blocks.detail = blocks.detail.flatMap((line) => orders.get(keyOf(line))
      ?.map(({ sl, mxid, dhdh, shrq }) => bought({ ...line, sl, dhid: mxid, dhdh, dhrq: line.dhrq ?? shrq })) ?? line)
}

/** What has been agreed and done for the orders of customers, beside their deliveries */
export function sampleOrderProgress(company: Company) {
  agreeOnDays(company)
  linkPurchases(company)
}
