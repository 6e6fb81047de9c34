import type { OperationRecord } from '@/shared/header'
import type { Query } from '@/shell/page'
import { History, type HistoryEntry } from './history'

/** 操作记录: who made and last changed the record of the page below, or of one of its blocks */
export default class OperationHistory extends History {
  title = '操作记录'
  czrecord: OperationRecord | undefined

  load({ block }: Query) {
    this.czrecord = (block ? this.below?.[block] : this.below)?.czrecord
  }

  get entries(): HistoryEntry[] {
    if (!this.czrecord) return []
    const { cjr, cjsj, xgr, xgsj } = this.czrecord
    const made = { time: cjsj, title: '创建', lines: [`创建人：${cjr}`] }
    return xgr ? [made, { time: xgsj, title: '修改', lines: [`修改人：${xgr}`] }] : [made]
  }
}
