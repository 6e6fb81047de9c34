import type { Card } from '@/components/list/card'
import type { UnsettledWork } from '@/shared/endpoints/processing'
import type { SourceLine, SourceLines } from '@/shared/endpoints/source-lines'
import { fromServer, pairs } from '@/shared/field-maps'
import type { SettlementLine } from '@/shared/kinds/processing'
import { SourceLinePicker } from '@/families/source-lines/source-lines'
import { newSettlementLine } from './line'

type Row = SourceLine & UnsettledWork

/** 选择加工调拨明细: work that a workshop has done and wasn't paid for yet */
export default class ChooseTransferLines extends SourceLinePicker<Row> {
  endpoint = 'process_allot_list' as const
  name = '选择加工调拨明细'
  hint = '搜索单号、客户、商品、备注'
  required = '请选择至少一条记录'
  bjindex = true
  figures: [string, string, boolean?][] = [['jjsl', '计价数量'], ['jgdj', '加工单价', true], ['jgje', '加工金额', true]]

  map = pairs(`
    xtdh=dbdh allotId=dbdhId mxid=dbjgmxid gldh=dhdh kdrq jczbm jczgg jgqsl jgxq jghsl jjsl jjdw skdj skje jglb jglbId jgdj jgje jgje=yfje
    khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbm xsbmId ywy ywygh dgy dgygh yjgmxid`)

  /** What the settlement holds but hasn't saved yet is no longer offered. */
  body() {
    const lines = this.bill.orderdetail?.list ?? []
    return { ...super.body(), dwbm: this.given.dwbm, ids: lines.filter(({ mxid }) => !mxid).map(({ dbjgmxid }) => dbjgmxid).join(',') }
  }

  protected read({ data, total }: { data: unknown, total?: number }) { return super.read({ data: { rows: data, total } }) }

  card({ xtdh, lxr, lxdh, shdz }: Row): Card { return { title: xtdh, contact: [lxr], phone: lxdh, address: shdz } }

  /** The tile that is worked on, as pages show goods */
  protected arrive(row: Row, reply: SourceLines) {
    const { jczbm: spbm, jczgg: spgg, jglb: spmc, jgxq: sm } = row
    return super.arrive({ ...row, spbm, spgg, spmc, sm }, reply)
  }

  /** Work is settled as a whole. */
  openOf() { return 1 }
  protected lineOf(row: Row): SettlementLine { return { ...newSettlementLine(), ...fromServer(this.map, row), qtje: 0 } }
}
