/*
 * Runs the attachment model against the sample server, from login to the refusals that the server
 * gives. One model serves the tests on receivables and is pointed at another bill by each load;
 * the test on staff records makes its own. Every test begins with a fresh company and an admin
 * session.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend } from '../../../server/testing'
import { billKinds } from '@/shared/bill-kinds'
import { recordKinds } from '@/shared/record-kinds'
import { post } from '@/core/request'
import { session } from '@/core/session'
import { feedback } from '@/shell/feedback'
import { Attachments } from './attachments'

let backend: Backend
const attachments = new Attachments(() => billKinds.receivables.billType!)
const note = () => new File(['paid'], 'note.txt', { type: 'text/plain' })
const receipt = (state: string) => backend.company.bills.of('receivables').find(({ header }) => header.lczt === state)!

beforeEach(async () => {
  // The backend has to replace fetch before the login, which is itself a request.
  backend = startBackend()
  await logInAs('admin')
})

test('a file is shown once, although the record is read while it is sent, and the session stays out of the log', async () => {
  await attachments.load(receipt('制订').id)
  const { fetch } = backend
  // Slips a load in between the server storing the file and the app reading the reply to its
  // upload. The list then holds the file already, and the upload must not add it a second time.
  globalThis.fetch = async (input, options) => {
    const response = await fetch(input, options)
    if (String(input).includes('upload')) await attachments.load(attachments.billId)
    return response
  }
  await attachments.send(note())
  expect(attachments.files.map(({ fileName }) => fileName)).toEqual(['note.txt'])
  expect(JSON.stringify(backend.company.log)).not.toContain(session()!.token)
  await attachments.remove(attachments.files[0]!)
  expect(attachments.files).toEqual([])
})

test('a file for which the company has no space left is refused', async () => {
  // Only the name and the size are given, so 768 * 2 ** 20 bytes are counted as used without being
  // held in memory.
  backend.company.files.add({ name: 'old.zip', size: 768 * 2 ** 20 } as File)
  await attachments.load(receipt('制订').id)
  await attachments.send(note())
  expect([feedback.toast, attachments.files]).toEqual(['附件空间不足！', []])
})

test('only who may read staff records sees their files', async () => {
  const contract = new Attachments(() => recordKinds.staffrecord.billType!)
  await contract.load(backend.company.staff[0]!.employId)
  await contract.send(note())
  expect(contract.files).toHaveLength(1)
  await logInAs('limin')
  const reply = await post('attachment_lilst', { billId: contract.billId, billType: recordKinds.staffrecord.billType })
  expect(reply).toMatchObject({ ok: false, error: '您没有此操作的权限！' })
  // The refused load leaves the files of the first employee in the model. The count is told only
  // for the record whose files were last read, so it shows a dash here instead of 1.
  await contract.load(backend.company.staff[1]!.employId)
  expect(contract.count).toBe('—')
})

test('the files of an effective bill stay as they are', async () => {
  await attachments.load(receipt('生效').id)
  await attachments.send(note())
  expect([feedback.toast, attachments.files]).toEqual(['生效状态的单据不能修改附件！', []])
})
