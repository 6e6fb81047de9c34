import type { Card } from '@/components/list/card'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import { sheetKinds } from '@/shared/sheet-kinds'
import { SheetList } from '@/families/sheet/sheet-list'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

interface CostCategory {
  costId: Id
  /** 编号 */
  bh: string
  /** 名称 */
  mc: string
  /** 类别 */
  szlb: string
  /** 上级, 上级编号 and 上级名称 */
  sjId: Id
  sjbh: string
  sjmc: string
  /** 计算利润 */
  jslr: boolean
  /** 计入返点 */
  jrfd: boolean
  /** 启用 */
  qy: boolean
  bz: string
}

/** Which chooser lists the categories of a class */
const choosers: Record<string, number> = { 资产类: 3, 负债类: 4, 支出类: 5, 收入类: 6 }
const said = (flag: boolean) => flag ? '是' : '否'

/** 费用类别: what money is spent on or comes from beside the trade */
export default class CostCategories extends SheetList<CostCategory> {
  kind = sheetKinds.costtype
  hint = '搜索编号、名称、类别、备注'
  param: CostCategory = { costId: '', bh: '', mc: '', szlb: '', sjId: '', sjbh: unchosen, sjmc: '', jslr: true, jrfd: false, qy: true, bz: '' }
  protected copied = ['szlb', 'sjId', 'sjbh', 'sjmc', 'jslr', 'jrfd', 'qy']

  /** Whoever comes from a chooser misses a category of its class. */
  load(query: Query) {
    this.param.szlb = query.szlb ?? ''
    return super.load(query)
  }

  isOff({ qy }: CostCategory) { return !qy }
  card({ mc, bh, szlb, sjmc, jslr, jrfd, qy, bz }: CostCategory): Card {
    return { title: mc, subtitle: bh, tags: [szlb], details: [['上级名称', sjmc], ['计算利润', said(jslr)], ['计入返点', said(jrfd)], ['启用', said(qy)]], note: bz }
  }

  onclickSjbh() {
    const type = choosers[this.param.szlb]
    return type ? open('/pages/costtype/choose_costtype', { type }) : toast('请选择类别！')
  }

  eliminate() { Object.assign(this.param, { sjId: '', sjbh: unchosen, sjmc: '' }) }
}
