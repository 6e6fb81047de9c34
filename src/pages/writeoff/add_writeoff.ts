/*
 * Describes the payable write-off bill to OffsetBill: its kind, its header, an empty row and the
 * table of rows. The behaviour comes from the base class and WriteOffRows.
 */
import { billKinds } from '@/shared/bill-kinds'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { OffsetPayable, PayableOffset } from '@/shared/kinds/writeoff'
import { newMoneyHeader } from '@/shared/money'
import { OffsetBill } from '@/families/money/offset-bill'
import { WriteOffRows } from '@/families/money/write-offs'

/** 应付冲销单 */
export default class AddWriteoff extends OffsetBill<OffsetPayable> {
  kind = billKinds.writeoff
  protected fillsHandler = true
  protected documents = '/pages/payment/choose_bill'

  order = blockOf<PayableOffset>()({ writeoffId: '', ...newMoneyHeader() })
  /**
   * Handed to WriteOffRows below as the blank row, so it has to be declared first.
   */
  verifyys: OffsetPayable = {
    rowno: '', detailId: undefined, writeoffId: undefined, ydId: '', cxydh: unchosen, djlx: '', kdrq: '', gysbm: '', gysmc: '', djje: '', yfje: '', wfje: '', cxje: '', sm: '',
  }
  /**
   * Most entries name row fields: cxje is the amount written off, wfje the unpaid amount that
   * tooMuch measures it against.
   */
  verifys = new WriteOffRows<OffsetPayable>(this.verifyys, {
    id: 'detailId', document: 'cxydh', documentLabel: '冲销原单', noDocument: '请选择业务单号！', amount: 'cxje', amountLabel: '冲销金额',
    facts: [['djlx', '原单类型'], ['kdrq', '原单日期'], ['gysbm', '供应商编码'], ['gysmc', '供应商名称']],
    figures: [['djje', '原单金额'], ['yfje', '已付金额'], ['wfje', '未付金额']],
    open: 'wfje', tooMuch: '本次冲销金额不能大于未付金额！',
  })
}
