/*
 * Lets the user pick booked stock, or import all that the filters match, as the new lines of a
 * count. Both ways of importing build their lines in writeAll, which replaces the list of the
 * count and notes the old lines for deletion, and pass through finish, which asks first if
 * anything was counted already. The count itself is the page below, which also gives the day that
 * the stock is asked for.
 */
import { billKinds } from '@/shared/bill-kinds'
import { brand, chooser, lasting, location, parameter, text, toggle, warehouse } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { remindinfo } from '@/shared/config/texts'
import type { Endpoints } from '@/shared/endpoints'
import type { BookedGoods } from '@/shared/endpoints/stock-bills'
import { unchosen } from '@/shared/input'
import type { CountLine } from '@/shared/kinds/invent'
import { countinventory } from '@/shared/lines'
import { formatQuantity } from '@/shared/numbers'
import { post } from '@/core/request'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { newCountLine } from '@/families/counts/count-line'
import type { StockCount } from '@/families/counts/stock-count'
import { confirm, toast } from '@/shell/feedback'

type StockedGoods = BookedGoods & { imgurl: string }

/** 账面库存: the goods that a count begins with. They take the place of all that it has. */
export default class ImportStock extends Chooser<StockedGoods> {
  endpoint = 'invent_plzmkc' as const
  name = '账面库存'
  hint = '搜索商品编码、助记码、商品名称、商品规格'
  required = '请选择至少一条记录'
  unit = '条'
  multiple = true
  selectsAll = true
  loadsOnce = true

  /** Where the chooser of goods writes */
  shoop = { spbm: unchosen }
  /**
   * The tab and the location filter need the same warehouse object, so this field must stand
   * before tabs.
   */
  private warehouse = warehouse()
  tabs = [this.warehouse, location(this.warehouse), brand()]
  filters = [
    chooser('商品编码', 'spbm', '/pages/goods/select_shop', this.shoop), parameter('商品等级', 'spdj', '商品等级'), text('批次色号', 'pc'),
    ...lasting(toggle('过滤0库存', 'glkc', { values: ['', 1] })), text('备注', 'bz'),
  ]

  /**
   * Here all is 0; importAll sends the same conditions with 1.
   */
  body(): Record<string, unknown> { return { ...super.body(), ordertype: billKinds.invent.lines.type, kdrq: this.below?.inventory.kdrq, all: 0 } }

  read({ data }: { data: unknown }) {
    const { detail, total, imgurl } = data as Endpoints['invent_plzmkc']
    return { rows: detail.map((row) => ({ ...row, imgurl })), total }
  }

  /**
   * The same goods in another grade, batch, warehouse or location are a row of their own, so all
   * five fields make up the id.
   */
  idOf({ spbm, spdj, pc, ckbm, cwmc }: StockedGoods) { return [spbm, spdj, pc, ckbm, cwmc].join('/') }
  card({ ckmc, cwmc, kcjy, dw }: StockedGoods): Card { return { title: [ckmc, cwmc].join(' '), figure: `${formatQuantity(kcjy)} ${dw}` } }
  nameOf({ spmc }: StockedGoods) { return spmc }

  /** Nobody has counted it yet. */
  private lineOf({ kcjy, cbdj, ...row }: StockedGoods): CountLine {
    return countinventory({ ...newCountLine(), ...row, mxid: '', zmsl: kcjy, jhdj: cbdj }, 'sl')
  }

  writeAll(rows: StockedGoods[]): Written {
    const { list, delid }: { list: CountLine[], delid: unknown[] } = this.below.orderdetail
    // Lines without an mxid add nothing to delid, and the Set drops repeats: delid [4] and lines
    // with 4, '' and 9 give [4, 9]. As lineOf is passed to map unbound, it must not use `this`.
    return { orderdetail: { list: rows.map(this.lineOf), delid: [...new Set([...delid, ...list.flatMap(({ mxid }) => mxid || [])])] } }
  }

  /** 全部导入: all that the list would show, were it scrolled to its end */
  importAll() {
    return this.act(async () => {
      // These fields come after the spread so that they win over the ones in asked.
      const reply = await post(this.endpoint, { ...this.asked, all: 1, offset: 0, limit: this.list.total })
      if (!reply.ok) return toast(reply.error)
      const { rows } = this.read(reply)
      return rows.length ? this.finish(this.writeAll(rows)) : toast('没有可导入的库存！')
    })
  }

  /** What was counted already isn't thrown away unasked. */
  protected async finish(written: Written) {
    // Without a page below, or with nothing counted, no question is asked; if the user declines,
    // nothing is written.
    const counted = (this.below as StockCount | undefined)?.counted.length
    if (!counted || await confirm(remindinfo.title, `导入后将替换已盘点的${counted}行明细，是否继续？`)) super.finish(written)
  }
}
