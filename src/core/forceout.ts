import { confirm, toast } from '@/shell/feedback'
import { remindinfo } from '@/shared/config/texts'
import { postForm } from './request'

interface Account {
  companySeq: string
  userName: string
  /** The password, or a token that stands for it */
  password: string
  isSaas: 1
}

/** The account is in use elsewhere, as the server has `told`: ends that session if the user wants it. */
export async function forceout(account: Account, told: string): Promise<boolean> {
  if (!await confirm(remindinfo.title, told)) return false
  const reply = await postForm('forceout', account)
  if (!reply.ok) toast(reply.code === undefined ? reply.error : '登陆失败！')
  return reply.ok
}
