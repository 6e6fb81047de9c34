/*
 * Lists the cost categories and holds the form for entering one in `param`. A query can preset the
 * class, which in turn decides which categories are offered as the parent.
 */
import type { Card } from '@/components/list/card'
import type { CostCategory } from '@/shared/endpoints/cost-categories'
import type { Entered } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { sheetKinds } from '@/shared/sheet-kinds'
import { chooseCategory } from '@/families/choosers/money'
import { SheetList } from '@/families/sheet/sheet-list'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'

const said = (flag: boolean) => flag ? '是' : '否'

/** 费用类别: what money is spent on or comes from beside the trade */
export default class CostCategories extends SheetList<CostCategory> {
  kind = sheetKinds.costtype
  hint = '搜索编号、名称、类别、备注'
  /**
   * A new category counts towards profit and is enabled, but doesn't count towards rebates, until
   * the user changes that.
   */
  param: Entered<CostCategory> = { costId: '', bh: '', mc: '', szlb: '', sjId: '', sjbh: unchosen, sjmc: '', jslr: true, jrfd: false, qy: true, bz: '' }
  /**
   * Number, name and remark aren't among these, as they belong to one category alone.
   */
  protected copied = ['szlb', 'sjId', 'sjbh', 'sjmc', 'jslr', 'jrfd', 'qy']

  /** Whoever comes from a chooser misses a category of its class. */
  load(query: Query) {
    // Opened without a class, the form starts with none, and choosing a parent then asks for it
    // first.
    this.param.szlb = (query.szlb ?? '') as CostCategory['szlb']
    return super.load(query)
  }

  isOff({ qy }: CostCategory) { return !qy }
  card({ mc, bh, szlb, sjmc, jslr, jrfd, qy, bz }: CostCategory): Card {
    return { title: mc, subtitle: bh, tags: [szlb], details: [['上级名称', sjmc], ['计算利润', said(jslr)], ['计入返点', said(jrfd)], ['启用', said(qy)]], note: bz }
  }

  onclickSjbh() {
    const { szlb } = this.param
    return szlb ? chooseCategory(szlb) : toast('请选择类别！')
  }

  /**
   * The three fields describe one parent and have to be emptied together, or an id would remain
   * behind an empty name.
   */
  eliminate() { Object.assign(this.param, { sjId: '', sjbh: unchosen, sjmc: '' }) }
}
