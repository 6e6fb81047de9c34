import { formatDate, getNowDay } from '../../src/core/dates'
import type { Company } from '../core/company'
import { valuesOf } from '../core/parameters'
import { personName } from './partners'
import { phoneNumber } from './people'
import { Random } from './random'

const dayFrom = (days: number) => formatDate(Date.now() + days * 86_400_000, 3) as string

/** 意向客户: the people who came in during the last weeks, some of them won or lost since */
export function sampleLeads({ bills, districts, newId, parameters, staff }: Company) {
  const random = new Random(20002)
  const sellers = staff.filter(({ xs }) => xs)
  for (let ago = 75; ago >= 0; ago--) {
    for (let count = random.whole(0, 2); count > 0; count--) {
      const [seller, guide, district] = [random.pick(sellers), random.pick(sellers), random.pick(districts)]
      const bbrq = dayFrom(-ago)
      const gzzt = ago < 5 ? '跟进中' : random.pick(['跟进中', '跟进中', '已报价', '成交', '失败'])
      const isOver = gzzt === '成交' || gzzt === '失败'
      const ztgxrq = dayFrom(-random.whole(0, ago))
      const khmc = personName(random)
      bills.add('yixiang', {
        kdrq: bbrq, bbrq, lczt: gzzt === '成交' ? '生效' : '跟踪', gzzt, ztgxrq, gxrq: ztgxrq, hfts: ztgxrq,
        // The next visit is planned for as long as there is something to win.
        xcgzrq: isOver ? '' : dayFrom(random.whole(-2, 12)),
        khbm: `YX${String(newId()).padStart(5, '0')}`, khmc, lxr: khmc, lxdh: phoneNumber(random),
        ssxq: district.xqmc, ssxqId: district.archiveId, shdz: `${district.xqdz}${district.xqmc}${random.whole(1, 28)}栋`,
        khly: random.pick(valuesOf({ parameters }, '客户来源')), zxjd: random.pick(valuesOf({ parameters }, '装修进度')), xsqd: random.pick(['零售', '设计师', '家装公司']), khdj: '普通',
        bbbm: seller.rzbm, bbbmId: seller.rzbmId, bbywy: seller.xm, bbywyId: seller.employId, ywygh: seller.gh,
        bbdgy: guide.xm, bbdgyId: guide.employId, dgygh: guide.gh, jsr: guide.xm, zxgs: '', cjje: gzzt === '成交' ? random.whole(20, 300) * 100 : '',
        ygpl: '', bz: '', cjr: guide.xm, cjsj: `${bbrq} 10:00:00`,
      })
    }
  }
}

/** Whether a lead is to be followed up today; one that has waited since yesterday still is. */
export const isDue = ({ lczt, gzzt, xcgzrq }: Record<string, unknown>) =>
  lczt === '跟踪' && gzzt !== '失败' && Boolean(xcgzrq) && String(xcgzrq) <= getNowDay()
