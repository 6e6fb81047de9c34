import { remindinfo } from '@/shared/config/texts'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import type { DeliveryAdvance } from '@/shared/kinds/delivery'
import { clean, numberOf, sumOf } from '@/shared/numbers'
import { asDone, change, Wish } from '@/core/request'
import type { BillHost } from '@/families/bill/host'
import { WriteOffRows } from '@/families/money/write-offs'
import { confirm, toast } from '@/shell/feedback'
import { Unanswered } from '@/shell/page'

export const newUse = (): DeliveryAdvance => ({
  mxid: '', deliveryId: '', rowno: '', yskdhId: '', yskdh: unchosen, ysrq: '', xsbm: '', xsbmId: '', ysje: '', yhxje: '', whxje: '', bchxje: '', sm: '',
})

/** A delivery, as the advances that it uses know it */
interface Paid extends BillHost {
  body(): { master: object }
  orderdetail: { totals: { shopsum: string } }
  follow(take: (record: object, data: { verifyys?: DeliveryAdvance[] }) => void): Promise<boolean>
}

/** The advances that a delivery uses. Each row is saved at once, apart from the bill; the reload that follows would drop what isn't saved. */
export class AdvanceUses extends WriteOffRows<DeliveryAdvance> {
  private bill: Paid
  private wish = new Wish()

  constructor(bill: Paid, form: DeliveryAdvance) {
    super(form, {
      id: 'mxid', document: 'yskdh', documentLabel: '预收单号', kind: '预收款单', day: 'ysrq',
      amount: 'bchxje', amountLabel: '本次核销金额', noAmount: '请输入本次已核销金额！',
      facts: [['ysrq', '预收日期'], ['xsbm', '销售部门']], figures: [['ysje', '预收金额'], ['yhxje', '已核销金额'], ['whxje', '未核销金额']],
      open: 'whxje', tooMuch: '本次核销金额不能大于未核销金额，请确认！',
    })
    this.bill = bill
  }

  edit(position: number) {
    if (this.bill.mustSave('请先保存信息！')) return
    this.wish = new Wish()
    super.edit(position)
  }

  /** An advance that was just chosen pays no more than the delivery costs. */
  limit() {
    const { form, list, bill } = this
    const others = sumOf(list.filter(({ mxid }) => mxid !== form.mxid), ({ bchxje }) => bchxje)
    const due = Math.max(0, clean(numberOf(bill.orderdetail.totals.shopsum) - others))
    if (numberOf(form.bchxje) > due) form.bchxje = due
  }

  async store() {
    if (!this.check()) return false
    const row = { ...this.form, rowno: this.form.rowno || this.list.length + 1 }
    if (!this.wish.isOpen) this.wish.look = this.arrival(row)
    return Boolean(await this.send([row], [], this.wish))
  }

  /** How to find out later whether a row that is about to be sent was stored */
  private arrival({ mxid, yskdh, bchxje }: DeliveryAdvance) {
    const known = new Set(this.list.map((row) => row.mxid))
    return async () => {
      let rows: DeliveryAdvance[] = []
      if (!await this.bill.follow((_, { verifyys = [] }) => rows = verifyys)) throw new Unanswered('没有收到服务器的答复，请检查网络后再试一次。')
      const isStored = rows.some((row) => row.yskdh === yskdh && numberOf(row.bchxje) === numberOf(bchxje) && (mxid ? row.mxid === mxid : !known.has(row.mxid)))
      return isStored ? asDone() : undefined
    }
  }

  /** Without an answer the bill is read again, and shows what was stored: the next try is another wish. */
  async take(rows: Partial<DeliveryAdvance>[]) {
    if (!this.bill.mustSave()) await this.send(this.begun(rows), [])
  }

  async remove(position: number) {
    const { mxid } = this.list[position]
    if (this.bill.mustSave('请先保存信息！') || !await confirm(remindinfo.title, remindinfo.del)) return
    await this.send([], [mxid])
  }

  /** A refusal often means that somebody else was faster: the bill shows what they have done, and what is typed stays in the form. */
  private send(items: DeliveryAdvance[], deleteIds: Id[], wish = new Wish()) {
    const { bill } = this
    return bill.act(async () => {
      wish.seen = bill.seen
      const reply = await change('delivery_saveverifys', { master: bill.body().master, slaves: { verifys: { items, deleteIds } } }, wish)
      toast(reply.ok ? '保存成功！' : reply.error)
      if (reply.ok) this.shown = false
      await bill.initialize(bill.id)
      return reply.ok
    })
  }
}
