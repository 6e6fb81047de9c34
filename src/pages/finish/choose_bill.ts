import { completed, type CompletableBill } from '@/shared/completion'
import type { Written } from '@/core/write-back'
import { BillPicker } from '@/families/source-lines/bill-picker'
import type AddFinish from './add_finish'

/** 选择业务单据: deliveries and returns that are on no completion bill yet */
export default class ChooseCompletedBills extends BillPicker<CompletableBill> {
  endpoint = 'finish_bill_list' as const

  private get completion() { return this.below as AddFinish | undefined }

  /** Saved rows that the completion has lost since can be chosen again. */
  body() {
    const { khbm = '', shdz = '' } = this.given
    const { id, verifys } = this.completion ?? {}
    return { ...super.body(), type: Number(this.tab?.type), khbm, shdz, ids: (verifys?.list ?? []).map(({ ydid }) => `${ydid},`).join(''), id }
  }

  /** All of them are the one customer's. */
  nameOf({ xtdh }: CompletableBill) { return xtdh }

  writeAll(rows: CompletableBill[]): Written {
    const { list } = this.completion!.verifys
    return { verifys: { list: [...list, ...rows.map((row, index) => completed(row, list.length + index + 1))] } }
  }
}
