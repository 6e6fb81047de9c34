/*
 * Sets up the bill that writes off receivables: a money header, the line being entered, and the
 * rows already stored. A document chosen from `documents` fills the line, and `verifys` checks its
 * amount before it joins the rows.
 */
import { billKinds } from '@/shared/bill-kinds'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import type { OffsetReceivable, ReceivableOffset } from '@/shared/kinds/charge'
import { newMoneyHeader } from '@/shared/money'
import { OffsetBill } from '@/families/money/offset-bill'
import { WriteOffRows } from '@/families/money/write-offs'

/** 应收冲销单 */
export default class AddCharge extends OffsetBill<OffsetReceivable> {
  kind = billKinds.charge
  protected documents = '/pages/receivables/choose_bill'

  order = blockOf<ReceivableOffset>()({ chargeId: '', ...newMoneyHeader() })
  /**
   * The same object is handed to `verifys` below, so it has to be initialised first: class fields
   * are set in the order they are written.
   */
  verifyys: OffsetReceivable = {
    rowno: '', detailId: undefined, chargeId: undefined, ydId: '', cxydh: unchosen, cxydhId: '', djlx: '', kdrq: '', djje: '', ysje: '', wsje: '', cxje: '', sm: '',
    khbm: '', khmc: '', lxr: '', lxdh: '', ssxq: '', shdz: '', xsqd: '', khdj: '', xsbm: '', xsbmId: '', ywy: '', dgy: '', ywygh: '', dgygh: '',
  }
  /**
   * `open` names the figure that limits the amount: with 100 in `wsje`, a typed 120 is cut to 100
   * and `tooMuch` is shown.
   */
  verifys = new WriteOffRows<OffsetReceivable>(this.verifyys, {
    id: 'detailId', document: 'cxydh', documentLabel: '冲销原单', noDocument: '请选择业务单号！', amount: 'cxje', amountLabel: '冲销金额',
    facts: [['djlx', '原单类型'], ['kdrq', '原单日期'], ['khbm', '客户编码'], ['khmc', '客户名称'], ['shdz', '送货地址']],
    figures: [['djje', '原单金额'], ['ysje', '已收金额'], ['wsje', '未收金额']],
    open: 'wsje', tooMuch: '最大冲销金额不能大于冲销金额，请确认！',
  })
}
