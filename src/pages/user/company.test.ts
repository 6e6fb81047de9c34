import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, startBackend, until } from '../../../server/testing'
import { session } from '@/core/session'
import { writeInto } from '@/core/write-back'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type CompanyPage from './company'

let backend: Backend
let page: CompanyPage

const loaded = () => until(() => expect(page.state).not.toBe('loading'))
const names = () => page.verifys.list.map(({ bmmc }) => bmmc)

async function openCompany() {
  page = await open('/pages/user/company') as CompanyPage
  await loaded()
}

function addStore(bmId: number, bmmc: string, lxdz: string) {
  page.clickHxmx()
  writeInto(page, { verifyys: { bmId, bmmc }, isscreen: 1 })
  page.verifyys.lxdz = lxdz
  page.saveverifyys()
}

async function remove(index: number) {
  const asked = page.removeM(page.verifys.list[index]!)
  await until(() => feedback.dialogs[0]!.answer(true))
  await asked
}

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  await openCompany()
})

test('changed fields, cleared ones included, and the stores are kept by the server', async () => {
  Object.assign(page.order, { qyjc: '云锦', lxcz: '' })
  addStore(7, '城南店', '城南路1号')
  await remove(0)
  await page.save()
  // A second save must not add the new store once more.
  await page.save()
  expect(feedback.toast).toBe('保存成功！')
  await openCompany()
  expect(page.order).toMatchObject({ qyjc: '云锦', lxcz: '', city: '佛山市' })
  expect(names()).toEqual(['建材城店', '开发区店', '城南店'])
  expect([backend.company.shortName, session()!.projectinfo.qyjc]).toEqual(['云锦', '云锦'])
})

test('edits are not left behind without a question, until they are saved', async () => {
  expect(page.unsaved).toBe('')
  page.order.bz = '周一盘点'
  expect(page.unsaved).not.toBe('')
  await page.save()
  expect(page.unsaved).toBe('')
  await remove(0)
  expect(page.unsaved).not.toBe('')
})

test('a store needs its department and address; an edited one keeps its place', async () => {
  page.clickHxmx()
  const told = []
  for (const change of [{}, { bmmc: '请选择' }, { bmmc: '城南店' }]) {
    Object.assign(page.verifyys, change)
    page.saveverifyys()
    told.push(feedback.toast)
  }
  expect([told, page.storeShown, names().length]).toEqual([['请选择部门！', '请选择部门！', '请输入联系地址！'], true, 3])

  addStore(7, '城南店', '城南路1号')
  page.up(page.verifys.list[3]!)
  page.verifyys.lxdh = '0757-1'
  expect(page.verifys.list[3]!.lxdh).toBe('')
  page.saveverifyys()
  expect(page.verifys.list.map(({ rowno, lxdh }) => [rowno, lxdh.slice(0, 6)]).at(-1)).toEqual([4, '0757-1'])
  await remove(3)
  expect([names().length, page.verifys.delid]).toEqual([3, []])
})

test('a blocked word is refused in the fields, not in the notes of stores', async () => {
  page.verifys.list[0]!.sm = 'http://a.example'
  await page.save()
  expect(feedback.toast).toBe('保存成功！')
  page.order.qywz = 'HTTPS://a.example'
  await page.save()
  expect(feedback.toast).toBe('保存信息含有特殊字符！')
})

test('a company that could not be read is never overwritten; a save without the right is refused', async () => {
  globalThis.fetch = () => Promise.reject(new TypeError('offline'))
  await page.initialize()
  expect([page.state, page.failure]).toEqual(['error', '请求失败！'])
  globalThis.fetch = backend.fetch
  await logInAs('wangqiang')
  await openCompany()
  expect(page.maySave).toBe(false)
  await page.save()
  expect(feedback.toast).toBe('您没有此操作的权限！')
})
