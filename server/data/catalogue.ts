/*
 * Looks up a short code by the name of the goods and an attribute by their category, both in fixed
 * tables. The code table is one text split at white space and read in pairs, so no name in it may
 * contain a space.
 */
import type { Goods } from '../core/company'

/** 助记码: the initials under which the staff find goods */
const mnemonics: Record<string, string> = Object.fromEntries(`
  云境灰 YJH 雪山白 XSB 卡其米黄 KQMH 月光石 YGS 鱼肚白 YDB 银河灰 YHH 素水泥 SSN 暖沙 NS 老木纹 LMW 潘多拉 PDL 劳伦黑金 LLHJ
  哑光白 YGB 浅灰布纹 QHBW 手工白 SGB 湖蓝 HL 藤蔓花片 TMHP 金属腰线 JSYX 岩板灰 YBH 橡木原色 XMYS 橡木烟熏 XMYX 黑胡桃 HHT 浅橡 QX
  灰橡 HX 人字拼胡桃 RZPHT 静音防潮垫 JYFCD 铝合金收边条 LHJSBT 静音磁吸锁 JYCXS 虹吸连体马桶 HXLTMT 智能一体马桶 ZNYTMT
  恒温花洒 HWHS 面盆龙头 MPLT 岩板一体盆柜 YBYTPG 瓷砖胶 CZJ 送货上楼费 SHSLF
  平板门 PBM 格栅玻璃门 GSBLM 环氧彩砂 HYCS 美缝剂 MFJ
`.trim().split(/\s+/).flatMap((word, index, words) => index % 2 ? [] : [[word, words[index + 1]]]))

/**
 * Only the part of the name before its first space counts; an unlisted one gives an empty string.
 */
export const mnemonicOf = ({ spmc }: Goods) => mnemonics[spmc.split(' ')[0]!] ?? ''

/** 商品属性, where it isn't 常规商品 */
const attributes: Record<string, string> = { 室内门: '非标商品', 浴室柜: '套件商品' }

export const attributeOf = ({ splb }: Goods) => attributes[splb] ?? '常规商品'
