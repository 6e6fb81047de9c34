import type { Company } from './company'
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
