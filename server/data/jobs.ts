/*
 * Builds installation bills from past deliveries and, for some of those, a repair bill that
 * follows. The position of a delivery in the list decides whether the work is done, who does it
 * and whether something broke. Both kinds take their price from the same service categories
 * through priceOf, by class of service and kind of goods. A repair copies customer, fitter and
 * line from its installation, so that bill must exist first.
 */
import { serviceClasses } from '../../src/shared/config/options'
import type { ServiceCategory } from '../../src/shared/endpoints/services'
import maps from '../../src/shared/field-maps/delivery'
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { coveredBy } from '../../src/shared/lines'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { installedOf } from '../goods/installations'
import { perCompany } from '../company/per-company'
import { facts } from '../goods/purchasing'
import { deliveries } from '../../src/shared/sales'
import { pick } from '../calls/select'
import { tradersOf } from './traders'
import { handledBy } from '../company/people'

/** What a unit of the work costs */
const prices: [mc: string, dj: number][][] = [
  [['瓷砖铺贴', 45], ['大板铺贴', 68], ['木地板安装', 15], ['踢脚线安装', 6], ['室内门安装', 120], ['洁具安装', 80]],
  [['换砖', 60], ['补缝', 12], ['木地板维修', 35], ['门扇调整', 50], ['洁具维修', 70]],
]

/** 售后类别 of the sample company */
export const serviceCategoriesOf = perCompany(({ newId }): ServiceCategory[] => serviceClasses.flatMap((lx, index) => prices[index].map(([mc, dj]) => ({ lx, mc, dj })))
  .map((category, index) => ({ id: newId(), bh: `SL${String(index + 1).padStart(3, '0')}`, bz: category.dj > 100 ? '含五金安装' : '', ...category })))

/**
 * Names of the header fields that pass from a delivery to its installation and on to the repair.
 */
const customer = ['khId', 'ssxqId', ...maps.client.map(([key]) => key)]

