/*
 * Tests the login page on a backend that runs inside the test: what it refuses, where each user
 * lands, what is kept on the phone, and what becomes of sessions that are open elsewhere or lost.
 * Nearly all go through enter, which types and signs in, and answer, which replies to the question
 * that may come up. Where a question is expected, the sign-in is started without await, then
 * answered, then awaited; awaiting it first would wait forever.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { logInAs, password, startBackend, until } from '../../../server/testing'
import type { Backend } from '../../../server/backend'
import { session } from '@/core/session'
import { post } from '@/core/request'
import * as signIn from '@/phone/sign-in'
import { read, remove, write } from '@/phone/store'
import { feedback } from '@/shell/feedback'
import { front, open, relaunch } from '@/shell/stack'
import type AddReceivables from '../receivables/add_receivables'
import type Login from './login'

let backend: Backend
let page: Login

/**
 * Tried again until a dialog is there, because it opens only after the backend has replied.
 */
const answer = (confirmed: boolean) => until(() => feedback.dialogs[0]!.answer(confirmed))

async function enter(userName: string, typed = password) {
  // The company is typed in full-width digits between spaces, so each sign-in also shows that this
  // is put right; the stored form below holds plain 10001.
  Object.assign(page.formData, { companySeq: ' １０００１ ', userName, password: typed })
  await page.denglu()
}

beforeEach(async () => {
  // Must come before the page is opened, which fills its form from what the phone has kept.
  localStorage.clear()
  backend = startBackend()
  page = await relaunch('/pages/login/login') as Login
  page.agreeprivacy = true
})

test('says what is missing, in order, and sends nothing', async () => {
  const sent = globalThis.fetch = vi.fn()
  page.agreeprivacy = false
  const told = []
  // The changes add up: first nothing is agreed to, then the company, the user and at last the
  // password are missing. Four attempts give four messages.
  for (const change of [{}, { agreeprivacy: true }, { companySeq: '10001' }, { userName: 'limin' }]) {
    // The agreement is a field of the page, the others belong to its form.
    Object.assign('agreeprivacy' in change ? page : page.formData, change)
    await page.denglu()
    told.push(feedback.toast)
  }
  expect(told.map((text) => text.slice(0, 4))).toEqual(['尊敬的用', '企业账号', '个人账号', '登陆密码'])
  expect(sent).not.toHaveBeenCalled()
})

test.each([
  ['admin', '/pages/index/index'], ['limin', '/pages/index/index'], ['fenxiao', '/pages/fenxiao/fenxiao'], ['kaoqin', '/pages/attendance/clock'],
])('%s lands on %s', async (user, path) => {
  await enter(user)
  expect(front()!.path).toBe(path)
})

test('the password is kept apart from the stored form', async () => {
  await enter('limin')
  // Looks through everything stored, not just the form, so the password may not turn up under any
  // other key either.
  expect(JSON.stringify({ ...localStorage })).not.toContain(password)
  expect(read('logininfo')).toMatchObject({ companySeq: '10001', userName: 'limin', token: session()!.token })
  // Now the page may fill in the password, which it does a little after opening.
  await write('isremember', true)
  page = await relaunch('/pages/login/login') as Login
  await until(() => expect(page.formData.password).toBe(password))
  page = await relaunch('/pages/login/login', { type: 3 }) as Login
  // That something doesn't happen can't be waited for; the pause gives a late password the time to
  // show up before the form is checked.
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(page.formData).toMatchObject({ userName: 'limin', password: '' })
})

test('an account in use elsewhere is taken over only when the user wants it', async () => {
  await logInAs('limin')
  const elsewhere = session()!.token
  // The phone forgets its session while the backend keeps it, so it looks like one that is open
  // elsewhere.
  await remove('logininfo')
  const refused = enter('limin')
  await answer(false)
  await refused
  // Declining must leave the other session alive.
  expect(backend.sessions.find(elsewhere)).toBeDefined()
  const forced = enter('limin')
  await answer(true)
  await forced
  // Agreeing ends it: the old token is no longer found.
  expect([front()!.path, backend.sessions.find(elsewhere)]).toEqual(['/pages/index/index', undefined])
})

