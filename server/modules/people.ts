import type { Body, Module } from '../core/backend'
import { perCompany } from '../core/per-company'
import { found, page, pageInside } from '../core/select'
import { departmentsWithin } from '../data/people'
import { postsOf } from '../data/posts'
import partners from './partners'

/** Every employee has an account, but the sample company only knows the passwords of its `users`. */
const accounts = perCompany(({ staff, users, newId }) => [
  ...users.map(({ userId, username, realname, employee }) => ({ userId, username, realname, headshipNames: employee?.drzw ?? '' })),
  ...staff.filter((employee) => !users.some((user) => user.employee === employee))
    .map(({ gh, xm, drzw }) => ({ userId: newId(), username: gh.toLowerCase(), realname: xm, headshipNames: drzw })),
])

export default {
  choiceclientMulti_list(call) {
    const whole: Body = { ...call.body, offset: 0, limit: Infinity }
    const addresses = partners.choiceclient_list({ ...call, body: whole }).rows
    const customers = addresses.filter(({ customerId }, index) => customerId !== addresses[index - 1]?.customerId)
    return pageInside(customers, call.body)
  },
  headship_list({ body, company }) {
    const within = departmentsWithin(company.departments, body.rzbmId)
    const rows = postsOf(company).filter((post) => found(post, body.search, ['headshipName'])
      && (!within || post.departments.some((id) => within.includes(id))))
    return page(rows.map(({ headshipId, headshipName }) => ({ headshipId, headshipName })), body)
  },
  users_list: ({ body, company }) => page(accounts(company).filter((row) => found(row, body.search, ['realname', 'username'])), body),
} satisfies Module
