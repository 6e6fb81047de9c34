/*
 * Makes the sample data that reaches beyond one company: stock that other dealers offer, and an
 * alliance with its members and shared records. The network part registers the company and its
 * neighbour, then the union, then the members, and shares leads and customers last, since sharing
 * needs the member entries. Records go both ways between the two companies.
 */
import { companyId } from '../people/alliance'
import type { AllianceMember } from '../company/records'
import type { Company } from '../company/company'
import { shareRecord } from '../people/shared-customers'
import { sampleNeighbour } from './neighbour'
import { Random } from './random'

const dealers: [province: string, city: string, district: string, ckbm: string][] = [
  ['江苏省', '苏州市', '相城区', 'TM01'], ['江苏省', '无锡市', '锡山区', 'TM02'], ['浙江省', '嘉兴市', '南湖区', 'TM03'], ['上海市', '上海市', '嘉定区', 'TM04'],
]

/** 同盟仓: what befriended dealers have for sale of the same goods */
export function sampleAlliance({ goods }: Company) {
  const random = new Random(20)
  // Each dealer has a chance of 0.4 for each item, so some goods may be found at several dealers
  // and some at none.
  return goods.filter(({ xnsp }) => !xnsp).flatMap((item) => dealers.filter(() => random.chance(0.4)).map(([province, city, district, ckbm]) => {
    // Full boxes plus loose pieces: with 4 to a box, 10 boxes and 3 loose are 43 pieces, which
    // `js` and `ps` below split into 10 and 3 again. Goods without a box size are counted singly
    // and get no batch.
    const pieces = random.whole(1, 120) * (item.bzgg || 1) + (item.bzgg > 1 ? random.whole(0, item.bzgg - 1) : 0)
    const pc = item.bzgg ? `25${String(random.whole(1, 12)).padStart(2, '0')}${random.pick(['A', 'B', 'C'])}` : ''
    return {
      ...item, province, city, district, ckbm, cwmc: `${random.pick(['东', '西'])}区${random.whole(1, 6)}排`, spdj: '优等品', pc,
      sl: Number((pieces * item.fzgg).toFixed(4)), js: item.bzgg && Math.trunc(pieces / item.bzgg), ps: item.bzgg && pieces % item.bzgg,
    }
  }))
}

const friends = ['锡山木语地板', '南湖万家建材', '嘉定美居门业', '吴江卫浴生活馆', '昆山大宅整装', '太仓匠心石材', '常熟新宜家居', '江阴固邦瓷砖',
  '宜兴青瓦装饰', '海宁绿野地板', '平湖精工门窗']

/** The alliance that the sample company has founded, with a neighbour on the same server and others elsewhere, and some customers that they have shared */
export function sampleNetwork(company: Company) {
  const { newId, network } = company
  const neighbour = sampleNeighbour(company)
  network.companies.push(company, neighbour)
  const unionId = newId()
  network.unions.push({ unionId, lmid: 'LM20086', lmmc: '长三角建材联盟', bz: '互相介绍客户，共享工地信息' })
  const member = (cyid: string, cymc: string, jrfs: AllianceMember['jrfs'], jrsj: string): AllianceMember =>
    ({ unionId, memberId: newId(), cyid, cymc, fqr: jrfs === '创建联盟', jrfs, jrsj, sm: '' })
  // The first two are companies on this server; the others exist only as members, with made-up
  // ids. Their dates stay valid because the month wraps after 12 and the day starts at 11: index 9
  // gives 2025-06-20.
  const [own, next, ...others] = [
    member(companyId(company), company.shortName, '创建联盟', '2025-03-01 09:30:00'),
    member(companyId(neighbour), neighbour.shortName, '申请加入', '2025-04-10 14:20:00'),
    ...friends.map((cymc, index) => member(`QY${20001 + index}`, cymc, index % 3 ? '邀请加入' : '申请加入', `2025-${String(index % 8 + 5).padStart(2, '0')}-${11 + index} 14:20:00`)),
  ] as const
  network.members.push(own, next, ...others)

  const hoursAgo = (hours: number) => Date.now() - hours * 3_600_000
  const leads = ({ bills }: Company) => bills.of('yixiang').filter(({ header }) => header.lczt === '跟踪')
  // Up to six leads, 17 hours apart: those at even places go to the neighbour and one other
  // member, those at odd places to two others.
  leads(company).slice(2, 8).forEach(({ id, header }, index) =>
    shareRecord(company, { kind: 'yixiang', id }, index % 2 ? others.slice(index, index + 2) : [next, others[index]], header.bbdgy, hoursAgo(index * 17)))
  company.customers.slice(3, 6).forEach(({ customerId: id, dgy }, index) => shareRecord(company, { kind: 'clientrecord', id }, [next], dgy, hoursAgo(30 + index * 40)))
  // The other way round, so that the sample company has also received something.
  leads(neighbour).slice(0, 5).forEach(({ id, header }, index) => shareRecord(neighbour, { kind: 'yixiang', id }, [own], header.bbdgy, hoursAgo(3 + index * 20)))
}
