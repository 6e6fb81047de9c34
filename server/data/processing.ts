/*
 * Supplies the kinds of work on tiles that a company offers, each with its unit, the price charged
 * and the cost.
 */
import type { ProcessingRecord } from '../../src/shared/endpoints/processing'
import { perCompany } from '../company/per-company'

/**
 * Position matters: it gives the number, such as JG001 for the first row, and sampleProcessed
 * pairs the first three rows with its wishes. New rows belong at the end.
 */
const rows: [name: string, unit: string, charged: number, cost: number, remark?: string][] = [
  ['直边磨边', '米', 8, 4.5],
  ['45°倒角', '米', 15, 9, '阳角对拼'],
  ['圆边抛光', '米', 25, 16, '窗台、台面'],
  ['切割', '刀', 3, 1.5],
  ['开槽', '米', 10, 6, '防滑槽每道另计'],
  ['开孔', '个', 15, 8, '地漏、插座，直径 110 毫米以内'],
  ['异形切割', '米', 45, 28],
  ['水刀拼花', '平方', 380, 260, '按图纸报价，五天取货'],
  ['踏步砖', '块', 35, 22, '含磨边和三道防滑槽'],
  ['踢脚线', '米', 6, 3.5, '切条并磨边'],
  ['岩板台面', '米', 260, 170, '含水槽开孔'],
  ['腰线切条', '条', 4, 2],
  ['仿古做旧', '平方', 55, 36],
]

/** 加工类别 of the company */
export const processingCategoriesOf = perCompany(({ newId }): ProcessingRecord[] =>
  rows.map(([jgmc, jjdw, skdj, jgdj, bz = ''], index) => (
    { typeId: newId(), bh: `JG${String(index + 1).padStart(3, '0')}`, jgmc, jjdw, skdj, jgdj, bz })))
