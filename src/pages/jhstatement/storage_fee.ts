/*
 * Shows for each storage bill what its fees come to, what is paid and what is still open. The
 * table of fees drives figures, which flattens its three rows of three into nine figures. The
 * filters share one set of firms, held by the page, and card and day describe the bill itself.
 */
import { choice, dates, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { StorageFees } from '@/shared/endpoints/purchase-reports'
import { numberOf } from '@/shared/numbers'
import { feeFilters } from '@/families/fees/fees'
import { Report, type Figure } from '@/families/report/report'
import { newFirms, supplierFilter } from '@/families/storage/storage-list'

/** Of each fee: all of it, what is paid and what is still open */
const fees: [keyof StorageFees, string][][] = [
  [['zyf', '总运费'], ['yfyf', '已付运费'], ['wglfy', '未付运费']],
  [['zzxf', '总装卸费'], ['yfzxf', '已付装卸费'], ['wglzxf', '未付装卸费']],
  [['qtzfy', '其他总费用'], ['yfqtfy', '已付其他费用'], ['wglqtfy', '未付其他费用']],
]

/** 入库费用统计 */
export default class StorageFee extends Report<StorageFees> {
  endpoint = 'storage_fee' as const
  name = '入库费用统计'
  hint = '搜索单号、供应商'
  /**
   * Must be set before filters, where the supplier filter and the fee filters are handed this same
   * object.
   */
  client = newFirms()

  filters = [
    dates('kdrqc', 'kdrqd', { label: '开单日期', preset: 1 }),
    choice('入库依据', 'rkyj', [{ title: '全部', id: '' }, '手工录入', '采购单号']),
    text('系统单号', 'xtdh'),
    supplierFilter(this.client), ...feeFilters(this.client),
    text('备注', 'bz'),
  ]

  day({ kdrq }: StorageFees) { return formatDate(kdrq, 3) }

  card({ gysmc, gysbm, djlx, xtdh, rkyj, zsl, zzl, ysgs, bygs, qtdw }: StorageFees): Card {
    return {
      title: gysmc, figure: gysbm, subtitle: `${djlx} ${xtdh}`, tags: [rkyj],
      details: [['总数量', zsl], ['总重量', zzl], ['运输公司', ysgs], ['搬运公司', bygs], ['其他单位', qtdw]],
    }
  }

  figures(row: StorageFees): Figure[] {
    // The warn tone goes by position, so the open part must stay third in each row of the table.
    // With zyf 80, yfyf 60 and wglfy 20 the 20 is marked; with wglfy 0 nothing is.
    return fees.flatMap((fee) => fee.map(([field, label], index): Figure =>
      ({ label, value: row[field], tone: index === 2 && numberOf(row[field]) ? 'warn' : undefined })))
  }
}
