import type { Bill } from '../company/bill-store'
import type { Company } from '../company/company'
import { ask } from '../kinds/approvals'

/** Sends a draft for approval, to the sales manager; what he asks for himself the owner decides. */
export function submit(company: Company, bill: Bill, reason = '', isManagers = false) {
  const [owner, manager] = ['admin', 'wangqiang'].map((name) => company.users.find(({ username }) => username === name)!)
  const [asker, decider] = isManagers ? [manager, owner] : [owner, manager]
  ask(company, bill, asker, { deciders: [decider], reason })
}
