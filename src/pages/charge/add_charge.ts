import { billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import { newOffset, OffsetBill } from '@/families/money/offset-bill'
import { WriteOffRows } from '@/families/money/write-offs'

/** 冲销: part of an open document that is written off, with the customer whose document it is */
interface OffsetRow extends Record<string, unknown> {
  rowno: number | string
  detailId?: number
  chargeId?: number
  ydId: number | string
  /** 冲销原单 */
  cxydh: string
  cxydhId: number | string
  /** 原单类型: 期初应收, 出库单 or 销售退货单 */
  djlx: string
  kdrq: string
  /** 原单金额 */
  djje: number | string
  /** 已收金额 */
  ysje: number | string
  /** 未收金额 */
  wsje: number | string
  /** 冲销金额 */
  cxje: number | string
  /** 说明 */
  sm: string
}

const newRow = (): OffsetRow => ({
  rowno: '', detailId: undefined, chargeId: undefined, ydId: '', cxydh: unchosen, cxydhId: '', djlx: '', kdrq: '', djje: '', ysje: '', wsje: '', cxje: '', sm: '',
  khbm: '', khmc: '', lxr: '', lxdh: '', ssxq: '', shdz: '', xsqd: '', khdj: '', xsbm: '', xsbmId: '', ywy: '', dgy: '', ywygh: '', dgygh: '',
})

/** 应收冲销单 */
export default class AddCharge extends OffsetBill<OffsetRow> {
  kind = billKinds.charge
  protected replyField = 'upmsCharge'
  protected documents = '/pages/receivables/choose_bill'

  order = { chargeId: '', ...newOffset() }
  verifyys = newRow()
  verifys = new WriteOffRows<OffsetRow>(this.verifyys, {
    id: 'detailId', document: 'cxydh', documentLabel: '冲销原单', noDocument: '请选择业务单号！', amount: 'cxje', amountLabel: '冲销金额',
    facts: [['djlx', '原单类型'], ['kdrq', '原单日期'], ['khbm', '客户编码'], ['khmc', '客户名称'], ['shdz', '送货地址']],
    figures: [['djje', '原单金额'], ['ysje', '已收金额'], ['wsje', '未收金额']],
    open: 'wsje', tooMuch: '最大冲销金额不能大于冲销金额，请确认！',
  })
}
