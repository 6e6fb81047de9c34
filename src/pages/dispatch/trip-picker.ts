import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import { stopFor, type TripBill } from '@/shared/trips'
import type { Written } from '@/core/write-back'
import { BillPicker } from '@/families/source-lines/bill-picker'
import type AddTrip from './add_dispatch'

/** Bills that ride on no trip yet. The ticked ones become stops of the trip below. */
export abstract class TripPicker extends BillPicker {
  endpoint = 'dispatch_chooseOrder' as const

  private get trip() { return this.below as AddTrip | undefined }
  get showsMoney() { return Boolean(this.trip?.showsMoney) }

  /** Saved stops that the trip has lost since can be chosen again. */
  body() {
    const { id, orderdetail } = this.trip ?? {}
    return { ...super.body(), type: Number(this.tab?.type), ids: (orderdetail?.list ?? []).map(({ ydid }) => `${ydid},`).join(''), dispatchId: id }
  }

  card(row: TripBill): Card {
    const card = super.card(row)
    return { ...card, details: [...card.details!, ['送货日期', formatDate(row.shrq, 3)]] }
  }

  writeAll(rows: TripBill[]): Written {
    const { orderdetail: { list }, dj_info, order: { jffs } } = this.trip!
    return { orderdetail: { list: [...list, ...rows.map((row) => stopFor(row, dj_info, jffs))] } }
  }

  protected finish(written: Written) {
    const { trip } = this
    super.finish(written)
    trip?.elseinfo()
  }
}
