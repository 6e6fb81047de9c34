import { choice, phone, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { SharedCustomer } from '@/shared/endpoints/alliance'
import { jurisdiction } from '@/core/session'
import { TickList, type BatchAction } from '@/families/list/tick-list'
import { mayPassOn, openShared, PassingOn } from './passing-on'

/** 联盟客户: whom members of the alliance have shared */
export default class SharedCustomers extends TickList<SharedCustomer> {
  endpoint = 'union_list' as const
  name = '联盟客户'
  hint = '搜索共享人、客户信息'
  unit = '个客户'
  tabs = [choice('共享', 'gxzt', ['获得', '共享']), choice('跟进', 'gjzt', ['已跟进', '未跟进'])]
  filters = [text('共享成员', 'gxcy'), text('客户名称', 'khmc'), text('联系人', 'lxr'), phone('联系电话', 'lxdh')]

  param = new PassingOn(this, () => this.selection.ids, this.reload)

  idOf({ unionId }: SharedCustomer) { return unionId }
  day({ gxsj }: SharedCustomer) { return formatDate(gxsj, 3) }
  card({ gxcy, gxr, gxzt, gjzt, lxr, lxdh, shdz }: SharedCustomer): Card {
    return { title: gxcy, subtitle: gxr, tags: [gxzt, gjzt], contact: [lxr], phone: lxdh, address: shdz }
  }

  edit({ unionId }: SharedCustomer) { return openShared(unionId) }
  get actions(): BatchAction[] { return [{ label: '共享', right: mayPassOn, run: this.param.show }] }

  get maySync() { return jurisdiction('upms:unionSheet:index:sync') }
  sync() { return this.change('union_sync', {}, '同步成功！') }
}
