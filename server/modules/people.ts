/*
 * Serves two lists to choose from, posts and user accounts, both narrowed by a search text and
 * then paged. The accounts are put together per company: its users come first, then the employees
 * whom no user stands for, with a new id and their staff number in lower case as user name.
 */
import { readersOf } from '../calls/access'
import type { Module } from '../calls/call'
import { departmentsWithin } from '../company/people'
import { perCompany } from '../company/per-company'
import { found, page } from '../calls/select'
import { postsOf } from '../data/posts'

/** Every employee has an account, but the sample company only knows the passwords of its `users`. */
const accounts = perCompany(({ staff, users, newId }) => [
  ...users.map(({ userId, username, realname, employee }) => ({ userId, username, realname, headshipNames: employee?.drzw ?? '' })),
  ...staff.filter((employee) => !users.some((user) => user.employee === employee))
    .map(({ gh, xm, drzw }) => ({ userId: newId(), username: gh.toLowerCase(), realname: xm, headshipNames: drzw })),
])

export default {
  headship_list: {
    right: readersOf('staffrecord', 'royalty'),
    run({ body, company }) {
      const within = departmentsWithin(company.departments, body.rzbmId)
      // Without a list of departments every post passes; otherwise one shared department is
      // enough.
      const rows = postsOf(company).filter((post) => found(post, body.search, ['headshipName'])
        && (!within || post.departments.some((id) => within.includes(id))))
      return page(rows.map(({ headshipId, headshipName }) => ({ headshipId, headshipName })), body)
    },
  },
  users_list: {
    right: readersOf('xhstatement/customer_due'),
    run: ({ body, company }) => page(accounts(company).filter((row) => found(row, body.search, ['realname', 'username'])), body),
  },
} satisfies Module
