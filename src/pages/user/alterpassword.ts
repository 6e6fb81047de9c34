import { special } from '@/shared/input'
import { change } from '@/core/request'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { relaunch } from '@/shell/stack'

/** 修改密码 */
export default class ChangePassword extends Page {
  title = '修改密码'
  form = { TheOldPassword: '', TheNewPassword: '', ConfirmPassword: '' }

  /** Why the form can't be sent */
  private get wrong(): string {
    const { TheOldPassword, TheNewPassword, ConfirmPassword } = this.form
    if (Object.values(this.form).some(special)) return '保存信息含有特殊字符！'
    if (!TheOldPassword) return '请输入旧密码！'
    if (!TheNewPassword) return '请输入新密码！'
    if (TheNewPassword.length < 6) return '新密码不能低于6位！'
    if (TheNewPassword.length > 16) return '新密码不能超出16位！'
    if (!ConfirmPassword) return '请再次输入新密码！'
    return TheNewPassword === ConfirmPassword ? '' : '两次输入新密码不一致！'
  }

  save() {
    if (this.wrong) return toast(this.wrong)
    return this.act(async () => {
      const reply = await change('update_password', this.form)
      if (!reply.ok) return toast(reply.error)
      toast('修改成功！')
      await relaunch('/pages/login/login', { type: 3 })
    })
  }
}
