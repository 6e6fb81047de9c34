/*
 * Runs the request layer against a test backend and breaks one thing at a time: the session on the
 * server, the stored login, the connection or a single reply. Each test starts with limin logged
 * in, then looks at the reply, the paths requested, the stored session and the page on top of the
 * stack. The last two tests check the helpers that read a reply, without sending anything.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, loseReply, startBackend, until } from '../../server/testing'
import { handlers, type Backend } from '../../server/backend'
import { read, remove, write } from '@/phone/store'
import { feedback } from '@/shell/feedback'
import { stack } from '@/shell/stack'
import { change, done, post, replyErrorText, upload, type Reply } from './request'
import { session } from './session'

let backend: Backend
/**
 * A plain request that needs a session; most tests use it to see whether one still works.
 */
const lists = () => post('select_list', { typeNames: '客户等级' })
const atLogin = () => until(() => expect(stack.at(-1)?.path).toBe('/pages/login/login'))
/** Records the paths of all requests from now on. */
function watch() {
  const paths: string[] = []
  // Taken from the backend, so the recorder passes requests on to it and not to itself.
  const { fetch } = backend
  globalThis.fetch = (input, options) => {
    paths.push(String(input))
    return fetch(input, options)
  }
  return paths
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('limin')
})

test('requests that meet a dead session share one renewal and go out once more', async () => {
  // Ends the session on the server alone: the phone still holds the token and learns of it from
  // the replies.
  backend.sessions.end(session()!.userinfo.userId)
  const paths = watch()
  const replies = await Promise.all([lists(), lists(), lists()])
  expect(replies.map((reply) => reply.ok)).toEqual([true, true, true])
  expect(paths.filter((path) => path === '/api/login')).toHaveLength(1)
  // The second renewal still knows the phone by its typed login.
  backend.sessions.end(session()!.userinfo.userId)
  expect((await lists()).ok).toBe(true)
})

test('a renewal takes over the session of this phone, but never that of another', async () => {
  const { token, ...rest } = session()!
  // Here the server's session is still alive and only the phone's token is wrong, so the renewal
  // has to replace a session of the same phone.
  await write('userinfo', { ...rest, token: 'stale' })
  expect((await lists()).ok).toBe(true)
  expect(session()!.token).not.toBe(token)

  backend.sessions.end(rest.userinfo.userId)
  // The same user now has a session from a device of another brand, which the renewal must leave
  // alone. The error is empty because the toast has already told the user.
  backend.sessions.begin(backend.company.users.find(({ username }) => username === 'limin')!, { brand: 'other' })
  expect(await lists()).toMatchObject({ ok: false, error: '' })
  expect(feedback.toast).toContain('已在其他设备登录')
  await atLogin()
})

test('work of one user is never sent under the login of another', async () => {
  const other = read('logininfo')!
  await logInAs('admin')
  // The session is now that of admin, while the stored login is that of limin. A renewal from it
  // would send admin's work as limin, so no login request may go out.
  await write('logininfo', other)
  backend.sessions.end(session()!.userinfo.userId)
  const paths = watch()
  expect((await lists()).ok).toBe(false)
  expect(paths).not.toContain('/api/login')
  await atLogin()
})

test.each([
  ['without a session', async () => remove('userinfo')],
  ['after a logout', async () => {
    // The mark that a logout leaves: with it set, a dead session leads to the login page instead
    // of a renewal.
    await write('wllogout', 1)
    backend.sessions.end(session()!.userinfo.userId)
  }],
])('the login page opens %s', async (_, prepare) => {
  await prepare()
  expect((await lists()).ok).toBe(false)
  await atLogin()
})

test('a lost connection settles the call, and the next one works again', async () => {
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  // The promise resolves with a failed reply and doesn't reject, so callers need no catch.
  expect(await lists()).toEqual({ ok: false, error: '请求失败！' })
  globalThis.fetch = backend.fetch
  backend.sessions.end(session()!.userinfo.userId)
  // Only the login fails now, so the renewal itself breaks off. The last call shows that a failed
  // renewal isn't kept for later requests.
  globalThis.fetch = (input, options) => String(input).endsWith('/login') ? Promise.reject(new TypeError('offline')) : backend.fetch(input, options)
  expect((await lists()).ok).toBe(false)
  expect(feedback.toast).toBe('请求失败！')
  globalThis.fetch = backend.fetch
  expect((await lists()).ok).toBe(true)
})

