/*
 * Walks from the oldest day to today and adds a few leads or none for each, so the bills are
 * entered in order of time. The goods lines and track rows of a lead are built along with it and
 * share its customer, guide and dates; takeLatestTrack then works on the stored bill. All choices
 * come from one Random made from the seed, so a draw that is added or moved shifts those after it.
 */
import { formatDate } from '../../src/shared/dates'
import { daysAgo } from '../../src/shared/days'
import { toServer } from '../../src/shared/field-maps'
import maps from '../../src/shared/field-maps/yixiang'
import { countshoopinfo, type GoodsLine } from '../../src/shared/lines'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { fromAlliance, takeLatestTrack } from '../people/leads'
import { valuesOf } from '../company/parameters'
import { personName } from './partners'
import { phoneNumber } from './people'
import { pricedGoods } from './prices'
import { Random } from './random'

/** A time of a day, unless that is still to come */
export function timeOf(day: string, time: string) {
  // The minute taken off now keeps the result in the past. Both are compared as text, so day needs
  // the padded form that formatDate gives: at 10:00 today a wanted 15:30 becomes 09:59, while
  // yesterday's 15:30 stays.
  const [wanted, now] = [`${day} ${time}`, formatDate(Date.now() - 60_000)]
  return wanted < now ? wanted : now
}

const talks = [
  '第一次进店，看了客厅地砖，想要浅灰色系', '已带样砖回家比对，周末和家人商量', '发了报价单，觉得大板偏贵，推荐了替代款', '约好上门测量时间', '问了送货和铺贴，等开工再定',
]

/** 意向客户: the people who came in during the last weeks, some of them won or lost since */
export function sampleLeads(company: Company, { seed = 20002, days = 75 } = {}) {
  const { bills, districts, newId, staff, users } = company
  const goods = pricedGoods(company)
  const random = new Random(seed)
  const sellers = staff.filter(({ xs }) => xs)
  const sources = valuesOf(company, '客户来源').filter((name) => name !== fromAlliance)
  const stages = valuesOf(company, '装修进度')

  function wanted(): Row {
    const item = random.pick(goods)
    // The quantity is a whole number of packages: with bzgg 4 and fzgg 0.64, three of them make
    // 7.68. Without bzgg the factor 1 stands in, as a 0 would make the quantity 0.
    const line: GoodsLine = { ...item, ybzdj: item.bzdj, jk: 1, jhdj: item.bzdj, spdj: '优等品', xslb: '正常销售', goods_num: random.whole(1, 12) * (item.bzgg || 1) * item.fzgg }
    return { ...toServer(maps.orderdetail, countshoopinfo(line, 'sl')), mxid: newId() }
  }

  for (let ago = days; ago >= 0; ago--) {
    for (let count = random.whole(0, 2); count > 0; count--) {
      const [seller, guide, district] = [random.pick(sellers), random.pick(sellers), random.pick(districts)]
      const bbrq = daysAgo(ago)
      // A lead younger than five days is still open; for older ones 跟进中 stands twice among the
      // five choices.
      const gzzt = ago < 5 ? '跟进中' : random.pick(['跟进中', '跟进中', '已报价', '成交', '失败'])
      const ztgxrq = daysAgo(random.whole(0, ago))
      const [khmc, lxdh] = [personName(random), phoneNumber(random)]
      // A guide without an account leaves author undefined, and the track rows then have no
      // userId.
      const author = users.find(({ employee }) => employee === guide)
      const track = (day: string, next: string): Row => ({
        trackId: newId(), gzrq: timeOf(day, '15:30:00'), jsr: guide.xm, userId: author?.userId, lxr: khmc, lxfs: lxdh,
        qtlr: random.pick(talks), zxjd: random.pick(stages), xcgzrq: next,
      })
      // The newest track comes first. An earlier one is added only if the status changed after the
      // first day, and its next date is then the day of the newer one. daysAgo with a negative
      // number lies ahead, so the next contact may be overdue or still to come.
      const lead = bills.add('yixiang', {
        kdrq: bbrq, bbrq, lczt: gzzt === '成交' ? '生效' : '跟踪', gzzt, ztgxrq, ztgxr: guide.xm, gxrq: ztgxrq,
        khbm: `YX${String(newId()).padStart(5, '0')}`, khmc, lxr: khmc, lxdh,
        ssxq: district.xqmc, ssxqId: district.archiveId, shdz: `${district.xqdz}${district.xqmc}${random.whole(1, 28)}栋`,
        khly: random.pick(sources), xsqd: random.pick(['零售', '设计师', '家装公司']), khdj: '普通',
        bbbm: seller.rzbm, bbbmId: seller.rzbmId, bbywy: seller.xm, bbywyId: seller.employId, ywygh: seller.gh,
        bbdgy: guide.xm, bbdgyId: guide.employId, dgygh: guide.gh, jsr: guide.xm, zxgs: '', cjje: gzzt === '成交' ? random.whole(20, 300) * 100 : '',
        ygpl: '', bz: '', cjr: guide.xm, cjsj: `${bbrq} 10:00:00`,
      }, {
        detail: Array.from({ length: random.whole(0, 2) }, wanted),
        track: [track(ztgxrq, daysAgo(random.whole(-12, 2))), ...ztgxrq > bbrq ? [track(bbrq, ztgxrq)] : []],
      })
      takeLatestTrack(lead)
    }
  }
}
