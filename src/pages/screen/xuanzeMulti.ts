import type { Endpoint } from '@/shared/endpoints'
import type { CustomerRow } from '@/shared/endpoints/partners'
import type { Written } from '@/core/write-back'
import { chooseCustomers } from '@/families/choosers/customers'
import ChooseCustomer from './xuanze'

const notOffered = ['介绍人', '设计师', '项目经理']

/** 选择客户: several, each of whom becomes a row of the opener */
export default class ChooseCustomers extends ChooseCustomer {
  multiple = true

  constructor() {
    super()
    this.filters = this.filters.filter(({ label }) => !notOffered.includes(label))
  }

  get endpoint(): Endpoint { return 'choiceclientMulti_list' }
  get role() { return chooseCustomers.roleOf(this.given.type) }

  /** Each row is a customer, not one of their addresses. */
  idOf(row: CustomerRow) { return row.customerId }

  /** A customer who was just added is taken along with the ticked ones. */
  choose(row: CustomerRow) {
    this.selection.add(row.customerId, row)
    this.confirm()
  }

  writeAll(customers: CustomerRow[]): Written {
    if (!this.role) return {}
    const present: CustomerRow[] = this.below.prepaids?.list ?? []
    const others = customers.filter(({ khbm }) => !present.some((row) => row.khbm === khbm))
    const added = others.map(({ khbm, khmc, lxr, lxdh, ssxq, shdz, xsqd, khdj, xsbm }, index) => ({
      khbm, khmc, lxr, lxdh, ssxq, shdz, xsqd, khdj, xsbm, mxid: '', rowno: present.length + index + 1,
    }))
    return { prepaids: { list: [...present, ...added] } }
  }
}
