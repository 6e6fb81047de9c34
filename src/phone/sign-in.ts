import { settings } from './settings'
import { isInstalled } from './app'
import { onIos, onPhone } from './platform'

/** What an outside account says of its user, with the proof that the server checks with the provider. */
export type OutsideAccount = { openid: string } & Record<string, unknown>

const canUseWeixin = Boolean(settings.weixinAppId && settings.weixinTokenUrl && settings.weixinInfoUrl)

export async function hasWeixin(): Promise<boolean> {
  return onPhone && canUseWeixin && isInstalled({ scheme: 'weixin://', package: 'com.tencent.mm' })
}

export const hasApple = onIos

async function getJson(url: string, query: Record<string, string>) {
  const reply = await fetch(`${url}?${new URLSearchParams(query)}`)
  if (!reply.ok) throw new Error(`${url}: ${reply.status}`)
  return reply.json()
}

/** Asks the user to let the app know their WeChat account; the company's own service swaps the code for a token. */
export async function authorizeWeixin(): Promise<{ access_token: string, openid: string }> {
  const { CapacitorWechat } = await import('@capgo/capacitor-wechat')
  await CapacitorWechat.initialize({ appId: settings.weixinAppId, universalLink: settings.weixinUniversalLink })
  const { code } = await CapacitorWechat.auth({ scope: 'snsapi_userinfo' })
  return getJson(settings.weixinTokenUrl, { code })
}

export async function weixinAccount({ access_token, openid }: { access_token: string, openid: string }): Promise<OutsideAccount> {
  const info = await getJson(`${settings.weixinInfoUrl}/sns/userinfo`, { access_token, openid })
  if (!info.openid) throw new Error('no account information')
  return { ...info, access_token }
}

export async function appleAccount(): Promise<OutsideAccount> {
  const { SocialLogin } = await import('@capgo/capacitor-social-login')
  await SocialLogin.initialize({ apple: {} })
  const { result } = await SocialLogin.login({ provider: 'apple', options: { scopes: ['email'] } })
  const { profile, idToken } = result
  return { ...profile, openid: profile.user, identityToken: idToken }
}
