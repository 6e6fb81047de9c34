import type { Component } from 'vue'
import { remindinfo } from '@/shared/config/texts'
import { getNowDay } from '@/shared/dates'
import maps from '@/shared/field-maps/returndetail'
import { blockOf } from '@/shared/header'
import type { ReturnNote } from '@/shared/kinds/returndetail'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'
import { CustomerGoodsBill } from '../bill/customer-goods-bill'
import SalesReturnView from './SalesReturnView.vue'

/** 销售退货单 and 数量销售退货单: a customer gives goods back. The second shows no money. */
export abstract class SalesReturn extends CustomerGoodsBill {
  static view: Component = SalesReturnView
  protected fillsHandler = true

  maps = maps
  repricedAs = 4 as const
  protected noGoods = remindinfo.returndetail
  protected basisField = 'thyj'

  order = blockOf<ReturnNote>()({
    returnId: '', lczt: '制订', tkzt: '未退款', wgzt: 0, pczt: '', xtdh: '', zbdh: '', kdrq: getNowDay(), thyj: '手工录入', bz: '', dnbz: '', sjfs: '',
  })

  /** The goods are those of deliveries, at their prices. */
  get fromDelivery() { return this.order.thyj === '出库单号' }
  get hasAgreedPrices() { return this.fromDelivery && this.orderdetail.list.length > 0 }

  load(query: Query) {
    if (query.id) this.selectinfo()
    else this.choosePlace()
    return super.load(query)
  }

  /** Which goods can come back, and what they were worth, depends on who gives them back and where. */
  protected get tied() { return ['khbm', 'shdz'] }

  protected openGoods(): unknown { return this.fromDelivery ? open('/pages/returndetail/choose_delivery_mx') : super.openGoods() }
}