/** 安装单 and 维修单 of the last weeks: the latest are still to be done, and some of what was installed has broken since */
export function sampleJobs(company: Company) {
  const { bills, goods, newId, staff } = company
  const today = getNowDay()
  // Own fitters who are still active and outside firms with 安装 in their name, brought to one shape
  // so that the loop can take them in turn.
  const fitters = [
    ...staff.filter(({ drzw, qy }) => drzw === '安装师傅' && qy).map(({ xm, gh, gzdh }) => ({ name: xm, code: gh, phone: gzdh })),
    ...tradersOf(company).filter(({ wldw }) => wldw.includes('安装')).map(({ wldw, wlbm, lxdh }) => ({ name: wldw, code: wlbm, phone: lxdh })),
  ]
  const clerk = staff.find(({ drzw }) => drzw === '客服')!
  const categories = serviceCategoriesOf(company)
  function priceOf({ spbm }: Row, lx: string) {
    const { splb } = goods.find((item) => item.spbm === spbm)!
    // 地板 has to be tried before the pattern, which would match its 板 and price flooring as tiles.
    // 大板 does go to 砖, and what matches nothing counts as 洁具.
    const word = ['门', '地板'].find((one) => splb.includes(one)) ?? (/砖|板/.test(splb) ? '砖' : '洁具')
    // The first category of the class whose name holds the word wins: 砖 gives 瓷砖铺贴 at 45 for an
    // installation and 换砖 at 60 for a repair.
    const { mc, dj } = categories.find((one) => one.lx === lx && one.mc.includes(word))!
    return { mc, dj: Number(dj) }
  }

  const installed = installedOf(company)
  // Spread first into both kinds of bill, so a remark given later replaces the empty bz.
  const party = ({ header }: Bill) => ({ ...pick(header, customer), ...handledBy(clerk), bz: '' })
  const visitor = { hfzy: clerk.xm, hfzygh: clerk.gh }

  // Every third of the first 48 deliveries before today, so 16 at most.
  const recent = bills.effective(...deliveries).filter(({ header }) => header.kdrq < today).slice(0, 48).filter((_, index) => index % 3 === 0)
  for (const [index, delivery] of recent.entries()) {
    const { name: azsf, phone: azsfdh, code: azsfgh } = fitters[index % fitters.length]
    // The first four, 0 to 3, stay drafts without times of arrival or completion, and with -1 for
    // each rating.
    const isDone = index > 3
    // The earlier of the two days: the one after the delivery, but never later than today. Days as
    // text sort by time.
    const kdrq = [dayAfter(delivery.header.kdrq, 1), today].toSorted()[0]
    // Lines with nothing left to install are dropped before the first two are taken.
    const detail = linesOf(delivery).filter((line) => installed(line).azwglsl).slice(0, 2).map((line, row): Row => {
      const { mc: azlb, dj: azfdj } = priceOf(line, serviceClasses[0])
      // Read before the bill is added, so it is what was open up to then, and the new bill
      // installs all of it.
      const quantity = installed(line).azwglsl
      // Tiles are sold by the piece and laid by the square metre.
      const jfsl = coveredBy(line, quantity) || rounded(quantity, 2)
      // The fee goes by jfsl, not by the number of pieces: 12.8 square metres at 45 make 576. ckid
      // and dhid keep the ids of the delivery line and the order line.
      return {
        ...pick(line, facts), goodsId: line.goodsId, sywz: line.sywz ?? '', rowno: row + 1, detailId: newId(), bcazsl: quantity, jfsl, azlb, azfdj,
        azfje: rounded(azfdj * jfsl, 4), cksl: line.sl, yazsl: 0, ckdj: line.jhdj, azyj: rounded(numberOf(line.jhdj) * quantity, 2),
        ckdh: delivery.header.xtdh, ckrq: delivery.header.kdrq, ckid: line.mxid, dhdh: line.dhdh ?? '', dhid: line.dhmxid ?? '', sm: '',
      }
    })
    const installation = bills.add('installation', {
      ...party(delivery), kdrq, lczt: isDone ? '生效' : '制订', zbdh: '', azyj: '出库单号', azsf, azsfdh, azsfgh, dhaz: 0,
      yysj: dayAfter(kdrq, 1), ddsj: isDone ? dayAfter(kdrq, 1) : '', wgsj: isDone ? dayAfter(kdrq, 2) : '',
      ...visitor, hfsj: isDone ? dayAfter(kdrq, 5) : '', ztpj: isDone ? 2 : -1, azjn: isDone ? index % 3 : -1, fwtd: isDone ? 2 : -1,
      azfze: rounded(sumOf(detail, ({ azfje }) => azfje), 2), bz: index % 4 ? '' : '业主白天在家，上门前先电话联系',
    }, { detail })
    // Only finished work with an odd index breaks, so the first repair belongs to index 5.
    if (isDone && index % 2) repair(installation, index)
  }

  function repair(installation: Bill, index: number) {
    const { header, blocks } = installation
    // Only the first line of the installation is repaired.
    const [line] = blocks.detail
    const { mc: wxlb, dj: wxfdj } = priceOf(line, serviceClasses[1])
    // A week after the installation, or today if that is still to come.
    const kdrq = [dayAfter(header.kdrq, 7), today].toSorted()[0]
    // The repairs of 5 and 7 stay open whatever their date; from 9 on, one is done if its day has
    // passed.
    const isDone = index > 7 && kdrq < today
    const { azsf: wxsf, azsfdh: sfdh, azsfgh: sfgh } = header
    // The same fitter comes again, so he appears both as the earlier one and as the one for the
    // repair. With a single line of 2 pieces, the total equals the fee of that line: 2 at 60 make
    // 120. azid and yxtdh lead back to the installation.
    bills.add('maintenance', {
      ...party(installation), kdrq, lczt: isDone ? '生效' : '制订', zbdh: '', wxyj: '安装单号', gldh: header.xtdh, yfwrq: header.kdrq, yfwsf: wxsf, ysfdh: sfdh,
      wxsf, sfdh, sfgh, yysj: dayAfter(kdrq, 1), ddsj: '', wgsj: isDone ? dayAfter(kdrq, 1) : '', ...visitor, hfsj: '', ztpj: -1, azjn: -1, fwtd: -1,
      ghpj: false, wxfze: wxfdj * 2, bz: '有两片空鼓，需要更换',
    }, {
      detail: [{
        ...pick(line, [...facts, 'goodsId', 'sywz', 'cksl']), rowno: 1, detailId: newId(), wxsl: 2, jfsl: 2, wxlb, wxfdj, wxfje: wxfdj * 2, yazsl: line.bcazsl,
        azid: line.detailId, ydjlx: '安装单', yxtdh: header.xtdh, ykdrq: header.kdrq, sm: '',
      }],
      parts: [],
    })
  }
}
