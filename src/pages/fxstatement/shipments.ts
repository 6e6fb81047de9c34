/*
 * Reports ordered lines by day and order, with four figures for ordered, cancelled, delivered and
 * outstanding quantities. Tabs narrow them by period, delivery state and, for staff, distributor;
 * further filters cover the order, the recipient and the goods.
 */
import { chooser, choice, dates, dictionary, district, phone, text } from '@/components/filters/declare'
import { ckztinfo } from '@/shared/config/options'
import { formatDate } from '@/shared/dates'
import type { ShipmentLine } from '@/shared/endpoints/distributor-reports'
import { newShoop, Report, type Figure } from '@/families/report/report'
import type { Query } from '@/shell/page'
import { distributorFilter } from './distributors'

/** 查发货: how much of each ordered line has left the warehouse */
export default class Shipments extends Report<ShipmentLine> {
  endpoint = 'shipments_list' as const
  name = '查发货'
  hint = '搜索单号、联系人、联系电话、所属小区、送货地址、商品编码、商品名称、品牌名称、批次色号'
  columns = 4
  shoop = newShoop()
  tabs = [dates('kdrqFrom', 'kdrqArrive', { control: 'wheels' }), choice('出库', 'ckzt', ckztinfo), ...distributorFilter()]
  filters = [
    text('系统单号', 'xtdh'), text('联系人', 'lxr'), phone('联系电话', 'lxdh'), district(), text('送货地址', 'shdz'),
    chooser('商品编码', 'spbm', '/pages/goods/select_shop', this.shoop), choice('商品等级', 'spdj', dictionary('商品等级')),
    text('批次色号', 'pc'), text('备注', 'bz'),
  ]

  /**
   * A name in the query only changes the heading and is kept from the inherited load(), which gets
   * the rest.
   */
  load({ name, ...query }: Query) {
    if (name) this.name = name
    return super.load(query)
  }

  /**
   * slzt goes out blank unless the inherited body has a value for it.
   */
  body() { return { slzt: '', ...super.body() } }
  day({ kdrq }: ShipmentLine) { return formatDate(kdrq, 3) }

  card({ xtdh, shdz }: ShipmentLine) { return { title: xtdh, address: shdz } }
  goods(row: ShipmentLine) { return row }

  /**
   * Only an outstanding quantity above 0 is marked as a warning; 0 has no tone.
   */
  figures({ dhsl, dhqx, cksl, wcksl }: ShipmentLine): Figure[] {
    return [
      { label: '订货数量', value: dhsl }, { label: '订货取消', value: dhqx },
      { label: '出库数量', value: cksl }, { label: '未出库数量', value: wcksl, tone: wcksl > 0 ? 'warn' : undefined },
    ]
  }
}
