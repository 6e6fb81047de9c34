import { dayAfter, getNowDay } from '../../src/core/dates'
import { clean, formatNum, numberOf, rounded, sumOf } from '../../src/core/numbers'
import type { Bill, Row } from '../core/bill-store'
import type { Company } from '../core/company'
import { groupBy } from '../core/select'
import { Random } from './random'
import { tradersOf } from './traders'

/** Shares a fee among the lines by their amounts; the last one takes what is left. */
function spread(lines: Row[], field: 'yf' | 'zxf' | 'qtfy', fee: number) {
  const whole = sumOf(lines, ({ je }) => je)
  let left = fee
  for (const line of lines) {
    line[field] = line === lines.at(-1) ? left : rounded(fee * line.je / whole, 2)
    left = clean(left - line[field])
  }
}

/** Samples of new patterns, which nobody had ordered */
function receiveSamples({ bills, goods, newId, staff, stock, suppliers }: Company) {
  const clerk = staff[0]!
  const places = stock.filter(({ opening, pc }) => pc && opening >= 60)
  for (const [index, place] of places.slice(0, 9).entries()) {
    const { opening: _, rkrq: __, cbdj: dj, ...where } = place
    const item = goods.find(({ spbm }) => spbm === place.spbm)!
    const { gysbm, gysmc } = suppliers.find((supplier) => supplier.gysmc.startsWith(item.ppmc.slice(0, 2)))!
    const sl = item.bzgg * item.fzgg
    const je = rounded(sl * dj, 2)
    place.opening = clean(place.opening - sl)
    bills.add('entrybank', {
      kdrq: dayAfter(getNowDay(), -3 - index * 11), lczt: '生效', rkyj: '手工录入', gysbm, gysmc, zje: je, bz: '样品', jsr: clerk.xm, jsrId: clerk.employId, cjr: clerk.xm,
    }, { detail: [{ ...item, ...where, detailId: newId(), sl, dj, je, cgdj: dj, cgje: je }] })
  }
}

/** Who brought and unloaded the goods, and what that cost */
function charge(company: Company, { header, blocks: { detail = [] } }: Bill, random: Random) {
  const { suppliers } = company
  const carrier = random.pick(suppliers.filter(({ wlxz }) => wlxz === '运输'))
  const unloader = suppliers.find(({ wlxz }) => wlxz === '装卸')!
  const market = tradersOf(company).find(({ wldw }) => wldw.includes('装饰城'))!
  const weight = sumOf(detail, ({ dz, sl }) => numberOf(dz) * sl)
  const [zyf, zzxf, qtzfy] = [rounded(30 + weight * 0.09, 1), weight > 500 ? rounded(weight * 0.025, 1) : 0, weight > 2000 ? 50 : 0]
  Object.assign(header, {
    ysbm: carrier.gysbm, ysgs: carrier.gysmc, zyf,
    ...zzxf && { bybm: unloader.gysbm, bygs: unloader.gysmc, zzxf },
    ...qtzfy && { qtbm: market.wlbm, qtdw: market.wldw, qtzfy },
  })
  spread(detail, 'yf', zyf)
  spread(detail, 'zxf', zzxf)
  spread(detail, 'qtfy', qtzfy)
  for (const line of detail) {
    line.rkje = rounded(line.cgje + line.yf + line.zxf + line.qtfy, 4)
    line.rkdj = rounded(line.rkje / line.sl, 6)
  }
}

interface Fee { code: string, name: string, fee: number, storage: Row }

/** Pays a firm for the work of one day; half of it until everything was looked through. */
function pay({ accounts: [account], bills, newId, staff }: Company, fees: Fee[]) {
  const [{ code: gysbm, name: gysmc, storage: { kdrq } }] = fees as [Fee]
  const paidOn = dayAfter(kdrq, 5)
  if (paidOn > getNowDay()) return
  const share = dayAfter(kdrq, 20) > getNowDay() ? 0.5 : 1
  const writeoff = fees.map(({ fee, storage }, index): Row => ({
    rowno: index + 1, writeoffId: newId(), ydId: storage.storageId, ywdh: storage.xtdh, djlx: '入库单', kdrq, djje: fee, yfkje: 0, wfkje: fee,
    bcfkje: rounded(fee * share, 2), cxje: 0, sm: '',
  }))
  const fkje = sumOf(writeoff, ({ bcfkje }) => bcfkje)
  const { zhbm, zhmc } = account!
  const [{ xm: jsr, employId: jsrId }] = staff as [Company['staff'][0]]
  bills.add('payment', { kdrq: paidOn, lczt: '生效', gysbm, gysmc, fkje, jszh: `${zhmc}:${formatNum(fkje)};`, jsr, jsrId, cjr: jsr, zy: '入库费用' }, {
    writeoff, prepaid: [], settlement: [{ rowno: 1, settDetid: newId(), settId: newId(), zhbh: zhbm, zhmc, jsje: fkje, sxf: '' }],
  })
}

/** 入库费用: freight, unloading and the market's charge for what the company has received, most of it paid */
export function sampleStorageFees(company: Company) {
  const random = new Random(20031)
  receiveSamples(company)
  const received = company.bills.of('entrybank').toReversed()
  for (const bill of received) charge(company, bill, random)
  const fees = received.flatMap(({ header }): Fee[] => [
    { code: header.ysbm, name: header.ysgs, fee: header.zyf, storage: header },
    { code: header.bybm, name: header.bygs, fee: header.zzxf, storage: header },
    { code: header.qtbm, name: header.qtdw, fee: header.qtzfy, storage: header },
  ]).filter(({ fee }) => fee)
  for (const together of groupBy(fees, ({ code, storage }) => `${code}/${storage.kdrq}`)) pay(company, together)
}
