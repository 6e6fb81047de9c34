/*
 * Offers deliveries and sales returns on two tabs, each tab with its own right, and lets several
 * be ticked. Rows of both kinds pass through the same `card`, which takes whichever kind's fields
 * are there.
 */
import { reachedAt, sellersOf, type Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { DeliveryNote } from '@/shared/kinds/delivery'
import type { ReturnNote } from '@/shared/kinds/returndetail'
import { tripBillId, type TripBill } from '@/shared/trips'
import { TabbedChooser, type Tab } from '../chooser/tabbed-chooser'

/** What is known of a bill beside its totals: 派车状态, and 收款状态 or 退款状态 */
type States = Partial<Pick<DeliveryNote, 'pczt' | 'skzt'> & Pick<ReturnNote, 'tkzt'>>

/** 选择业务单据: deliveries and returns that the bill below takes on as a whole */
export abstract class BillPicker<Row extends TripBill & States = TripBill> extends TabbedChooser<Row> {
  name = '选择业务单据'
  hint = '搜索单号、客户、摘要'
  required = '请选择至少一条记录'
  refusal = '您没有查看单据的权限'
  kinds: Tab[] = [
    { type: '1', caption: '出库单', right: 'upms:deliveryOrder:read' },
    { type: '2', caption: '销售退货单', right: 'upms:returnForm:read' },
  ]
  multiple = true
  selectsAll = true
  /**
   * Keyed by the same `tripBillId` as `idOf`, so that the list and the ticks agree on what one
   * bill is.
   */
  list = this.paged(10, tripBillId)

  get showsMoney() { return true }

  idOf(row: Row) { return tripBillId(row) }
  day({ kdrq }: Row) { return formatDate(kdrq, 3) }

  card(row: Row): Card {
    const { khmc, khbm, zje, ckyj, thyj, dbyj, pczt, skzt, tkzt, xtdh, zbdh, bz } = row
    // `??` passes over only null and undefined: without `ckyj` the tag is `thyj`, but an empty
    // `ckyj` keeps its place.
    return {
      title: khmc || '未关联客户', amount: this.showsMoney ? zje : undefined, subtitle: khbm, tags: [ckyj ?? thyj ?? dbyj, pczt, skzt ?? tkzt], ...reachedAt(row),
      facts: [xtdh, ...sellersOf(row)], details: [['自编单号', zbdh]], note: bz,
    }
  }

  nameOf({ khmc, xtdh }: Row) { return khmc || xtdh }
}
