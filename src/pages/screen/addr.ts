import { sent } from '@/shared/input'
import type { CustomerRow } from '@/shared/endpoints/partners'
import { jurisdiction, session } from '@/core/session'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { chooseAddress } from '@/families/choosers/customers'
import { open } from '@/shell/stack'

/** 选择送货地址: the addresses of the customer `khbm` */
export default class ChooseAddress extends Chooser<CustomerRow> {
  endpoint = 'choiceclient_list' as const
  name = '选择送货地址'
  counted = false
  hint = '搜索单号、客户名称、联系人、联系电话、所属小区'
  /** The record of the customer, to which an address can be added */
  customerId: number | undefined

  get khbm() { return sent(this.given.khbm ?? '') as string }
  get mayAdd() { return Boolean(session()?.distributor) || jurisdiction('upms:customer:index:create') }

  body() { return { ...super.body(), khbm: this.khbm } }

  async reload(keepPlace = false) {
    await super.reload(keepPlace)
    // A search without result doesn't make the customer unknown.
    if (this.khbm) this.customerId = this.list.rows[0]?.customerId ?? this.customerId
  }

  /** The address is added in the customer's record; this list shows it on return. */
  add() {
    return open('/pages/clientrecord/add_clientrecord', { id: this.customerId, type: session()?.distributor ? 3 : 2 })
  }

  idOf(row: CustomerRow) { return row.addressId }
  card({ lxr, lxdh, ssxq, shdz }: CustomerRow) { return { title: `${lxr} ${lxdh}`, address: [ssxq, shdz].filter(Boolean).join(' | ') } }

  get role() { return chooseAddress.roleOf(this.given.type) }
  /** Prices may go by the place of delivery. */
  write(row: CustomerRow): Written { return { ...this.type === '1' && { isupdategys: true }, ...super.write(row) } }
}
