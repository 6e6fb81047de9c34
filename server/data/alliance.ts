import type { Company } from '../core/company'
import { perCompany } from '../core/per-company'
import { Random } from './random'

const dealers: [province: string, city: string, district: string, ckbm: string][] = [
  ['江苏省', '苏州市', '相城区', 'TM01'], ['江苏省', '无锡市', '锡山区', 'TM02'], ['浙江省', '嘉兴市', '南湖区', 'TM03'], ['上海市', '上海市', '嘉定区', 'TM04'],
]

/** 同盟仓: what befriended dealers have for sale of the same goods */
export function sampleAlliance({ goods }: Company) {
  const random = new Random(20)
  return goods.filter(({ xnsp }) => !xnsp).flatMap((item) => dealers.filter(() => random.chance(0.4)).map(([province, city, district, ckbm]) => {
    const pieces = random.whole(1, 120) * (item.bzgg || 1) + (item.bzgg > 1 ? random.whole(0, item.bzgg - 1) : 0)
    const pc = item.bzgg ? `25${String(random.whole(1, 12)).padStart(2, '0')}${random.pick(['A', 'B', 'C'])}` : ''
    return {
      ...item, province, city, district, ckbm, cwmc: `${random.pick(['东', '西'])}区${random.whole(1, 6)}排`, spdj: '优等品', pc,
      sl: Number((pieces * item.fzgg).toFixed(4)), js: item.bzgg && Math.trunc(pieces / item.bzgg), ps: item.bzgg && pieces % item.bzgg,
    }
  }))
}

/** 联盟成员: a company of the dealer alliance */
export interface AllianceMember {
  memberId: number
  unionId: number
  /** 联盟ID and 联盟名称 */
  lmid: string
  lmmc: string
  bz: string
  /** 成员ID and 联盟成员 */
  cyid: string
  cymc: string
  /** 发起人 */
  fqr: boolean
  /** 加入方式 and 加入时间 */
  jrfs: '创建联盟' | '邀请加入' | '申请加入'
  jrsj: string
  sm: string
}

const friends = ['相城恒泰陶瓷', '锡山木语地板', '南湖万家建材', '嘉定美居门业', '吴江卫浴生活馆', '昆山大宅整装', '太仓匠心石材', '常熟新宜家居', '江阴固邦瓷砖',
  '宜兴青瓦装饰', '海宁绿野地板', '平湖精工门窗']

/** The alliance that the sample company has founded, and who has joined it since */
export const allianceMembers = perCompany(({ newId, seq, shortName }): AllianceMember[] => {
  const union = { unionId: newId(), lmid: 'LM20086', lmmc: '长三角建材联盟', bz: '互相介绍客户，共享工地信息' }
  const founder: AllianceMember = {
    ...union, memberId: newId(), cyid: `QY${seq}`, cymc: shortName, fqr: true, jrfs: '创建联盟', jrsj: '2025-03-01 09:30:00', sm: '',
  }
  return [founder, ...friends.map((cymc, index): AllianceMember => ({
    ...union, memberId: newId(), cyid: `QY${20001 + index}`, cymc, fqr: false, jrfs: index % 3 ? '邀请加入' : '申请加入',
    jrsj: `2025-${String(index % 9 + 4).padStart(2, '0')}-${10 + index} 14:20:00`, sm: '',
  }))]
})
