/*
 * Follows a message template from its chooser into the `sms` block of the page below. The page is
 * a receipt, opened and fully read before each test, with its message form shown. Templates for a
 * bill go to the server for a preview first and are taken only if that succeeds; the template of a
 * delivery trip is written directly.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type AddReceivables from '../receivables/add_receivables'
import type { ChooseTemplate } from './templates'

let backend: Backend
let editor: AddReceivables

async function choose(chooser: ChooseTemplate, name: string) {
  await until(() => expect(chooser.list.state).not.toBe('loading'))
  // choose() is awaited because the template of a bill is written only after the preview has come
  // back.
  await chooser.choose(chooser.list.rows.find(({ mbmc }) => mbmc === name)!)
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const [receipt] = backend.company.bills.of('receivables')
  editor = await open('/pages/receivables/add_receivables', { id: receipt!.id }) as AddReceivables
  await until(() => expect(editor.reading).toBe(false))
  editor.showMsg()
})

test('a message about a receipt is filled by the server and sent to whom the user typed', async () => {
  // Receipts have no workman entry, so recipient() returns {} and the typed name is not
  // overwritten.
  editor.sms.jsr = '张先生'
  await choose(await editor.sms.selMsg() as ChooseTemplate, '收款确认')
  expect(front()!.page === editor).toBe(true)
  expect(editor.sms).toMatchObject({ jsr: '张先生', dxmc: '收款确认', mbyl: expect.stringContaining(editor.order.xtdh) })
  await editor.sms.smssend()
  expect([feedback.toast, editor.sms.shown]).toEqual(['短信发送成功！', false])
  // The parameters that came with the preview are sent back as JSON text in `mbcs`; the last
  // logged request must name this receipt.
  expect(JSON.parse(backend.company.log.at(-1)!.body.mbcs as string)).toMatchObject({ xtdh: editor.order.xtdh })
})

test('without a preview the template is not taken', async () => {
  const chooser = await editor.sms.selMsg() as ChooseTemplate
  await until(() => expect(chooser.list.rows.length).toBeGreaterThan(0))
  // The bill goes after the templates have loaded, so the list is intact and just the preview
  // fails. choose() then shows the error and returns before finish(), leaving `dxmb` empty and the
  // chooser open.
  backend.company.bills.remove(backend.company.bills.find('receivables', editor.id)!)
  await choose(chooser, '收款确认')
  expect([feedback.toast, editor.sms.dxmb, front()!.page === chooser]).toEqual(['单据不存在或已被删除！', '', true])
})

test('on an installation bill the template says whether the workman or the customer is addressed', async () => {
  // Adds the block with the workman's name and phone, which the receipt page is given just for
  // this test.
  Object.assign(editor, { installation: { azsf: '袁野', azsfdh: '13800000001' } })
  Object.assign(editor.client, { lxr: '何女士', lxdh: '13900000002' })
  // `ywdj` 9 selects the entry that lists the template codes addressed to the workman. 安装派工 is
  // among them; 安装预约 is not and falls back to `lxr` and `lxdh` of `client`.
  const address = ['/pages/sms/choose_sms', { flag: '单发', ywdj: 9 }] as const
  await choose(await open(...address) as ChooseTemplate, '安装派工')
  expect(editor.sms).toMatchObject({ jsr: '袁野', lxdh: '13800000001' })
  await choose(await open(...address) as ChooseTemplate, '安装预约')
  expect(editor.sms).toMatchObject({ jsr: '何女士', lxdh: '13900000002' })
})

test('the message of a delivery trip takes name, code and text of the template', async () => {
  const trip = { mbmc: '请选择', rwmc: '周末送货', mbbm: '', dxmb: '' }
  Object.assign(editor, { sms: trip })
  await choose(await open('/pages/sms/choose_mess', { flag: '单发', ywdj: 8 }) as ChooseTemplate, '送货通知')
  // `trip` itself is checked, so the values must be written into the existing object. The task
  // name 周末送货 gives way to the template's name.
  expect(trip).toEqual({ mbmc: '送货通知', rwmc: '送货通知', mbbm: expect.stringMatching(/^YJ_/), dxmb: expect.stringContaining('今日送货') })
})
