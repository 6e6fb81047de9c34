/*
 * Gives the inherited record list its tabs and filters, and turns each row into a card headed by
 * the trader's name.
 */
import { enabled, parameter, phone, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { OtherTrader } from '@/shared/endpoints/suppliers'
import { recordKinds } from '@/shared/record-kinds'
import { RecordList } from '@/families/record/record-list'

/** 其他往来单位 */
export default class OtherTraders extends RecordList<OtherTrader> {
  kind = recordKinds.othertraderrecord
  hint = '搜索编码、名称、备注'
  tabs = [enabled(), parameter('性质', 'wlxz', '往来单位往来性质')]
  filters = [
    text('往来编码', 'wlbm'), text('往来名称', 'wldw'), text('联系人', 'lxr'), phone('联系电话', 'lxdh'), text('联系地址', 'lxdz'), text('备注', 'bz'),
  ]

  card({ wlbm, wldw, wlxz, lxr, lxdh, lxdz, qy }: OtherTrader): Card {
    // An enabled row yields an empty second tag, so that 停用 stands only on a row whose `qy` is
    // falsy.
    return { title: wldw, subtitle: wlbm, tags: [wlxz, qy ? '' : '停用'], contact: [lxr], phone: lxdh, address: lxdz }
  }
}
