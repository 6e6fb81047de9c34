import { billKinds } from '@/shared/bill-kinds'
import { toBill } from '@/core/bill-jump'
import { newSupplier } from '@/core/blocks'
import { blockOf } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import type { Prepayment } from '@/shared/kinds/prepayment'
import { newMoneyHeader } from '@/shared/money'
import { numberOf } from '@/shared/numbers'
import { change } from '@/core/request'
import type { Values } from '@/families/editor/editor'
import { MoneyBill } from '@/families/money/money-bill'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** 预付款单: what a supplier is paid before the goods arrive, by itself or for a purchase */
export default class AddPrepayment extends MoneyBill {
  kind = billKinds.prepayment
  protected replyField = 'upmsPrepayment'
  money: [string, string] = ['yfje', '预付']

  order = blockOf<Prepayment>()({ prepaymentId: '', ...newMoneyHeader(), yfyj: '手工录入', cgdh: unchosen, cgje: '', zqzje: '' })
  client = newSupplier()

  get isForPurchase() { return this.order.yfyj === '采购单号' }
  get due(): [string, number | string] | undefined { return this.isForPurchase && this.order.cgje ? ['采购金额', this.order.cgje] : undefined }
  /** Less is paid in advance as a rule. */
  get isOff() { return Boolean(this.due) && this.account.total > numberOf(this.order.cgje) }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.completeHandler(record.jsr)
  }

  protected send(body: object) { return change(this.id ? 'prepayment_update' : 'prepayment_create', body, this.wish) }

  /** Without a basis there is no purchase. */
  yjchange(yfyj: string) {
    this.order.yfyj = yfyj
    if (!this.isForPurchase) Object.assign(this.order, { cgdh: '', cgje: '', zqzje: '' })
  }

  /** 采购单号: chooses the purchase for a draft, and shows it later. */
  glddclick(): unknown {
    const [{ cgdh }, { gysbm }] = [this.order, this.client]
    if (!this.isDraft) return sent(cgdh) ? this.act(() => toBill(billKinds.purchase.name, cgdh)) : undefined
    return sent(gysbm) ? open('/pages/prepayment/choose_purchase', { gysbm }) : toast('请先选择供应商编码！')
  }

  showMsg() { return this.sms.toSupplier(sent(this.order.cgdh)) }
}
