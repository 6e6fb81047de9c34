/*
 * Gathers what a client is told after a login: who the user is, their rights, their company and
 * the settings that depend on them. It only reads from the company and the session; the token is
 * passed on as the session holds it.
 */
import type { SessionRecord } from '../../src/shared/session-record'
import { companyId } from './alliance'
import type { Company } from '../company/company'
import { colleague } from '../company/people'
import { namedWarehouse } from '../goods/places'
import type { Session } from '../calls/sessions'
import { pushNumber } from '../kinds/waiting'
import { avatars } from '../company/users'

/** What a login is answered with. */
export function sessionRecord(company: Company, session: Session): SessionRecord {
  const { user, token } = session
  const { employee, distributor } = user
  const place = namedWarehouse(company)
  // Ids from outside carry their kind as a prefix, which is cut off here: `1:abc` is found by `1:`
  // and gives `abc`. Without one of that kind the result is undefined, and the answer has an empty
  // string.
  const outside = (kind: string) => [...user.outside].find((id) => id.startsWith(kind))?.slice(kind.length)
  const [weixin, apple] = [outside('1:'), outside('2:')]
  // A user without an employee record gets an empty `organizationId`, 分销商 as the department and
  // null for the employee file.
  return {
    token,
    userinfo: {
      userId: user.userId, username: user.username, realname: user.realname, name: user.realname, companySeq: company.seq,
      organizationId: employee?.rzbmId ?? '', organizationFullName: `${company.name}.${employee?.rzbm ?? '分销商'}`,
      sex: user.sex, avatar: avatars(company).get(user.userId) ?? '',
    },
    upmsPermissions: user.rights,
    upmsEmployeeFiles: employee ? colleague(employee) : null,
    projectinfo: { gszh: company.seq, qyjc: company.shortName, qyid: companyId(company), runState: company.running ? 1 : 0 },
    sysuserinfo: { userId: user.userId },
    weixin: weixin ? { openid: weixin } : '',
    apple: apple ? { user: apple } : '',
    distributor: Boolean(distributor),
    distributorInventory: Boolean(distributor),
    defWarehouse: place && { warehouseId: place.warehouseId, ckbm: place.ckbm, ckmc: place.ckmc },
    kq: Boolean(user.kq),
    pushNumer: pushNumber(company, user),
    changeKeys: true,
  }
}
