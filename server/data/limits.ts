import type { Goods } from './goods'

/** What the record of goods says about keeping them; 0 or nothing where it sets no limit */
interface StockLimits {
  /** 最小库存 and 最大库存 */
  zxkc: number
  zdkc: number
  /** 呆滞天数: how long they may lie without a movement */
  dzts: number
  /** 保质天数 */
  bzts: number
}

declare module './goods' {
  interface Goods extends Partial<StockLimits> {}
}

const shelfLives: Record<string, number> = { 瓷砖胶: 365, 环氧彩砂: 540, 美缝剂: 540 }

/** Goods in packages are limited to numbers of boxes. */
export function limitsOf({ bzgg, fzgg, spmc }: Goods): StockLimits {
  const [least, most] = bzgg ? [130, 420] : [16, 150]
  const box = (bzgg || 1) * fzgg
  return { zxkc: Math.round(least * box), zdkc: Math.round(most * box), dzts: bzgg ? 90 : 180, bzts: shelfLives[spmc.split(' ')[0]!] ?? 0 }
}
