import { billKinds } from '@/shared/bill-kinds'
import { newServedCustomer } from '@/shared/parties'
import { formatDate } from '@/shared/dates'
import { numberOf, sumOf } from '@/shared/numbers'
import { BillEditor } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import { open } from '@/shell/stack'

/** 应付明细: what somebody gets for a deal */
interface PayableRow {
  rowno: number
  /** 往来编码, 往来名称 and 往来性质 */
  wlbm: string
  wlmc: string
  wlxz: string
  /** 应付金额, 已付金额 and 未付金额 */
  yfje: number | string
  fkje: number | string
  wfje: number | string
  sm: string
}

/** 业务费用单: what partners get for their deals. The server makes it; here it is looked through and takes effect. */
export default class ShowExpense extends BillEditor {
  kind = billKinds.expense
  protected replyField = 'expense'

  order = {
    id: '', xtdh: '', zbdh: '', kdrq: '', lczt: '制订',
    /** 报备单号 and 报备类型 */
    bbdh: '', bblx: '',
    /** 伙伴编码 and 伙伴名称 */
    hbbm: '', hbmc: '',
    /** 核算依据, and the days between which deals count */
    hsyj: '', hsrqc: '', hsrqd: '',
    bz: '',
  }
  client = { ...newServedCustomer(), jsr: '' }
  verifys: PayableRow[] = []
  achieveTotal = 0
  goodsTotal = 0

  get summoney() { return sumOf(this.verifys, ({ yfje }) => yfje) }

  protected get isChangeable() { return false }
  protected get maySave() { return false }
  get mayAttach() { return this.isDraft && super.maySave }

  protected fill(record: Values, { cope, achieveTotal, goodsTotal }: Values) {
    this.takeHeader(record)
    for (const day of ['hsrqc', 'hsrqd'] as const) this.order[day] = formatDate(this.order[day], 3)
    Object.assign(this, { verifys: cope ?? [], achieveTotal: numberOf(achieveTotal), goodsTotal: numberOf(goodsTotal) })
  }

  protected reference(id: string | number) { return { id } }
  protected slaves() { return {} }

  private explain(page: 'achieve' | 'goods', count: number) {
    const { hsyj, hsrqc: rqc, hsrqd: rqd, id } = this.order
    return count ? open(`/pages/expense/${page}`, { hsyj, rqc, rqd, id }) : undefined
  }
  toAchieve() { return this.explain('achieve', this.achieveTotal) }
  toGoods() { return this.explain('goods', this.goodsTotal) }
}
