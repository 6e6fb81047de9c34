/*
 * Adds reports of deals brought by active partners, spread over the last sixty days, and submits
 * one more for today. A random source with a fixed seed keeps the choices apart from other sample
 * data.
 */
import { dayAfter, getNowDay } from '../../src/shared/dates'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { Random } from './random'
import { tradersOf } from './traders'
import { submit } from './submit'

/**
 * The first kind stands twice, so it is drawn half of the time.
 */
const kinds = ['事前报备', '事前报备', '事中报备', '事后报备']

/** 业务报备单: deals that partners have brought during the last weeks */
export function sampleReports(company: Company) {
  const { bills, customers, staff } = company
  const random = new Random(60006)
  const sellers = staff.filter(({ xs }) => xs)
  const partners = tradersOf(company).filter(({ qy }) => qy)

  function report(ago: number, lczt: string) {
    const kdrq = dayAfter(getNowDay(), -ago)
    // The draws happen from left to right, so changing their order changes the data.
    const [bblx, partner, reporter] = [random.pick(kinds), random.pick(partners), random.pick(sellers)]
    const isEarly = bblx === '事前报备'
    return bills.add('report', {
      ...customerOf(random.pick(customers)), kdrq, lczt, zbdh: '', bblx, hbbm: partner.wlbm, hbmc: partner.wldw,
      yjgm: isEarly ? dayAfter(kdrq, 20) : '', yxjz: isEarly ? dayAfter(kdrq, 60) : '', bbr: reporter.xm, bz: random.chance(0.3) ? '客户已看过样板间' : '', cjr: reporter.xm,
    })
  }

  // Steps of two to six days give between ten and thirty reports. Those of the last five days are
  // still drafts.
  for (let ago = 60; ago > 0; ago -= random.whole(2, 6)) report(ago, ago > 5 ? '生效' : '制订')
  submit(company, report(0, '制订'), '伙伴带客户到店，请确认', true)
}
