/*
 * Turns two fixed lists into reimburse and cost bills. Entries name people by their position in
 * the staff, so reordering the staff gives the claims to others. The reimburse bills must be in
 * the store before pay is called for them, and the requests follow independently.
 */
import { dayAfter } from '../../src/shared/dates'
import { sumOf } from '../../src/shared/numbers'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { pick } from '../calls/select'
import { ago, pay } from './expenses'
import { submit } from './submit'

/** How many days ago, who (by the place in the staff), the category, the fees and what for */
const claims: [days: number, person: number, fylb: string, fees: Row, sm: string][] = [
  [75, 11, '差旅费', { clf: 860, zdf: 320 }, '南京工地测量两天'], [58, 12, '招待费', { zdf: 680 }, '设计师午餐'], [44, 19, '差旅费', { clf: 1240, dhf: 50 }, '佛山看厂'],
  [37, 2, '招待费', { zdf: 450 }, '家装公司洽谈'], [23, 13, '差旅费', { clf: 210 }, '量房打车'], [16, 20, '办公费', { qtfy: 186 }, '样品快递'],
  [9, 14, '差旅费', { clf: 540, dhf: 30 }, '常熟工地'], [4, 11, '招待费', { zdf: 380 }, '物业经理'], [2, 1, '差旅费', { clf: 96 }, '送样品打车'], [1, 15, '办公费', { qtfy: 240 }, '门店零星采购'],
]

const requests: [days: number, person: number, sqlb: string, sqje: number, ytsm: string][] = [
  [52, 2, '广告宣传费', 6000, '十一小区团购会'], [40, 19, '差旅费', 3000, '佛山采购'], [25, 11, '招待费', 1500, '工程客户考察'], [11, 4, '装修费', 12_000, '样板间翻新'],
  [5, 13, '差旅费', 800, '外地工地交底'], [1, 9, '广告宣传费', 2400, '元旦活动'], [0, 6, '办公费', 680, '换打印机'],
]

/**
 * Whatever is older than three days is effective: 4 days ago gives 生效, 2 days ago 制订.
 */
const stateOf = (days: number) => days > 3 ? '生效' : '制订'

/** 报销单 and 费用申请单: what the staff have laid out or want to spend. It is paid a week later. */
export function sampleClaims(company: Company) {
  const { bills, newId, staff } = company

  const reimbursements = claims.map(([days, index, fylb, fees, sm]) => {
    const { xm, rzbm, rzbmId, ...person } = staff[index]
    // The total is the sum of whatever fees the entry has: 860 and 320 give 1180.
    const jexj = sumOf(Object.values(fees), (fee) => fee)
    // The detail row starts with blank fees, which those of the claim then overwrite, so each fee
    // column exists even when unused. The money was spent two days before the claim.
    return bills.add('reimburse', {
      kdrq: ago(days), bxrq: ago(days), lczt: stateOf(days), zbdh: '', ...pick(person, ['gh', 'rzjg', 'drzw']), xm, rzbm, bxbm: rzbm, bxbmId: rzbmId, fylb, bxzje: jexj,
      bz: sm, jsr: xm, cjr: xm,
    }, { detail: [{ mxid: newId(), rowno: 1, fsrq: ago(days + 2), zdf: '', clf: '', dhf: '', qtfy: '', ...fees, jexj, sm }] })
  })
  // The last claim is one day old and so still a draft when it is submitted.
  submit(company, reimbursements.at(-1)!, '票据已交财务')
  pay(company, '3', '员工报销', ({ bxrq }) => dayAfter(bxrq, 7), '现金')

  const asked = requests.map(([days, index, sqlb, sqje, ytsm]) => {
    const { xm, employId, rzbm, rzbmId } = staff[index]
    // 300 of the amount goes to zsf and the rest to jtf, so 3000 splits into 2700 and 300 and the
    // row still adds up to sqje. A travel request must therefore be above 300.
    const journey = { mxid: newId(), rowno: 1, ksrq: ago(days), jzrq: ago(days - 2), jtf: sqje - 300, dsf: '', cf: '', zsf: 300, qtfy: '', fyxj: sqje, sm: '' }
    return bills.add('cost', {
      kdrq: ago(days), lczt: stateOf(days), zbdh: '', sqbm: rzbm, sqbmId: rzbmId, sqr: xm, sqrId: employId, sqlb, sqje, ppmc: '', khbm: '', khmc: '', shdz: '', ytsm, cjr: xm,
    }, { detail: sqlb === '差旅费' ? [journey] : [] })
  })
  // The last but one is the request of yesterday, again still a draft.
  submit(company, asked.at(-2)!, '活动物料需提前一周下单')
}
