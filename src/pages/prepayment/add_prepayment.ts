import { billKinds } from '@/shared/bill-kinds'
import { toBill } from '@/core/bill-jump'
import { newSupplier } from '@/core/blocks'
import { blockOf } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import type { Prepayment } from '@/shared/kinds/prepayment'
import { newMoneyHeader } from '@/shared/money'
import { clean, numberOf } from '@/shared/numbers'
import { change } from '@/core/request'
import { MoneyBill } from '@/families/money/money-bill'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** 预付款单: what a supplier is paid before the goods arrive, by itself or for a purchase */
export default class AddPrepayment extends MoneyBill {
  kind = billKinds.prepayment
  protected fillsHandler = true
  money: [string, string] = ['yfje', '预付']

  order = blockOf<Prepayment>()({ prepaymentId: '', ...newMoneyHeader(), yfyj: '手工录入', cgdh: unchosen, cgje: '', zqzje: '', yyfje: '' })
  protected noSource = { cgdh: '', cgje: '', zqzje: '', yyfje: '' }
  client = newSupplier()

  get isForPurchase() { return this.order.yfyj === '采购单号' }
  /** What no other prepayment has paid of the purchase */
  get due(): [string, number] | undefined {
    const { cgje, yyfje } = this.order
    return this.isForPurchase && cgje ? ['采购余额', Math.max(0, clean(numberOf(cgje) - numberOf(yyfje)))] : undefined
  }
  /** Less is paid in advance as a rule. */
  get isOff() { return Boolean(this.due) && this.account.total > this.due![1] }

  protected send(body: object) { return change(this.id ? 'prepayment_update' : 'prepayment_create', body, this.wish) }

  /** Without a basis there is no purchase. */
  yjchange(yfyj: string) {
    this.order.yfyj = yfyj
    if (!this.isForPurchase) this.dropHanging()
  }

  /** 采购单号: chooses the purchase for a draft, and shows it later. */
  glddclick(): unknown {
    const [{ cgdh }, { gysbm }] = [this.order, this.client]
    if (!this.isDraft) return sent(cgdh) ? this.act(() => toBill(billKinds.purchase.name, cgdh)) : undefined
    return sent(gysbm) ? open('/pages/prepayment/choose_purchase', { gysbm }) : toast('请先选择供应商编码！')
  }

  showMsg() { return this.sms.toSupplier(sent(this.order.cgdh)) }
}
