/*
 * Lists the prices that distributors pay, as a report that can be searched and filtered. A reply
 * is read by the base class, each row is given the image address of the whole reply, and a card
 * then takes its place and figures from the row.
 */
import { brand, category, choice, dictionary, text } from '@/components/filters/declare'
import type { DistributorPrice } from '@/shared/endpoints/distribution'
import type { Reply } from '@/core/request'
import { Report, type Figure } from '@/families/report/report'

/** 查价格: what distributors pay */
export default class CheckPrice extends Report<DistributorPrice & { imgurl?: string }> {
  endpoint = 'fenxiao_price' as const
  name = '查价格'
  hint = '搜索商品编码、助记码、商品名称、品牌'
  empty = '暂无商品'
  tabs = [category(), brand(), choice('等级', 'spdj', dictionary('商品等级'))]
  filters = [text('商品编码', 'spbm'), text('商品名称', 'spmc'), text('商品规格', 'spgg'), text('批次色号', 'pc'), text('发货地点', 'fhdd')]

  /** The server doesn't count the prices. */
  get heading() { return this.name }

  protected read(reply: Reply<unknown> & { ok: true }) {
    const { imgurl } = reply.data as { imgurl: string }
    const { rows } = super.read(reply)
    return { rows: rows.map((row) => ({ ...row, imgurl })) }
  }

  place({ fhdd }: DistributorPrice) { return fhdd }

  /**
   * A price that is empty or 0 gets no figure: bzdj 100, fxdj 80 and cxdj 0 give 标准单价 ￥100 and
   * 分销单价 ￥80.
   */
  figures({ bzdj, fxdj, cxdj }: DistributorPrice): Figure[] {
    return Object.entries({ 标准单价: bzdj, 分销单价: fxdj, 促销单价: cxdj }).filter(([, price]) => price).map(([label, price]) => ({ label, value: `￥${price}` }))
  }
}
