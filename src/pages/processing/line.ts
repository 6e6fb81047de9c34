/*
 * Provides the blank settlement line that the line editor starts from and the transfer chooser
 * fills.
 */
import type { SettlementLine } from '@/shared/kinds/processing'

/**
 * Makes a new object at each call, because the editor writes into the one it gets.
 */
export const newSettlementLine = (): SettlementLine => ({
  mxid: '', dbdh: '', dbdhId: '', dbjgmxid: '', yjgmxid: '', dhdh: '', kdrq: '', jczbm: '', jczgg: '', jgqsl: '', jghsl: '', jgxq: '',
  jjdw: '', jjsl: '', skdj: '', skje: '', jglb: '', jglbId: '', jgdj: '', jgje: '', qtje: '', yfje: '', sm: '',
  khbm: '', khmc: '', lxr: '', lxdh: '', ssxq: '', shdz: '', xsqd: '', khdj: '', xsbm: '', xsbmId: '', ywy: '', ywygh: '', dgy: '', dgygh: '',
})
