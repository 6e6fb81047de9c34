/*
 * Gives every user who is neither a distributor nor marked kq the same kind of day. Each gets a
 * block of four customers, one for a service bill and three for visits, and one lead in the
 * tracking state. After a record is written, the matching takeLatest function is called on the
 * bill, so the detail has to be in place first.
 */
import { getNowDay } from '../../src/shared/dates'
import { takeLatestService } from '../people/after-sales'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { takeLatestTrack } from '../people/leads'
import { takeLatestVisit } from '../people/visits'
import { timeOf } from './leads'

const visits = ['回访使用情况，客户对铺贴效果满意', '提醒尾款，客户答应月底前付清', '约好周末到店看新到的木地板']

/** What those who sell have done today: called on three customers each, seen to a complaint, and talked with a lead */
export function sampleFieldWork({ bills, customers, newId, users }: Company) {
  const day = getNowDay()
  // Collected once before the loop, so that each user's index points to a lead of their own.
  const leads = bills.of('yixiang').filter(({ header }) => header.lczt === '跟踪')
  for (const [index, { userId, realname: jsr }] of users.filter(({ distributor, kq }) => !distributor && !kq).entries()) {
    const author = { cjr: jsr, cjr_id: userId }
    // Contact fields come from the customer or the lead, whose phone lxdh is stored as lxfs. The
    // fields given by the caller are spread last and win.
    const record = ({ lxr, lxdh: lxfs }: Row, fields: Row): Row => ({ userId, jsr, rowno: 1, lxr, lxfs, ...fields })
    // The second user gets customers 4 to 7, so nobody is called on twice. The three that remain
    // after the first match the three texts in visits.
    const [served, ...visited] = customers.slice(index * 4, index * 4 + 4).map((customer) => customerOf(customer))
    for (const [number, customer] of visited.entries())
      takeLatestVisit(bills.add('interview', { ...customer, ...author }, { upmsInterviewDetail: [record(customer, { detailId: newId(), hfrq: day, hfnr: visits[number], hfjd: '已回访', cxhfrq: '' })] }))
    takeLatestService(bills.add('aftersaleservice', { ...served, ...author, fwzy: jsr }, {
      upmsAftersaleserviceDetail: [record(served, { detailId: newId(), fwrq: day, fwzy: jsr, fwnr: '更换破损地砖两片', fwjd: '已处理', xcfwrq: '' })],
    }))
    // There must be at least as many tracked leads as users in this loop, since the header is read
    // without a check.
    const lead = leads[index]
    const { zxjd, xcgzrq } = lead.header
    // The newest entry goes in front of the older ones. It repeats the stage and next date the
    // lead already has.
    lead.blocks.track = [record(lead.header, { trackId: newId(), gzrq: timeOf(day, '09:30:00'), qtlr: '介绍了样板间，客户想先看报价', zxjd, xcgzrq }), ...lead.blocks.track ?? []]
    takeLatestTrack(lead)
  }
}
