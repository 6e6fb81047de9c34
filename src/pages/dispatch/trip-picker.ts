import { reachedAt, servedBy, type Card } from '@/components/list/card'
import { formatDate } from '@/core/dates'
import { stopFor, tripBillId, type TripBill } from '@/core/trips'
import type { Written } from '@/core/write-back'
import { TabbedChooser } from '@/families/chooser/tabbed-chooser'
import type AddTrip from './add_dispatch'

/** Bills that ride on no trip yet. The ticked ones become stops of the trip below. */
export abstract class TripPicker extends TabbedChooser<TripBill> {
  endpoint = 'dispatch_chooseOrder' as const
  refusal = '您没有查看单据的权限'
  multiple = true
  selectsAll = true
  list = this.paged(10, tripBillId)

  private get trip() { return this.below as AddTrip | undefined }

  /** Saved stops that the trip has lost since can be chosen again. */
  body() {
    const { id, orderdetail } = this.trip ?? {}
    return { ...super.body(), type: Number(this.tab?.type), ids: (orderdetail?.list ?? []).map(({ ydid }) => `${ydid},`).join(''), dispatchId: id }
  }

  idOf(row: TripBill) { return tripBillId(row) }
  day({ kdrq }: TripBill) { return formatDate(kdrq, 3) as string }

  card(row: TripBill): Card {
    const { khmc, khbm, zje, ckyj, thyj, dbyj, xtdh, zbdh, bz } = row
    return {
      title: khmc || '未关联客户', amount: this.trip?.showsMoney ? zje : undefined, subtitle: khbm, tags: [ckyj ?? thyj ?? dbyj], ...reachedAt(row),
      details: [['系统单号', xtdh], ['自编单号', zbdh], ...servedBy(row)], note: bz,
    }
  }

  nameOf({ khmc, xtdh }: TripBill) { return khmc || xtdh }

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
