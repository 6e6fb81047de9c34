import type { OtherTrader } from '@/core/endpoints/suppliers'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import type { Query } from '@/shell/page'
import { traderCard } from '../screen/counterparts'

/** 选择其他往来单位: the introducer or the designer of a customer, or several partners of a bill */
export default class ChooseOtherTrader extends Chooser<OtherTrader> {
  endpoint = 'othertrade_list' as const
  name = '选择其他往来单位'
  counted = false
  hint = '搜索往来编码、往来名称'
  unit = '个'
  keepsTicks = false
  inListOrder = true
  /** Who was added isn't chosen yet: they stand in this list on return. */
  adds = { page: '/pages/othertraderrecord/add_othertrader', query: { enterindex: undefined } }

  load(query: Query) {
    super.load(query)
    this.multiple = query.type === '3'
  }

  body() { return { ...super.body(), qy: this.given.qy ?? true } }

  idOf(row: OtherTrader) { return row.traderId }
  card(row: OtherTrader) { return traderCard(row) }

  write({ wlbm, wldw }: OtherTrader): Written {
    switch (this.given.type) {
      case '1': return { address: { jsrbm: wlbm, jsr: wldw }, isscreen: undefined }
      case '2': return { address: { sjsbm: wlbm, sjs: wldw }, isscreen: undefined }
      default: return { isscreen: undefined }
    }
  }

  writeAll(rows: OtherTrader[]): Written {
    return { order: { hbbm: rows.map(({ wlbm }) => wlbm).join(','), hbmc: rows.map(({ wldw }) => wldw).join(',') } }
  }
}
