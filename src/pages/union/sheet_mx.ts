import type { Endpoints } from '@/shared/endpoints'
import { Paging } from '@/core/paging'
import { post } from '@/core/request'
import { jurisdiction } from '@/core/session'
import { Page, type Query } from '@/shell/page'
import { mayPassOn, PassingOn } from './passing-on'

type SharedRecord = Endpoints['union_infobyid']

/** 编辑联盟客户: one whom members have shared, and what they have done since */
export default class SharedCustomer extends Page {
  title = '编辑联盟客户'
  private id = ''
  list = new Paging<SharedRecord>(() => post('union_infobyid', { id: this.id }), { read: ({ data }) => ({ rows: [data as SharedRecord] }), limit: Infinity })
  param = new PassingOn(this, () => [this.id], () => this.list.refresh())

  get record() { return this.list.rows[0] }
  get mayShare() { return Boolean(this.record) && jurisdiction(mayPassOn) }

  load({ id = '' }: Query) {
    this.id = id
    return this.list.restart()
  }
}
