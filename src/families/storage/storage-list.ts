import { choice, chooser, dates, state, text } from '@/components/filters/declare'
import type { Filter } from '@/components/filters/filter'
import type { Card } from '@/components/list/card'
import { fkztinfo, rklcztinfo, rkyjinfo } from '@/shared/config/options'
import { unchosen } from '@/shared/input'
import { open } from '@/shell/stack'
import { feeFilters } from '../fees/fees'
import { BillList, type BillRow } from '../list/bill-list'

export interface StorageRow extends BillRow {
  gysbm: string
  gysmc: string
  /** 采购总金额 */
  cgzje: number
  /** 入库依据 */
  rkyj: string
  /** 付款状态 */
  fkzt: string
  zbdh: string
  /** 关联单号 */
  gldh: string
  jsr: string
  bz: string
}

export const newFirms = () => ({ gysbm: unchosen, ysbm: unchosen, bybm: unchosen, qtbm: unchosen })

export const supplierFilter = (client: object): Filter => chooser('供应商编码', 'gysbm', () => open('/pages/screen/supplier', { type: 1 }), client)

/** 入库单 and 数量入库单 */
export abstract class StorageList extends BillList<StorageRow> {
  hint = '搜索单号、供应商、备注'
  client = newFirms()
  tabs = [dates('kdrqc', 'kdrqd', { control: 'wheels' }), state('lczt', rklcztinfo.filter((one) => one !== '待审批')), choice('付款', 'fkzt', fkztinfo)]
  filters = [
    supplierFilter(this.client), choice('入库依据', 'rkyj', rkyjinfo.map(({ mc }) => mc)), ...feeFilters(this.client), text('经手人', 'jsr'), text('备注', 'bz'),
  ]

  card({ gysmc, gysbm, lczt, rkyj, fkzt, xtdh, zbdh, gldh, jsr, bz }: StorageRow): Card {
    return {
      title: gysmc, subtitle: gysbm, state: lczt, tags: [rkyj, fkzt], note: bz,
      details: [['系统单号', xtdh], ['自编单号', zbdh], ['关联单号', gldh], ['经手人', jsr]],
    }
  }
}
