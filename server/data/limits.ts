/*
 * Turns limits counted in boxes into quantities of the goods: with bzgg 4 and fzgg 0.36 a box is
 * 1.44, so zxkc is 187 and zdkc 605.
 */
import type { Goods } from '../company/records'

const shelfLives: Record<string, number> = { 瓷砖胶: 365, 环氧彩砂: 540, 美缝剂: 540 }

/** Goods in packages are limited to numbers of boxes. */
export function limitsOf({ bzgg, fzgg, spmc }: Goods): Pick<Goods, 'zxkc' | 'zdkc' | 'pckc' | 'dzts' | 'bzts'> {
  const [least, most] = bzgg ? [130, 420] : [16, 150]
  const box = (bzgg || 1) * fzgg
  return { zxkc: Math.round(least * box), zdkc: Math.round(most * box), pckc: bzgg && Math.round(20 * box), dzts: bzgg ? 90 : 180, bzts: shelfLives[spmc.split(' ')[0]] ?? 0 }
}
