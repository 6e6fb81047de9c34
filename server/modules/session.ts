import type { Body, RawCall, RawModule } from '../calls/call'
import { perCompany } from '../company/per-company'
import { Refusal } from '../calls/reply'
import { sessionRecord } from '../people/session-record'
import { hasPassword } from '../company/users'
import type { User } from '../company/records'
import { guideSlides } from '../data/guide'
import { domain } from '../company/file-store'

/** The user whom a form names and whose secret it knows. */
function identify({ company }: RawCall, form: Body): User {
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
export function outsideId(kind: unknown, info: string | undefined): string {
  const { openid, access_token, identityToken } = JSON.parse(info ?? '{}')
  if (!openid || !(access_token ?? identityToken)) throw new Refusal('授权信息无效，请重新授权！')
  return `${kind}:${openid}`
}

/** Whoever has seen a guide with another code is shown this one. */
const guideCode = 1
const slides = perCompany(({ files }) => guideSlides.map((slide) => ({ url: `${domain}${files.add(slide)}` })))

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
      const id = outsideId(body.type, body.weixininfo)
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
      if (session && session.user.username === body.userName) sessions.end(session.user.userId)
    },
    /** The phone signs in the web page whose code it has scanned. */
    scan({ body, sessions }) {
      const session = sessions.find(String(body.token))
      if (session?.user.username !== body.userName) throw new Refusal('登录已失效，请重新登录！')
      if (!body.pageConnection) throw new Refusal('二维码已失效，请刷新网页后重新扫描！')
    },
    guide_ischeckguide: () => guideCode,
    guide_list: ({ company }) => slides(company),
  },
} satisfies RawModule
