/*
 * Turns three compact tables into full goods records. Tiles and floors share one path, which works
 * out units, area and weight from the size; everything else takes its unit from the table. Both
 * paths end in the same inner function, which adds the defaults, the codes and the mnemonic. Codes
 * follow from the position in the tables, so inserting a row shifts those of all later goods.
 */
import type { Goods } from '../company/records'

/** Goods with what they cost anybody: 标准单价 and 标准进价 */
export interface PricedGoods extends Goods {
  bzdj: number
  bzjj: number
}

/** 助记码: the initials under which the staff find goods */
const mnemonics: Record<string, string> = Object.fromEntries(`
  云境灰 YJH 雪山白 XSB 卡其米黄 KQMH 月光石 YGS 鱼肚白 YDB 银河灰 YHH 素水泥 SSN 暖沙 NS 老木纹 LMW 潘多拉 PDL 劳伦黑金 LLHJ
  哑光白 YGB 浅灰布纹 QHBW 手工白 SGB 湖蓝 HL 藤蔓花片 TMHP 金属腰线 JSYX 岩板灰 YBH 橡木原色 XMYS 橡木烟熏 XMYX 黑胡桃 HHT 浅橡 QX
  灰橡 HX 人字拼胡桃 RZPHT 静音防潮垫 JYFCD 铝合金收边条 LHJSBT 静音磁吸锁 JYCXS 虹吸连体马桶 HXLTMT 智能一体马桶 ZNYTMT
  恒温花洒 HWHS 面盆龙头 MPLT 岩板一体盆柜 YBYTPG 瓷砖胶 CZJ 送货上楼费 SHSLF
  平板门 PBM 格栅玻璃门 GSBLM 环氧彩砂 HYCS 美缝剂 MFJ
`.trim().split(/\s+/).flatMap((word, index, words) => index % 2 ? [] : [[word, words[index + 1]]]))

/** 商品属性, where it isn't 常规商品 */
const attributes: Record<string, string> = { 室内门: '非标商品', 浴室柜: '套件商品' }

/**
 * Up to three levels deep; an empty list means that the second level holds the goods itself. The
 * first column of the tables below has to use these lowest names, as it becomes splb.
 */
export const categories: Record<string, Record<string, string[]>> = {
  瓷砖: { 地砖: ['抛釉砖', '仿古砖', '大板'], 墙砖: ['釉面砖', '花片', '腰线'] },
  地板: { 实木复合地板: [], 强化地板: [], 地板辅料: [] },
  门窗: { 室内门: [], 门五金: [] },
  卫浴: { 马桶: [], 花洒龙头: [], 浴室柜: [] },
  辅材: { 胶粘填缝: [], 服务费: [] },
}

/**
 * The price is for the unit of sale, be it a piece or a square metre, but the weight is always
 * that of one piece; sampleGoods converts it where needed.
 */
type Row = [category: string, brand: string, name: string, size: string, price: number, inBox: number, weight: number]

const tiles: Row[] = [
  ['抛釉砖', '东麓陶瓷', '云境灰', '800*800', 138, 3, 17.6], ['抛釉砖', '东麓陶瓷', '雪山白', '800*800', 128, 3, 17.6],
  ['抛釉砖', '东麓陶瓷', '卡其米黄', '800*800', 118, 3, 17.6], ['抛釉砖', '远山砖业', '月光石', '750*1500', 268, 2, 26.5],
  ['抛釉砖', '远山砖业', '鱼肚白', '750*1500', 298, 2, 26.5], ['抛釉砖', '远山砖业', '银河灰', '600*1200', 168, 2, 17.2],
  ['仿古砖', '青禾陶艺', '素水泥', '600*600', 76, 4, 8.4], ['仿古砖', '青禾陶艺', '暖沙', '600*600', 78, 4, 8.4],
  ['仿古砖', '青禾陶艺', '老木纹', '200*1200', 112, 5, 5.6], ['大板', '远山砖业', '潘多拉', '1200*2600', 1680, 1, 74],
  ['大板', '远山砖业', '劳伦黑金', '1200*2600', 1980, 1, 74], ['釉面砖', '东麓陶瓷', '哑光白', '300*600', 42, 8, 3.6],
  ['釉面砖', '东麓陶瓷', '浅灰布纹', '300*600', 46, 8, 3.6], ['釉面砖', '青禾陶艺', '手工白', '75*300', 8.5, 44, 0.42],
  ['釉面砖', '青禾陶艺', '湖蓝', '100*100', 3.2, 100, 0.18], ['花片', '青禾陶艺', '藤蔓花片', '300*600', 88, 4, 3.6],
  ['腰线', '青禾陶艺', '金属腰线', '80*300', 18, 30, 0.5], ['仿古砖', '远山砖业', '岩板灰', '900*1800', 520, 1, 38],
]

/**
 * inBox counts boards, and the weight is for one board, although flooring is sold by area.
 */
