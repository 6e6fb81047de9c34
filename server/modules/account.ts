/*
 * Lets signed-in users look after their own account: their sex, their avatar and the outside
 * logins bound to it, next to the company's quotas and a fixed version entry. The handlers change
 * the session's user or the company's stores directly, and throw a Refusal when the input does not
 * fit. Binding adds a key to the user's `outside` set and unbinding deletes it.
 */
import { everyone } from '../calls/access'
import type { Module } from '../calls/call'
import { quotasOf } from '../company/quotas'
import { Refusal } from '../calls/reply'
import { avatars } from '../company/users'
import { outsideId } from './session'
import { domain } from '../company/file-store'

const kindNames: Record<string, string> = { 1: '微信', 2: 'Apple' }

const update = {
  versionNumber: '1.3.1',
  size: '18.6M',
  bz: '<p>本次更新：</p><ul><li>商品多的订货单打开更快</li><li>可以在切换账号页直接换到另一个账号</li><li>修复了部分手机上扫码后黑屏的问题</li></ul>',
  uurl: 'https://www.example.com/',
}

export default {
  smsattachmentsize: everyone(({ company }) => quotasOf(company)),
  user_sex: everyone(({ body, session }) => {
    if (body.sex !== 1 && body.sex !== 2) throw new Refusal('性别信息有误！')
    session.user.sex = body.sex
  }),
  attachment_avatar: everyone(({ company, files, session }) => {
    // Without a file the optional chain yields undefined, so a missing upload is refused like a
    // wrong type.
    if (!files.file?.type.startsWith('image/')) throw new Refusal('请选择一张图片！')
    const address = `${domain}${company.files.add(files.file)}`
    avatars(company).set(session.user.userId, address)
    return address
  }),
  /** Binds an outside account to the session's own user, whoever the record names. */
  weixin_binding: everyone(({ body, company, session }) => {
    const id = outsideId(body.opentype, body.weixininfo)
    const name = kindNames[body.opentype]
    if (!name) throw new Refusal('授权信息无效，请重新授权！')
    if (company.users.some(({ outside }) => outside.has(id))) throw new Refusal(`该${name}账号已绑定其他用户！`)
    session.user.outside.add(id)
    return `${name}绑定成功！`
  }),
  weixin_unbundle: everyone(({ body, session }) => {
    // `delete` tells whether the key was there, so one call both removes the binding and detects
    // an unknown one. Type 1 with openid abc looks for `1:abc`.
    if (!session.user.outside.delete(`${body.opentype}:${body.openid}`)) throw new Refusal('绑定信息不存在！')
    return '解除绑定成功！'
  }),
  version_list: everyone(() => [update]),
} satisfies Module
