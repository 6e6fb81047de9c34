/*
 * Lets users switch to a linked account, change their password or close their account. All three
 * act on the user of the running session, and the last two end that user's sessions once the
 * record is changed.
 */
import { everyone } from '../calls/access'
import type { Module } from '../calls/call'
import { Refusal } from '../calls/reply'
import { hashOf, hasPassword } from '../company/users'
import { linksOf } from './linked-accounts'
import { sessionRecord } from '../people/session-record'

export default {
  cut_user_login: everyone(({ body, company, session, sessions }) => {
    // What arrives as password is the token of the link, so a switch works only between linked
    // accounts.
    const link = linksOf(company, session.user).find(({ to, token }) => to.username === body.username && token === body.password)
    if (!link) throw new Refusal('关联账号已失效，请重新添加！')
    return sessionRecord(company, sessions.begin(link.to, { known: body.token, brand: body.fromPhoneBrand }))
  }),
  update_password: everyone(({ body, session: { user }, sessions }) => {
    const chosen = String(body.TheNewPassword ?? '')
    if (!hasPassword(user, String(body.TheOldPassword ?? ''))) throw new Refusal('旧密码错误！')
    // Both 6 and 16 characters are allowed.
    if (chosen.length < 6 || chosen.length > 16 || chosen !== body.ConfirmPassword) throw new Refusal('新密码不符合要求！')
    user.hash = hashOf(chosen)
    // Remembered tokens go too, or they would outlive the old password.
    user.tokens.clear()
    sessions.end(user.userId)
  }),
  user_logoff: everyone(({ company, session: { user }, sessions }) => {
    if (user.username === 'admin') throw new Refusal('管理员账号不能注销！')
    // Found by identity: the session has to hold the very object in this list.
    company.users.splice(company.users.indexOf(user), 1)
    sessions.end(user.userId)
  }),
} satisfies Module
