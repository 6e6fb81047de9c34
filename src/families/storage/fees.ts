import type { GoodsLine } from '@/core/lines'
import { clean, fixed, numberOf, sumOf } from '@/core/numbers'

/** 费用 of a stock-in: who is paid for it, what it comes to, and the share that each line bears */
export interface Fee {
  /** The fields of the firm's code and name, and the `type` by which a chooser fills them */
  code: 'ysbm' | 'bybm' | 'qtbm'
  firm: 'ysgs' | 'bygs' | 'qtdw'
  type: 2 | 3 | 4
  total: 'zyf' | 'zzxf' | 'qtzfy'
  share: 'yf' | 'zxf' | 'qtfy'
  /** What the firm, the total and the shares are called */
  names: [firm: string, total: string, shares: string]
}

export const fees: Fee[] = [
  { code: 'ysbm', firm: 'ysgs', type: 2, total: 'zyf', share: 'yf', names: ['运输公司', '总运费', '运费'] },
  { code: 'bybm', firm: 'bygs', type: 3, total: 'zzxf', share: 'zxf', names: ['搬运公司', '总装卸费', '装卸费'] },
  { code: 'qtbm', firm: 'qtdw', type: 4, total: 'qtzfy', share: 'qtfy', names: ['其他单位', '其他总费用', '其他费用'] },
]

/** 分摊方式, each with the field by which the lines bear a fee */
export const bases = { 按金额: 'cgje', 按重量: 'dzxj', 按数量: 'goods_num' } as const
export type Basis = keyof typeof bases

/** Shares an amount among lines by what they have in a field; the last of them takes the remainder. Where none has anything there, the shares stay. */
export function spread(lines: GoodsLine[], share: Fee['share'], amount: number, field: string) {
  const bearing = lines.filter((line) => numberOf(line[field]))
  const whole = sumOf(bearing, (line) => line[field])
  if (amount && whole <= 0) return
  let left = amount
  for (const line of lines) {
    const part = !amount || !numberOf(line[field]) ? 0 : line === bearing.at(-1) ? left : amount * numberOf(line[field]) / whole
    line[share] = Number(fixed(part, 2))
    left = clean(left - line[share])
  }
}
