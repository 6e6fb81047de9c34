import { selfChecked, staffOnly } from '../calls/access'
import type { Module } from '../calls/call'
import { Refusal } from '../calls/reply'
import { found, page } from '../calls/select'

export default {
  user_session_list: staffOnly(({ body, company, sessions }) => {
    const rows = sessions.all().map(({ brand, user: { userId, username, realname, employee, distributor } }) => ({
      userId, username, realname,
      phone: employee?.gzdh ?? distributor?.addresses[0].lxdh ?? '',
      loginForm: brand === 'browser' ? '浏览器' : brand,
      organizationFullName: `${company.name}.${employee?.rzbm ?? '分销商'}`,
      roleNames: employee?.drzw ?? '分销商',
    }))
    return page(rows.filter((row) => found(row, body.search, ['username', 'realname', 'roleNames', 'phone', 'organizationFullName'])), body)
  }),
  user_force_offline: {
    right: 'upms:session:forceout',
    run({ body, sessions }) {
      const names = String(body.ids ?? '').split(',')
      for (const { user } of sessions.all()) if (names.includes(user.username)) sessions.end(user.userId)
    },
  },
  company_using: selfChecked(({ body, company, session, sessions }) => {
    if (session.user.username !== 'admin') throw new Refusal('只有admin可以启动或停止账套！')
    company.running = Number(body.qy) === 1
    if (!company.running) for (const { user } of sessions.all()) sessions.end(user.userId)
  }),
} satisfies Module