test('who comes back to the login page is not told that their own session is in use elsewhere', async () => {
  await enter('limin')
  page = await relaunch('/pages/login/login') as Login
  page.agreeprivacy = true
  await enter('limin')
  // The phone still holds its own session this time, so no dialog may be left open.
  expect([front()!.path, feedback.dialogs]).toEqual(['/pages/index/index', []])
})

test('what was typed is still there after a look at the agreement', async () => {
  await logInAs('limin')
  page = await relaunch('/pages/login/login') as Login
  await until(() => expect(page.formData.userName).toBe('limin'))
  page.formData.userName = 'wangqiang'
  // Coming back from another page shows this one again, and that may not fill in the stored name
  // over the typed one.
  await page.show()
  expect(page.formData.userName).toBe('wangqiang')
})

test('work that was not saved when the session was lost waits for its user, and for nobody else', async () => {
  // The first round has the same user come back and find the bill, the second has another sign in
  // and land on the home page.
  for (const [user, path] of [['limin', '/pages/receivables/add_receivables'], ['wangqiang', '/pages/index/index']] as const) {
    // Ends what the round before left open, or signing in would bring up the question about a
    // session in use elsewhere.
    for (const one of backend.sessions.all()) backend.sessions.end(one.user.userId)
    await logInAs('limin')
    const bill = await open('/pages/receivables/add_receivables') as AddReceivables
    bill.client.khbm = 'KH00001'
    // Takes the session from the phone and from the backend, so that the next request, whichever
    // it is, leads to the login page.
    await remove('logininfo')
    backend.sessions.end(session()!.userinfo.userId)
    await post('shdz_eidt')
    await until(() => expect(front()!.path).toBe('/pages/login/login'))
    page = front()!.page as Login
    page.agreeprivacy = true
    await enter(user)
    // Compares the page objects: it must be the same bill with its input, not a new one at the
    // same path.
    expect([front()!.path, front()!.page === bill]).toEqual([path, user === 'limin'])
  }
})

test('a refusal or a lost connection leaves the form ready', async () => {
  await enter('limin', 'wrong')
  // The name stays in the form and busy is off again, so the user can correct the password at
  // once.
  expect([feedback.toast, page.busy, page.formData.userName]).toEqual(['企业账号、个人账号或密码错误！', false, 'limin'])
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await enter('limin')
  expect([feedback.toast, page.busy]).toEqual(['请求失败！', false])
  // The same page, not reopened, must now be able to sign in.
  globalThis.fetch = backend.fetch
  await enter('limin')
  expect(session()?.userinfo.username).toBe('limin')
})

test('an outside account is bound once, then signs in by itself; without proof it is refused', async () => {
  const account = vi.spyOn(signIn, 'appleAccount').mockResolvedValue({ openid: 'apple-1' })
  // An openid alone proves nothing: without an identityToken no binding is offered.
  await page.handleThirdLoginApp(2)
  expect([feedback.toast, page.userbinding]).toEqual(['授权信息无效，请重新授权！', false])
  account.mockResolvedValue({ openid: 'apple-1', identityToken: 'proof' })
  await page.handleThirdLoginApp(2)
  // The account is proven but belongs to no user yet, so the page asks for a normal sign-in, and
  // that one binds it.
  expect(page.userbinding).toBe(true)
  await enter('limin')
  expect(session()!.apple).toEqual({ user: 'apple-1' })

  // The home tab would renew a session that ends under it.
  const { userId } = session()!.userinfo
  page = await relaunch('/pages/login/login') as Login
  // Without this the old session would count as open, and the sign-in below might stop at a
  // question.
  backend.sessions.end(userId)
  page.agreeprivacy = true
  await page.handleThirdLoginApp(2)
  expect(session()?.userinfo.username).toBe('limin')

  // Someone else types next: nothing of the sign-in may be left in the form.
  await remove('logininfo')
  page = await relaunch('/pages/login/login') as Login
  page.agreeprivacy = true
  vi.spyOn(signIn, 'appleAccount').mockResolvedValue({ openid: 'apple-1', identityToken: 'proof' })
  const refused = page.handleThirdLoginApp(2)
  await answer(false)
  await refused
  // Password, token and the wish to take over must all be gone, or the next sign-in would carry
  // them along.
  expect(page.formData).toMatchObject({ password: '', iscutuser: undefined, token: undefined })
})
