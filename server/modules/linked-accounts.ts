import type { Module } from '../calls/call'
import type { Company } from '../company/company'
import { perCompany } from '../company/per-company'
import { Refusal } from '../calls/reply'
import { pageInside } from '../calls/select'
import { avatars, hasPassword } from '../company/users'
import type { User } from '../company/records'

/** An account that a user may switch to. Its token stands for the password, and ends with it. */
interface Link {
  relId: number
  from: User
  to: User
  token: string
}

function newLink(newId: () => number, from: User, to: User): Link {
  const token = crypto.randomUUID()
  to.tokens.add(token)
  return { relId: newId(), from, to, token }
}

const samples = [['admin', 'wangqiang'], ['admin', 'fenxiao'], ['wangqiang', 'admin']]

const links = perCompany(({ users, newId }) => samples.flatMap((names) => {
  const [from, to] = names.map((name) => users.find(({ username }) => username === name))
  return from && to ? newLink(newId, from, to) : []
}))

export const linksOf = (company: Company, user: User) =>
  links(company).filter(({ from, to, token }) => from === user && to.tokens.has(token) && company.users.includes(to))

const right = 'upms:usercut:create'

export default {
  cut_user_list: {
    right,
    run({ body, company, session }) {
      const rows = linksOf(company, session.user).map(({ relId, to, token }) => ({
        userId: to.userId, relId, companySeq: company.seq, username: to.username, realname: to.realname,
        organizationFullName: `${company.name}.${to.employee?.rzbm ?? '分销商'}`, headshipNames: to.employee?.drzw ?? '',
        avatar: avatars(company).get(to.userId) ?? '', password: token, login: false,
      }))
      return pageInside(rows, body)
    },
  },
  cut_user_add: {
    right,
    run({ body, company, session }) {
      const refuse = (text: string) => { throw new Refusal(text, 10103) }
      const user = company.users.find(({ username }) => username === body.username)
      if (!user || body.companySeq !== company.seq || !hasPassword(user, String(body.password ?? ''))) return refuse('企业账号、个人账号或密码错误！')
      if (user === session.user) return refuse('不能添加当前登录的账号！')
      if (linksOf(company, session.user).some(({ to }) => to === user)) return refuse('该账号已添加！')
      links(company).push(newLink(company.newId, session.user, user))
    },
  },
  cut_user_delete: {
    right,
    run({ body, company, session }) {
      const all = links(company)
      const position = all.findIndex(({ relId, from }) => relId === Number(body.fromuserid) && from === session.user)
      if (position < 0) throw new Refusal('关联账号不存在！')
      const [{ to, token }] = all.splice(position, 1)
      to.tokens.delete(token)
    },
  },
} satisfies Module
