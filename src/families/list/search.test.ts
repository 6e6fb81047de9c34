/*
 * Drives list and chooser pages through their rendered search box, against a backend started
 * afresh for each test. A helper opens a page, mounts its view and returns functions that type,
 * tap and read text. Typing alone leaves the loaded rows as they are; a tap on the pending hint
 * loads the answer.
 */
import { beforeEach, expect, test } from 'vitest'
import { createApp, nextTick } from 'vue'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import { front, open } from '@/shell/stack'
import type { RecordEditor } from '../record/record-editor'
import type { ListPage } from './list-page'

beforeEach(async () => {
  startBackend()
  await logInAs('admin')
})

/** Opens a list or a chooser and types into its search. */
async function typeInto(address: string, text: string) {
  const page = await open(address) as ListPage
  await loaded(page)
  document.body.innerHTML = '<main></main>'
  createApp(front()!.view, { page }).mount('main')
  const input = document.querySelector<HTMLInputElement>('.van-search input')!
  const type = async (typed: string) => {
    input.value = typed
    input.dispatchEvent(new Event('input'))
    // Vue updates the DOM in a later tick, so reading at once would give the old text.
    await nextTick()
  }
  const tap = async (selector: string) => {
    document.querySelector<HTMLElement>(selector)!.click()
    await nextTick()
  }
  // A missing element reads as '', which is how a vanished hint is checked.
  const says = (selector: string) => document.querySelector(selector)?.textContent ?? ''
  await type(text)
  return { page, type, tap, says }
}

test('a list says that it does not answer what is typed, and a tap there searches', async () => {
  const { page, type, tap, says } = await typeInto('/pages/supplierrecord/supplierrecord_list', '木栖')
  expect(says('.pending-search')).toBe('以下还不是“木栖”的结果搜索')
  await tap('.pending-search')
  await loaded(page)
  expect([page.list.total, says('.pending-search')]).toEqual([1, ''])
  // Emptying the box loads nothing: the one row found still answers the earlier search.
  await type('')
  expect(says('.pending-search')).toBe('以下仍是“木栖”的结果显示全部')
})

test.each([
  ['/pages/supplierrecord/supplierrecord_list', '新到供应商', 'gysmc'],
  ['/pages/screen/supplier?type=1', '新到供应商', 'gysmc'],
  ['/pages/screen/xuanze?type=1', '13900001111', 'lxdh'],
  ['/pages/goodsrecord/goodsrecord_list', '新到地砖', 'spmc'],
])('what %s was searched for in vain (%s) begins a new record', async (address, text, field) => {
  const { page, tap, says } = await typeInto(address, text)
  await tap('.pending-search')
  await loaded(page)
  await until(() => expect(says('.list-end')).toContain(`没有找到“${text}”`))
  await tap('.list-end .button')
  // The list stays in front until the editor has opened; the failing expect makes until try again.
  const editor = await until(() => {
    const shown = front()!.page as RecordEditor
    expect(shown).not.toBe(page)
    return shown
  })
  expect(editor.header[field]).toBe(text)
})
