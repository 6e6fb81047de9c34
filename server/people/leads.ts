import { formatDate, getNowDay } from '../../src/shared/dates'
import type { Body } from '../calls/call'
import type { Bill } from '../company/bill-store'
import type { Company } from '../company/company'
import { isSetWithin, isTrue, matches, nextNumber, pick, within } from '../calls/select'

/** 客户来源 of those whom another member of the alliance has shared */
export const fromAlliance = '联盟共享'

export const nextLeadCode = ({ bills }: Pick<Company, 'bills'>) => nextNumber(bills.of('yixiang').map(({ header }) => header.khbm), 'YX')

/** What a lead's latest track says of it: how far the home is, when somebody was there last, and when to go on */
export function takeLatestTrack({ header, blocks }: Bill) {
  const [latest] = (blocks.track ?? []).toSorted((one, other) => other.gzrq.localeCompare(one.gzrq))
  Object.assign(header, { zxjd: latest?.zxjd ?? '', hfts: formatDate(latest?.gzrq.slice(0, 10) ?? '', 3), xcgzrq: latest?.xcgzrq ?? '' })
}

const texts = ['lczt', 'gzzt', 'bbbm', 'bbywy', 'bbdgy', 'jsr', 'zxgs', 'khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj', 'bz']

/** Whether a lead is among those that a list asks for. The figures of the home tab ask in the same way. */
export const isAskedFor = ({ header, blocks }: Bill, body: Body, typed: readonly string[] = []): boolean =>
  matches(header, pick(body, texts), typed) && !(isTrue(body.glsb) && header.gzzt === '失败')
  && isSetWithin(header.bbrq, body.bbrqForm, body.bbrqTo) && isSetWithin(header.xcgzrq, body.xcgzrqFrom, body.xcgzrqTo) && isSetWithin(header.ztgxrq, body.ztgxrqForm, body.ztgxrqTo)
  && ((!body.gzrqFrom && !body.gzrqTo) || (blocks.track ?? []).some(({ gzrq }) => within(gzrq.slice(0, 10), body.gzrqFrom, body.gzrqTo)))

/** Whether a lead is to be followed up today; one that has waited since yesterday still is. */
export const isDue = (lead: Bill) => isAskedFor(lead, { lczt: '跟踪', xcgzrqTo: getNowDay(), glsb: true })
