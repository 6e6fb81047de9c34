import type { SessionRecord } from '../../src/core/session'
import type { Body, RawCall, RawModule } from '../core/backend'
import { Refusal } from '../core/reply'
import type { Session } from '../core/sessions'
import { hasPassword, type Company, type User } from '../data/company'

function record(company: Company, session: Session): SessionRecord {
  const { user, token } = session
  const { employee, distributor } = user
  const { warehouseId, ckbm, ckmc } = company.warehouses[0]!
  const outside = (kind: string) => [...user.outside].find((id) => id.startsWith(kind))?.slice(kind.length)
  const [weixin, apple] = [outside('1:'), outside('2:')]
  return {
    token,
    userinfo: {
      userId: user.userId, username: user.username, realname: user.realname, name: user.realname, companySeq: company.seq,
      organizationId: employee?.rzbmId ?? '', organizationFullName: `${company.name}.${employee?.rzbm ?? '分销商'}`,
      sex: user.sex, avatar: '',
    },
    upmsPermissions: user.rights,
    upmsEmployeeFiles: employee ?? null,
    projectinfo: { gszh: company.seq, qyjc: company.shortName, qyid: `QY${company.seq}`, runState: company.running ? 1 : 0 },
    sysuserinfo: { userId: user.userId },
    weixin: weixin ? { openid: weixin } : '',
    apple: apple ? { user: apple } : '',
    distributor: Boolean(distributor),
    distributorInventory: Boolean(distributor),
    defWarehouse: { warehouseId, ckbm, ckmc },
    kq: Boolean(user.kq),
    pushNumer: 0,
  }
}

/** The user whom a form names and whose secret it knows. */
function identify({ company }: RawCall, form: Body): User {
  const user = company.users.find(({ username }) => username === form.userName)
  const known = user && form.companySeq === company.seq
    && (hasPassword(user, String(form.password ?? '')) || (user.signInToken && form.password === user.signInToken))
  if (!known) throw new Refusal('企业账号、个人账号或密码错误！')
  return user
}

function login(call: RawCall) {
  const { body, company, sessions } = call
  const user = identify(call, body)
  return record(company, sessions.begin(user, { renews: body.iToken, known: body.token, brand: body.fromPhoneBrand }))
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
      user.signInToken = crypto.randomUUID()
      return { state: false, user: { companySeq: company.seq, username: user.username, password: user.signInToken } }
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
