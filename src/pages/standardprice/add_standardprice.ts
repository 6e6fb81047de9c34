import { dictionary } from '@/components/filters/declare'
import type { Id } from '@/shared/id'
import { sent, unchosen } from '@/shared/input'
import { recordKinds } from '@/shared/record-kinds'
import type { Values } from '@/families/editor/editor'
import { RecordEditor } from '@/families/record/record-editor'
import type { Query } from '@/shell/page'

/** What a price says of its goods */
const newGoods = () => ({ spbm: unchosen, spmc: '', ppmc: '', splb: '', spgg: '', dw: '' })

/** 新增、编辑标准价格 */
export default class PriceEditor extends RecordEditor {
  kind = recordKinds.standardprice
  copies = true
  standardprice = {
    standardPriceId: '' as Id, ...newGoods(),
    /** 商品等级 */
    spdj: unchosen,
    /** 批次色号 */
    shhkj: '',
    /** 采购参考进价 */
    ckjj: '',
    /** 销售标准单价 */
    bzdj: '',
    /** 标准进价 */
    bzjj: '',
    /** 销售最低限价 */
    zdxj: '',
    /** 执行机构 */
    zxjg: unchosen, zxjgId: '' as Id,
    /** 采购类别 and 销售类别 */
    cglb: unchosen, xslb: unchosen,
    /** 发货地点 */
    fhdd: unchosen,
    bz: '',
    /** 家装单价 and 工程单价 */
    jzdj: '', gcdj: '',
    /** 分销单价A to 分销单价E */
    fxdja: '', fxdjb: '', fxdjc: '', fxdjd: '', fxdje: '',
    /** 执行客户 */
    khbm: unchosen, khmc: '',
    /** 客户单价: elsewhere this is the grade of a customer */
    khdj: '',
    /** 考核单价, 调货单价 and 安装单价 */
    khedj: '', dhdj: '', azdj: '',
  }

  /** What a price has where nobody has chosen: the first of each list */
  private usual: Partial<Record<'cglb' | 'xslb', string>> = {}

  async load(query: Query) {
    const { goodsrecord } = query.type && this.below || {}
    if (goodsrecord) Object.assign(this.standardprice, Object.fromEntries(Object.keys(newGoods()).map((field) => [field, sent(goodsrecord[field])])))
    const reading = super.load(query)
    const [[cglb], [xslb]] = await Promise.all([dictionary('采购类别')(), dictionary('销售类别')()])
    this.usual = { cglb, xslb }
    this.byItself(this.takeUsual)
    return reading
  }

  protected loaded(data: Values) {
    super.loaded(data)
    this.takeUsual()
  }

  private takeUsual() {
    const { standardprice: price, usual } = this
    for (const field of ['cglb', 'xslb'] as const) if (price[field] === unchosen) price[field] = usual[field] ?? unchosen
  }

  clearGoods() { Object.assign(this.standardprice, newGoods()) }
  clearBranch() { Object.assign(this.standardprice, { zxjg: unchosen, zxjgId: '' }) }
  clearCustomer() { Object.assign(this.standardprice, { khbm: unchosen, khmc: '' }) }

  copy() {
    if (!this.mustSave()) super.copy()
  }

  /** The server answers with the id alone. */
  protected adopt(data: unknown) { return super.adopt({ [this.kind.id]: data }) }
}
