import { billKinds } from '@/shared/bill-kinds'
import { formatDate } from '@/shared/dates'
import type { PackageLine, PackageRow } from '@/shared/endpoints/catalogue'
import { fromServer, type Pair } from '@/shared/field-maps'
import delivery from '@/shared/field-maps/delivery'
import dinhuo from '@/shared/field-maps/dinhuo'
import fenxiao from '@/shared/field-maps/fenxiao'
import { countshoopinfo, type GoodsLine } from '@/shared/lines'
import { clean, fixed, numberOf, wholeOf } from '@/shared/numbers'
import { post } from '@/core/request'
import { Chooser } from '@/families/chooser/chooser'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'

/** A package with the number of sets that the user wants, as typed */
type OfferedPackage = PackageRow & { ts: number | string }

/** How the lines of the opener are called by the server, by the `type` of the address */
const maps: Record<string, Pair[]> = { 1: dinhuo.orderdetail, 3: delivery.orderdetail, 5: fenxiao.orderdetail }

/** Goods cost what they were last bought for, unless the server knows better. */
const withCost = (row: PackageLine): PackageLine => ({ ...row, cbdj: row.cbdj ?? row.ckjj, cbje: 0 })

/** The line of a bill for some sets of a package */
function lineOf(row: PackageLine, map: Pair[], sets: number, rowno: number, name: string): GoodsLine {
  const fields: GoodsLine = fromServer(map, row)
  const [price, standard, quantity] = [numberOf(row.cxdj), numberOf(fields.bzdj), clean(numberOf(row.sl) * sets)]
  return countshoopinfo({
    ...fields, goodsId: row.spId, url: row.url ?? '', imgurl: row.imgurl ?? '',
    mxid: '', rowno, tcmxid: row.detailId, sm: name, jyj: true, az: true, cl: false, jg: false, dz: fields.dz ?? 0,
    goods_num: quantity, bzdj: standard, ybzdj: standard, jhdj: price, jk: price && standard ? fixed(price / standard, 2) : 0,
  }, 'sl')
}

/** 选择套餐商品: a tap adds all goods of a package to the bill below. */
export default class ChoosePackage extends Chooser<OfferedPackage> {
  endpoint = 'delivery_chooseGroupPrice' as const
  name = '选择套餐商品'
  hint = '搜索套餐'

  load(query: Query) {
    const { kdrq = '', ysrq = '' } = query
    this.given = { ...query, kdrq: formatDate(kdrq, 3), ysrq: formatDate(ysrq, 3) }
  }

  body() {
    const { kdrq = '', ysrq = '', xsbm = '', xsqd = '', khdj = '' } = this.given
    return { search: this.searchinfo, kdrq, ysrq, xsbm, xsqd, khdj }
  }

  read({ data, total }: { data: unknown, total: number }) {
    return { rows: (data as PackageRow[]).map((row) => ({ ...row, ts: 1 })), total }
  }

  idOf(row: OfferedPackage) { return row.groupId }

  card({ tcmc, cxzje, cxrqc, cxrqd, khdj, xsqd, bz }: OfferedPackage) {
    const details: [string, unknown][] = [
      ['日期从：', formatDate(cxrqc, 3)], ['日期到：', formatDate(cxrqd, 3)], ['客户等级：', khdj], ['销售渠道：', xsqd],
    ]
    return { title: tcmc, amount: cxzje, details, note: bz }
  }

  /** Whole sets, at least one */
  setSets(row: OfferedPackage, sets: unknown) { row.ts = Math.max(1, wholeOf(sets)) }

  choose(row: OfferedPackage) {
    return this.act(async () => {
      const { type = '', xsqd = '' } = this.given
      const reply = await post('delivery_chooseGroupDetail', { groupId: row.groupId, xsqd })
      if (!reply.ok) return toast(reply.error)
      const list: GoodsLine[] | undefined = this.below?.orderdetail?.list
      if (!list) return
      const sets = Math.max(1, wholeOf(row.ts))
      const rows = this.below.ordertype === billKinds.costdinhuo.lines.type ? reply.data.map(withCost) : reply.data
      const lines = rows.map((line, index) => lineOf(line, maps[type] ?? [], sets, list.length + index + 1, row.tcmc))
      this.finish({ order: { tcsp: row.tcmc }, orderdetail: { list: [...list, ...lines] } })
    })
  }
}
