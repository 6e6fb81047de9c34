import type { OtherTrader } from '@/shared/endpoints/suppliers'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import { chooseOtherTrader } from '@/families/choosers/counterparts'
import { traderCard } from '@/families/record/counterparts'
import type { Query } from '@/shell/page'

/** 选择其他往来单位: the introducer or the designer of a customer, or several partners of a bill */
export default class ChooseOtherTrader extends JoinedChooser<OtherTrader> {
  endpoint = 'othertrade_list' as const
  name = '选择其他往来单位'
  hint = '搜索往来编码、往来名称'
  unit = '个'
  selectsAll = false
  /** Who was added isn't chosen yet: they stand in this list on return. */
  adds = { page: '/pages/othertraderrecord/add_othertrader', query: { enterindex: undefined } }

  get role() { return chooseOtherTrader.roleOf(this.given.type ?? '') }

  load(query: Query) {
    this.multiple = query.type === '3'
    super.load(query)
  }

  body() { return { ...super.body(), qy: this.given.qy ?? true } }

  idOf({ wlbm }: OtherTrader) { return wlbm }
  card(row: OtherTrader) { return traderCard(row) }
}
