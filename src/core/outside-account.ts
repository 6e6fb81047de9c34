import { appleAccount, authorizeWeixin, weixinAccount, type OutsideAccount } from '@/phone/sign-in'
import { toast } from '@/shell/feedback'

/** 1 WeChat, 2 Apple */
export type OutsideKind = 1 | 2

/** Gives nothing, after saying so, when a step fails. */
async function orSay<T>(message: string, step: Promise<T>): Promise<T | undefined> {
  try {
    return await step
  } catch {
    toast(message)
  }
}

/** Asks WeChat or Apple who the user is; nothing when they don't say. */
export async function outsideAccount(kind: OutsideKind): Promise<OutsideAccount | undefined> {
  if (kind === 2) return appleAccount().catch(() => undefined)
  const granted = await orSay('微信授权失败！', authorizeWeixin())
  return granted && orSay('微信登录失败！', weixinAccount(granted))
}
