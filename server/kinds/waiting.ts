import { requestsFor } from './approvals'
import type { Company } from '../company/company'
import { unopened } from './office'
import { unhandledMessages } from './system-messages'
import type { User } from '../company/records'

/** 待办: what a user must decide, and the plans and logs that they haven't opened */
export const openToDos = (company: Company, user: User) => requestsFor(company, user, 1).length + unopened(company, user, 'plan', 'journal').length

/** The count on the app's icon: all that waits for a user */
export const pushNumber = (company: Company, user: User) =>
  openToDos(company, user) + unhandledMessages(company, user).length + unopened(company, user, 'news', 'task').length
