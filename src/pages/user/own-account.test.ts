import { beforeEach, expect, test, vi } from 'vitest'
import { logInAs, openList, password, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { post } from '@/core/request'
import { session } from '@/core/session'
import * as files from '@/phone/files'
import * as signIn from '@/phone/sign-in'
import { read } from '@/phone/store'
import { feedback } from '@/shell/feedback'
import { front, open, pressBack, relaunch, stack, tabs } from '@/shell/stack'
import type ConfirmScan from '../scanQrcode/confirm'
import type ChangePassword from './alterpassword'
import type SwitchAccount from './cut'
import type PersonalSettings from './set'
import type About from './us'
import type Me from './user'
import type CancelAccount from './zx'

let backend: Backend

const answer = (confirmed: boolean) => until(() => feedback.dialogs[0]!.answer(confirmed))
const pick = (choice: number) => until(() => feedback.sheet!.answer(choice))
const userOf = (name: string) => backend.company.users.find(({ username }) => username === name)!

/** The server answers one endpoint differently from now on. */
function reply(endpoint: string, answered: object) {
  globalThis.fetch = async (input, options) =>
    String(input).includes(`/${endpoint}`) ? Response.json(answered) : backend.fetch(input, options)
}

beforeEach(async () => {
  localStorage.clear()
  backend = startBackend()
  await logInAs('admin')
})

async function linked(): Promise<SwitchAccount> {
  const page = await relaunch('/pages/user/cut') as SwitchAccount
  await until(() => expect(page.list.rows).toHaveLength(2))
  return page
}

async function switchToWangqiang() {
  const page = await linked()
  const switched = page.toLogin(page.list.rows[0]!)
  await answer(true)
  return switched
}

test('a switched session is renewed for its own user, and never for the one before', async () => {
  await switchToWangqiang()
  expect([session()!.userinfo.username, front()!.path]).toEqual(['wangqiang', '/pages/index/index'])
  expect(read('logininfo')!.userName).toBe('admin')
  expect(JSON.stringify({ ...localStorage })).not.toContain([...userOf('wangqiang').tokens][0])

  backend.sessions.end(userOf('wangqiang').userId)
  expect(await post('newsall')).toMatchObject({ ok: true })
  expect(session()!.userinfo.username).toBe('wangqiang')

  userOf('wangqiang').tokens.clear()
  backend.sessions.end(userOf('wangqiang').userId)
  expect(await post('newsall')).toMatchObject({ ok: false })
  await until(() => expect(front()!.path).toBe('/pages/login/login'))
})

test('an account without tabs finds no page of the user before below its own, and leaves by the back key', async () => {
  await relaunch('/pages/user/user')
  const page = await open('/pages/user/cut') as SwitchAccount
  await until(() => expect(page.list.rows).toHaveLength(2))
  const switched = page.toLogin(page.list.rows[1]!)
  await answer(true)
  await switched
  expect([stack.map(({ path }) => path), tabs]).toEqual([['/pages/fenxiao/fenxiao'], []])
  pressBack()
  expect([feedback.toast, session()!.userinfo.username]).toEqual(['再按一次退出应用', 'fenxiao'])
  pressBack()
  await until(() => expect([front()!.path, session()]).toEqual(['/pages/login/login', undefined]))
  expect(backend.sessions.all().map(({ user }) => user.username)).toEqual(['admin'])
})

test('switching to and fro forces nobody offline: the sessions are those of this phone', async () => {
  for (const name of ['wangqiang', 'admin', 'wangqiang', 'admin']) {
    const page = await openList<SwitchAccount>('/pages/user/cut')
    page.toLogin(page.list.rows.find(({ username }) => username === name)!)
    await answer(true)
    await until(() => expect([session()!.userinfo.username, front()!.path]).toEqual([name, '/pages/index/index']))
  }
})

test('an account in use elsewhere is taken over only when the user wants it', async () => {
  const elsewhere = backend.sessions.begin(userOf('wangqiang'), {})
  const refused = switchToWangqiang()
  await until(() => expect(feedback.dialogs[0]?.title).toBe('温馨提示'))
  await answer(false)
  await refused
  expect([session()!.userinfo.username, backend.sessions.find(elsewhere.token)]).toEqual(['admin', elsewhere])
  const forced = switchToWangqiang()
  await until(() => expect(feedback.dialogs[0]?.title).toBe('温馨提示'))
  await answer(true)
  await forced
  expect(session()!.userinfo.username).toBe('wangqiang')
})

test('accounts are linked by their password, and unlinked; a refusal changes nothing', async () => {
  const page = await linked()
  Object.assign(page, { showAdd: true })
  Object.assign(page.formData, { userName: 'limin', password: 'wrong' })
  await page.add()
  expect([feedback.dialogs[0]!.title, page.showAdd, page.busy]).toEqual(['添加失败！', true, false])
  page.formData.password = password
  await page.add()
  expect([page.showAdd, page.list.rows.map(({ username }) => username)]).toEqual([false, ['wangqiang', 'fenxiao', 'limin']])
  await page.removeM(page.list.rows[0]!)
  expect(page.list.rows.map(({ username }) => username)).toEqual(['fenxiao', 'limin'])
  reply('cut_user_delete', { code: 0, data: null })
  await page.removeM(page.list.rows[0]!)
  expect([feedback.toast, page.list.rows.length]).toEqual(['删除失败！', 2])
  await logInAs('limin')
  expect(await post('cut_user_list', { offset: 0, limit: 10 })).toMatchObject({ ok: false })
})

test('settings show a change at once, store what was accepted and take back what was refused', async () => {
  const page = await relaunch('/pages/user/set') as PersonalSettings
  const accepted = page.changeSex()
  await pick(1)
  await accepted
  expect([page.sex, session()!.userinfo.sex]).toEqual(['女', 2])
  reply('user_sex', { code: 0, data: '不能修改' })
  const refused = page.changeSex()
  await pick(0)
  expect(page.sex).toBe('男')
  await refused
  expect([page.sex, session()!.userinfo.sex, feedback.toast]).toEqual(['女', 2, '不能修改'])
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  const lost = page.changeSex()
  await pick(0)
  await lost
  expect(page.sex).toBe('女')
  globalThis.fetch = backend.fetch

  const picked = vi.spyOn(files, 'pickPictures').mockResolvedValue([new File(['x'], 'me.gif', { type: 'image/gif' })])
  await page.changeAvatar()
  const { avatar } = session()!.userinfo
  expect((await backend.fetch(avatar)).status).toBe(200)
  picked.mockResolvedValue([new File(['x'], 'me.txt', { type: 'text/plain' })])
  await page.changeAvatar()
  expect([page.record!.userinfo.avatar, feedback.toast]).toEqual([avatar, '请选择一张图片！'])
  backend.sessions.end(userOf('admin').userId)
  expect((await logInAs('admin')).userinfo.avatar).toBe(avatar)
})

test('an outside account is bound to the user of the session, with proof that is not kept', async () => {
  const page = await relaunch('/pages/user/set') as PersonalSettings
  const account = vi.spyOn(signIn, 'appleAccount').mockResolvedValue({ openid: 'apple-9' })
  await page.tobinding(2)
  expect(page.apple).toBeUndefined()
  account.mockResolvedValue({ openid: 'apple-9', identityToken: 'proof' })
  page.record!.sysuserinfo.userId = userOf('limin').userId
  await page.tobinding(2)
  expect([userOf('admin').outside.has('2:apple-9'), userOf('limin').outside.size]).toEqual([true, 0])
  expect([session()!.apple, JSON.stringify({ ...localStorage }).includes('proof')]).toEqual([{ user: 'apple-9' }, false])
  const released = page.tobinding(2)
  await answer(true)
  await released
  expect([page.apple, session()!.apple, userOf('admin').outside.size]).toEqual([undefined, '', 0])
})

test.each([
  ['', '', '', '请输入旧密码！'],
  ['a', '12345', '', '新密码不能低于6位！'],
  ['a', '12345678901234567', '', '新密码不能超出16位！'],
  ['a', 'abcdef', 'abcdeF', '两次输入新密码不一致！'],
  ['', 'drop table', '', '保存信息含有特殊字符！'],
  ['wrong', 'abcdef', 'abcdef', '旧密码错误！'],
])('a password change from "%s" to "%s" and "%s" is refused', async (TheOldPassword, TheNewPassword, ConfirmPassword, told) => {
  const page = await relaunch('/pages/user/alterpassword') as ChangePassword
  page.form = { TheOldPassword, TheNewPassword, ConfirmPassword }
  await page.save()
  expect([feedback.toast, page.busy, front()!.path]).toEqual([told, false, '/pages/user/alterpassword'])
})

test('a new password ends the session and everything that stood for the old one', async () => {
  const page = await relaunch('/pages/user/alterpassword') as ChangePassword
  page.form = { TheOldPassword: password, TheNewPassword: 'abcdef', ConfirmPassword: 'abcdef' }
  await page.save()
  expect([front()!.path, front()!.query, userOf('admin').tokens.size]).toEqual(['/pages/login/login', { type: '3' }, 0])
  await expect(logInAs('admin')).rejects.toThrow('密码错误')
})

test('an account is cancelled only after its agreement, and cannot log in again', async () => {
  await logInAs('limin')
  const page = await relaunch('/pages/user/zx') as CancelAccount
  await page.logOff()
  expect(session()).toBeDefined()
  page.onprivacy()
  await page.logOff()
  expect(front()!.path).toBe('/pages/login/login')
  await expect(logInAs('limin')).rejects.toThrow()
})

test.each([['1.3.1', true], ['1.10.0', true], ['1.3.0', false], ['1.2.9', false]])('version %s is offered: %s', async (versionNumber, offered) => {
  const page = await relaunch('/pages/user/us') as About
  reply('version_list', { code: 1, data: [{ versionNumber }] })
  await page.checkVersion()
  expect([Boolean(page.info), feedback.toast]).toEqual([offered, offered ? '' : '当前已是最新版本！'])
})

test('only a refusal keeps the user logged in, and the next start asks for the password', async () => {
  const page = await relaunch('/pages/user/user') as Me
  for (const [code, path, loggedOut] of [[0, '/pages/user/user', undefined], [2, '/pages/login/login', 1]]) {
    reply('logout', { code, data: null })
    const left = page.onlogout()
    await answer(true)
    await left
    await until(() => expect([front()!.path, read('wllogout')]).toEqual([path, loggedOut]))
  }
  await logInAs('limin')
  expect(page.entries.map(({ title }) => title)).toEqual(['系统设置', '联系筑邦'])
})

test('a scanned web page is signed in and the phone logs out; a refused code changes nothing', async () => {
  await relaunch('/pages/user/user')
  const refused = await open('/pages/scanQrcode/confirm') as ConfirmScan
  await refused.landing()
  expect([session()?.userinfo.username, refused.busy]).toEqual(['admin', false])
  const page = await open('/pages/scanQrcode/confirm', { pageConnection: 'web-1' }) as ConfirmScan
  await page.landing()
  await until(() => expect([front()!.path, session()]).toEqual(['/pages/login/login', undefined]))
  expect([backend.sessions.all(), read('wllogout')]).toEqual([[], undefined])
})
