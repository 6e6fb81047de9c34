/*
 * Shows settlement accounts as cards that can be narrowed by enabled state, department and single
 * text fields. Loading, searching and selecting come from RecordList, which draws each row through
 * card.
 */
import { department, enabled, resetting, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { SettlementAccount } from '@/shared/endpoints/accounts'
import { recordKinds } from '@/shared/record-kinds'
import { RecordList } from '@/families/record/record-list'

/** 结算账户 */
export default class Accounts extends RecordList<SettlementAccount> {
  kind = recordKinds.account
  hint = '搜索编号、名称、开户银行、银行户名、备注'
  tabs = resetting(enabled(), department('部门', 'ssbm'))
  filters = [
    text('账号编号', 'zhbm'), text('账号名称', 'zhmc'), text('开户银行', 'khyh'), text('银行户名', 'yhhm'), text('银行账户', 'yhzh'), text('备注', 'bz'),
  ]

  /**
   * Only exceptions get a tag: an enabled account that isn't virtual shows just its department.
   */
  card({ zhbm, zhmc, ssbm, khyh, yhhm, yhzh, xnzh, qy }: SettlementAccount): Card {
    return { title: zhmc, subtitle: zhbm, tags: [xnzh ? '虚拟' : '', ssbm, qy ? '' : '停用'], contact: [khyh, yhhm], address: yhzh }
  }
}
