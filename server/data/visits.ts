/*
 * Adds fifteen interview bills, two days apart and oldest first, for customers taken from the
 * effective deliveries. The deliveries and the helpers on the addresses must be there already,
 * since both are copied into the bills.
 */
import { dayAfter, getNowDay } from '../../src/shared/dates'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { pick } from '../calls/select'
import { takeLatestVisit } from '../people/visits'
import { Random } from './random'

const calls = ['电话没有接通，改天再打', '客户还在铺贴，约好完工后再问', '已经入住，正在使用，暂时没有问题']
const results = ['铺贴效果满意，愿意介绍邻居过来', '对颜色很满意，问了地板保养的方法', '反映送货晚了一天，其他都好', '希望师傅离开前把现场打扫干净']

/** 回访单 of the last weeks, for people to whom goods were delivered: the earlier ones are done and rated, and some are still to be called again */
export function sampleVisits(company: Company) {
  const { bills, customers, newId, users } = company
  const random = new Random(22106)
  // A customer with several deliveries counts once, at the first of them; reversing starts with
  // whoever came up last.
  const called = [...new Set(bills.effective('delivery').map(({ header }) => header.khbm))].toReversed()
  const callers = users.filter(({ employee, kq }) => employee && !kq)

  for (let index = 15; index >= 1; index--) {
    // Starts again from the front when fewer than fifteen customers had deliveries.
    const customer = customers.find(({ khbm }) => khbm === called[index % called.length])!
    const party: Row = { ...customerOf(customer), ...pick(customer.addresses[0], ['jsr', 'jsrbm', 'sjs', 'sjsbm', 'xmjl', 'xmjlbm']) }
    const { userId, realname } = random.pick(callers)
    const kdrq = dayAfter(getNowDay(), -index * 2)
    // Visits 15 to 6 are over, 30 to 12 days ago; the last five stay open.
    const isOver = index > 5
    const record = (hfrq: string, hfnr: string, hfjd: string, cxhfrq: string): Row =>
      ({ detailId: newId(), userId, hfrq, gxrq: hfrq, hfnr, hfjd, cxhfrq, jsr: realname, lxr: party.lxr, lxfs: party.lxdh })
    const first = record(kdrq, random.pick(calls), index % 2 ? '未回访' : '回访中', dayAfter(kdrq, 2))
    // Visit 15 has 15 % 4 = 3 and so rates 0, which also sets tjgpy to 1. The ratings drawn from
    // ztpj upwards can't fall below it.
    const ztpj = [2, 1, 2, 0][index % 4]
    const ratings = { ztpj, azjn: random.whole(ztpj, 2), fwtd: random.whole(ztpj, 2), sfqk: 0, dsws: random.whole(0, 1), cpys: 1, cgzf: 0, tjgpy: ztpj ? 0 : 1, qtpj: '' }
    takeLatestVisit(bills.add('interview', {
      ...party, kdrq, lczt: isOver ? '生效' : '制订', ztpj: -1, azjn: -1, fwtd: -1, ...isOver && ratings,
      bz: index % 5 ? '' : '客户晚上七点以后方便接电话', cjr: realname, cjr_id: userId,
    }, { upmsInterviewDetail: isOver ? [record(dayAfter(kdrq, 2), random.pick(results), '已回访', dayAfter(kdrq, 90)), first] : [first] }))
  }
}
