import type { Body, RawCall, RawModule } from '../core/backend'
import { Refusal } from '../core/reply'
import { sessionRecord } from '../core/session-record'
import { hasPassword, type User } from '../data/company'

/** The user whom a form names and whose secret it knows. */
export function identify({ company }: RawCall, form: Body): User {
  const user = company.users.find(({ username }) => username === form.userName)
  const known = user && form.companySeq === company.seq
    && (hasPassword(user, String(form.password ?? '')) || user.tokens.has(form.password))
  if (!known) throw new Refusal('企业账号、个人账号或密码错误！')
  return user
}

function login(call: RawCall) {
  const { body, company, sessions } = call
  const user = identify(call, body)
  return sessionRecord(company, sessions.begin(user, { renews: body.iToken, known: body.token, brand: body.fromPhoneBrand }))
}

/** An outside account's record must carry the proof that its provider gave; the real server checks it there. */
function outsideId(form: Body): string {
  const { openid, access_token, identityToken } = JSON.parse(form.weixininfo ?? '{}')
  if (!openid || !(access_token ?? identityToken)) throw new Refusal('授权信息无效，请重新授权！')
  return `${form.type}:${openid}`
}

/** Outside accounts that have proved themselves and may now be bound to a user. */
const proved = new Set<string>()

export default {
  raw: {
    login,
    weixin_bindinglogin(call) {
      const { openid, opentype } = call.body
      const id = `${opentype}:${openid}`
      if (!proved.has(id)) throw new Refusal('授权信息无效，请重新授权！')
      const user = identify(call, call.body)
      proved.delete(id)
      user.outside.add(id)
      return login(call)
    },
    weixin_accredit({ body, company }) {
      const id = outsideId(body)
      const user = company.users.find(({ outside }) => outside.has(id))
      if (!user) {
        proved.add(id)
        return { state: true }
      }
      const token = crypto.randomUUID()
      user.tokens.add(token)
      return { state: false, user: { companySeq: company.seq, username: user.username, password: token } }
    },
    forceout(call) {
      call.sessions.end(identify(call, call.body).userId)
    },
    logout({ body, sessions }) {
      const session = sessions.find(String(body.token))
      if (session?.user.username === body.userName) sessions.end(session!.user.userId)
    },
    guide_ischeckguide: () => 0,
  },
} satisfies RawModule