const floors: Row[] = [
  ['实木复合地板', '林语地板', '橡木原色', '1200*190', 328, 8, 1.9], ['实木复合地板', '林语地板', '橡木烟熏', '1200*190', 348, 8, 1.9],
  ['实木复合地板', '林语地板', '黑胡桃', '910*125', 498, 16, 1.1], ['强化地板', '木栖', '浅橡', '1218*198', 98, 8, 2.1],
  ['强化地板', '木栖', '灰橡', '1218*198', 102, 8, 2.1], ['强化地板', '木栖', '人字拼胡桃', '600*100', 136, 24, 0.6],
]

/**
 * These name their unit and have no box size. Here the weight is stored just as it stands, also
 * for doors priced by the square metre.
 */
const others: [category: string, brand: string, name: string, size: string, unit: string, price: number, weight: number][] = [
  ['地板辅料', '木栖', '静音防潮垫', '50米/卷', '卷', 180, 6], ['地板辅料', '木栖', '铝合金收边条', '2700', '根', 45, 0.8],
  ['室内门', '木门世家', '平板门 白混油', '900*2100', '平方', 890, 23.8], ['室内门', '木门世家', '格栅玻璃门', '900*2100', '平方', 1260, 27.5],
  ['门五金', '木门世家', '静音磁吸锁', '黑色', '把', 168, 1.2], ['马桶', '泉居卫浴', '虹吸连体马桶', '305坑距', '套', 1299, 46],
  ['马桶', '泉居卫浴', '智能一体马桶', '305坑距', '套', 3980, 52], ['花洒龙头', '泉居卫浴', '恒温花洒', '枪灰', '套', 1580, 5.4],
  ['花洒龙头', '泉居卫浴', '面盆龙头', '哑黑', '套', 368, 1.6], ['浴室柜', '泉居卫浴', '岩板一体盆柜', '900', '套', 2680, 60],
  ['胶粘填缝', '固美', '瓷砖胶', '20kg', '包', 58, 20], ['胶粘填缝', '固美', '环氧彩砂 月光银', '2kg', '组', 128, 2],
  ['胶粘填缝', '固美', '美缝剂 亮白', '400ml', '支', 36, 0.6], ['服务费', '固美', '送货上楼费', '', '次', 80, 0],
]

/**
 * Takes millimetres and gives square metres, as the product starts from one millionth: 800*800 is
 * 0.64. A size that isn't just numbers joined by * gives NaN, so it must not be called for the
 * likes of 305坑距.
 */
const square = (size: string) => size.split('*').map(Number).reduce((area, side) => area * side, 1 / 1_000_000)

export function sampleGoods(newId: () => number): PricedGoods[] {
  // The row is spread last and replaces any default, so it can blank bzdw or set fzgg. It must
  // hold spmc and splb. The mnemonic is looked up by the name up to the first space: 平板门 白混油 is
  // found as 平板门.
  const goods = (row: Partial<PricedGoods>, index: number) => ({
    goodsId: newId(), bzdw: '箱', fzdw: '片', fzgg: 1, xnsp: 0, qy: true, jyj: true, az: true, fxkc: true, tmkc: false, bz: '',
    spbm: `${100001 + index}`, tm: `6928374${56_200 + index * 137}`,
    zjm: mnemonics[row.spmc!.split(' ')[0]] ?? '', spsx: attributes[row.splb!] ?? '常规商品', ...row,
  }) as PricedGoods
  // Wall and floor tiles are sold by the piece, large ones and flooring by the square metre.
  const laid = [...tiles, ...floors].map(([splb, ppmc, spmc, spgg, price, bzgg, dz], index) => {
    // The tile size 600*1200 is named on its own, as its category 抛釉砖 also holds tiles sold by the
    // piece.
    const byArea = splb.includes('地板') || splb === '大板' || spgg === '600*1200'
    // With sale by area, fzgg is the area of one piece and the weight becomes that of a square
    // metre: 银河灰 has 0.72 and 17.2 / 0.72 = 23.89. The cost is 62% of the price, rounded to cents:
    // 168 gives 104.16.
    return goods({
      splb, ppmc, spmc, spgg, bzgg, dw: byArea ? '平方' : '片', fzgg: byArea ? Number(square(spgg).toFixed(4)) : 1,
      dz: byArea ? Number((dz / square(spgg)).toFixed(2)) : dz, bzdj: price, bzjj: Math.round(price * 62) / 100,
    }, index)
  })
  // The index goes on after the 24 tiles and floors, so codes stay unique and the first one here
  // is 100025. Cost is 65% of the price. For a door of 900*2100, fzgg is 1.89; for other units the
  // spread of false adds nothing.
  const single = others.map(([splb, ppmc, spmc, spgg, dw, price, dz], index) => goods({
    splb, ppmc, spmc, spgg, dw, bzgg: 0, bzdw: '', fzdw: '', dz, bzdj: price, bzjj: Math.round(price * 65) / 100,
    xnsp: splb === '服务费' ? 1 : 0,
    // Doors are made to measure.
    ...dw === '平方' && { fzgg: Number(square(spgg).toFixed(4)), fzdw: '樘' },
  }, laid.length + index))
  return [...laid, ...single]
}
