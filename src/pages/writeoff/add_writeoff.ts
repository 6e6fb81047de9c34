import { billKinds } from '@/shared/bill-kinds'
import { unchosen } from '@/shared/input'
import type { Values } from '@/families/editor/editor'
import { newOffset, OffsetBill } from '@/families/money/offset-bill'
import { WriteOffRows } from '@/families/money/write-offs'

/** 冲销: part of a document that is owed for no more, with the supplier whose document it is */
interface OffsetRow extends Record<string, unknown> {
  rowno: number | string
  detailId?: number
  writeoffId?: number
  ydId: number | string
  /** 冲销原单 */
  cxydh: string
  /** 原单类型: 期初应付, 入库单 or 采购退货单 */
  djlx: string
  kdrq: string
  gysbm: string
  gysmc: string
  /** 原单金额 */
  djje: number | string
  /** 已付金额 */
  yfje: number | string
  /** 未付金额 */
  wfje: number | string
  /** 冲销金额 */
  cxje: number | string
  /** 说明 */
  sm: string
}

const newRow = (): OffsetRow => ({
  rowno: '', detailId: undefined, writeoffId: undefined, ydId: '', cxydh: unchosen, djlx: '', kdrq: '', gysbm: '', gysmc: '', djje: '', yfje: '', wfje: '', cxje: '', sm: '',
})

/** 应付冲销单 */
export default class AddWriteoff extends OffsetBill<OffsetRow> {
  kind = billKinds.writeoff
  protected replyField = 'upmsWriteoff'
  protected documents = '/pages/payment/choose_bill'

  order = { writeoffId: '', ...newOffset() }
  verifyys = newRow()
  verifys = new WriteOffRows<OffsetRow>(this.verifyys, {
    id: 'detailId', document: 'cxydh', documentLabel: '冲销原单', noDocument: '请选择业务单号！', amount: 'cxje', amountLabel: '冲销金额',
    facts: [['djlx', '原单类型'], ['kdrq', '原单日期'], ['gysbm', '供应商编码'], ['gysmc', '供应商名称']],
    figures: [['djje', '原单金额'], ['yfje', '已付金额'], ['wfje', '未付金额']],
    open: 'wfje', tooMuch: '本次冲销金额不能大于未付金额！',
  })

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.completeHandler(record.jsr)
  }
}