test('a renewal that comes late leaves the session of whoever has signed in meanwhile', async () => {
  const other = { ...session()!, token: 'other', userinfo: { ...session()!.userinfo, userId: 1 } }
  backend.sessions.end(session()!.userinfo.userId)
  globalThis.fetch = async (input, options) => {
    const response = await backend.fetch(input, options)
    // Stores another user's session while the login's answer is on its way; the late renewal must
    // not write over it.
    if (String(input).endsWith('/login')) await write('userinfo', other)
    return response
  }
  expect((await lists()).ok).toBe(false)
  expect(session()!.token).toBe('other')
})

test('the server checks company, user and right behind the token', async () => {
  const record = session()!
  // Goes to the backend directly, since post would fill in the matching company and user by
  // itself.
  const send = (path: string, userName = 'limin') => backend.fetch(`http://localhost/api/${path}`, {
    method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify({ userName, token: record.token, data: { ids: '1' } }),
  }).then((response) => response.json())
  expect(await send('select_list/10001')).toMatchObject({ code: 1 })
  expect(await send('select_list/10002')).toMatchObject({ code: -1 })
  expect(await send('select_list/10003')).toMatchObject({ code: 0 })
  expect(await send('select_list/10001', 'admin')).toMatchObject({ code: 0 })
  // Company, user and token fit here, so what refuses the call is the missing right.
  expect(await send('dihou_delete/10001')).toMatchObject({ code: 0, data: '您没有此操作的权限！' })
})

test('a change without an answer is the same one after a renewed login, and another one once the record was changed otherwise', async () => {
  const { user_sex: original } = handlers
  // Hides the imported done within this test; it lists what the handler has really carried out.
  const done: unknown[] = []
  handlers.user_sex = { right: () => true, run: ({ body }) => void done.push(body.to) }
  const handOver = (to: string) => change('user_sex', { ids: '7', to })
  // The handler still runs and only its answer is lost. The repeat after the new login must
  // therefore be recognised, which leaves a single 甲 in the list.
  loseReply(backend, 'user_sex')
  await expect(handOver('甲')).rejects.toThrow('没有收到')
  backend.sessions.end(session()!.userinfo.userId)
  await handOver('甲')
  expect(done).toEqual(['甲'])

  loseReply(backend, 'user_sex')
  await expect(handOver('甲')).rejects.toThrow('没有收到')
  // This other change lies between the lost 甲 and the next one, so the last 甲 has to be carried
  // out again: four entries in all.
  await handOver('乙')
  await handOver('甲')
  expect(done).toEqual(['甲', '甲', '乙', '甲'])
  // The handlers are shared by all tests, so the replaced one has to go back.
  handlers.user_sex = original!
})

test('an answer that comes after another user has logged in is for nobody', async () => {
  globalThis.fetch = async (input, options) => {
    const answer = await backend.fetch(input, options)
    // Put back before the login below, whose own requests would otherwise run into this function
    // again.
    globalThis.fetch = backend.fetch
    await logInAs('admin')
    return answer
  }
  expect(await lists()).toMatchObject({ ok: false, error: '' })
  expect((await lists()).ok).toBe(true)
})

test('an upload carries the session and the company', async () => {
  let sent: Request | undefined
  globalThis.fetch = (input, options) => {
    // The path is relative, and a Request outside a browser needs a full address.
    sent = new Request(`http://localhost${input}`, options)
    return Promise.resolve(Response.json({ code: 1, data: 1 }))
  }
  await upload('select_list', { file: new File(['x'], 'a.txt') }, { billId: 5 })
  const form = await sent!.formData()
  expect(new URL(sent!.url).pathname).toBe('/api/select_list/10001')
  expect([form.get('billId'), form.get('userName'), form.get('token')]).toEqual(['5', 'limin', session()!.token])
})

test('the error text is found wherever a reply holds it', () => {
  // Of a list the first entry counts; where there is no text the result is empty, never undefined.
  expect(['text', { errorMsg: 'object' }, [{ errorMsg: 'list' }], undefined, null, []].map(replyErrorText))
    .toEqual(['text', 'object', 'list', '', '', ''])
})

test('only known failures and missing replies mean that a bill was not committed', () => {
  // The undefined code stands for a reply that never came.
  const codes = [1, 3, 200, 0, -1, -2, 2, 10103, undefined]
  expect(codes.filter((code) => done({ ok: false, code, error: '' } as Reply<unknown>))).toEqual([1, 3, 200])
})
