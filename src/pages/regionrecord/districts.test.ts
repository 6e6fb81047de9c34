/*
 * Tests the district pages against a backend that runs with them: the chooser, the editor and the
 * list. Pages are opened through the shell's stack, driven by their own methods, and then compared
 * with the company's data or with the page below. Much of the work is asynchronous, so the tests
 * wait with `until` before they read a result.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { logInAs, openList, startBackend, until } from '../../../server/testing'
import type { District } from '@/shared/endpoints/districts'
import { unchosen } from '@/shared/input'
import type { Chooser } from '@/families/chooser/chooser'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type AddCustomer from '../yixiang/add_customer'
import type DistrictEditor from './add_region'
import type ChooseDistrict from './choose_region'
import type Districts from './region_list'

let backend: Backend

beforeEach(async () => {
  // The tests change the company's records in place, so the backend is started before each of
  // them.
  backend = startBackend()
  await logInAs('admin')
})

/**
 * Without an `id` this opens an empty form. It waits until `reading` is false, because fields that
 * were set earlier could be overwritten by the record that arrives.
 */
async function openEditor(id?: number): Promise<DistrictEditor> {
  const page = await open('/pages/regionrecord/add_region', { id }) as DistrictEditor
  await until(() => expect(page.reading).toBe(false))
  return page
}

test('a district that is added from its chooser can be chosen on return', async () => {
  const chooser = await open('/pages/regionrecord/choose_region') as ChooseDistrict
  await chooser.add()
  const page = front()!.page as DistrictEditor
  page.order.xqmc = '新城花园'
  await page.save()
  // Saving leaves the editor in front, so it takes `back()` to return to the chooser. The chooser
  // must then show the new district in its first row without being asked to reload.
  expect(front()!.page).toBe(page)
  back()
  await until(() => expect(chooser.list.rows[0]?.xqmc).toBe('新城花园'))
})

// Six choices on one customer form, each starting from the address that the one before left
// behind, so their order matters.
test('a district brings its address, but what was typed is lost only if the user says so', async () => {
  const lead = await open('/pages/yixiang/add_customer') as AddCustomer
  const [own, other] = backend.company.districts
  /** Chooses a district, and one of the addresses that are offered then. */
  async function choose({ archiveId }: District, choice?: string) {
    const chooser = await openList<ChooseDistrict>('/pages/regionrecord/choose_region')
    chooser.tap(chooser.list.rows.find((row) => row.archiveId === archiveId)!)
    // The sheet is read right after the tap, without waiting. A call without `choice` expects that
    // no question comes up; otherwise the page would never return to `lead`.
    if (choice) feedback.sheet!.answer(feedback.sheet!.choices.indexOf(choice))
    await until(() => expect(front()!.page).toBe(lead))
    return [lead.client.ssxq, lead.client.shdz]
  }
  expect(await choose(own!)).toEqual([own!.xqmc, own!.xqdz])
  // The address now in the form is that of a listed district, so it doesn't count as typed and is
  // replaced without a question.
  expect(await choose(other!)).toEqual([other!.xqmc, other!.xqdz])
  // With no district chosen before, a bare home number can be joined to the district's address.
  // Three choices are offered: joined, as typed, and the district's address alone.
  Object.assign(lead.client, { ssxq: unchosen, shdz: '3栋501' })
  const whole = `${own!.xqdz}3栋501`
  expect(await choose(own!, whole)).toEqual([own!.xqmc, whole])
  // The typed address already contains the district's name, so it stays without a question. For
  // the other district it is foreign text, and the user chooses between keeping and replacing it.
  const named = lead.client.shdz = `${own!.xqmc}3栋1201`
  expect(await choose(own!)).toEqual([own!.xqmc, named])
  expect(await choose(other!, named)).toEqual([other!.xqmc, named])
  expect(await choose(other!, other!.xqdz)).toEqual([other!.xqmc, other!.xqdz])
})

test('the responsible branch is saved with its id', async () => {
  const [district] = backend.company.districts
  const page = await openEditor(district!.archiveId)
  const chooser = await open('/pages/department/choose_actuator', { type: 2 }) as Chooser<{ id: number, name: string }>
  await until(() => expect(chooser.list.rows).toHaveLength(4))
  // The fourth of the four rows. Its numeric id must reach the record as a string, next to the
  // name.
  const shop = chooser.list.rows[3]!
  chooser.tap(shop)
  await page.save()
  expect(district).toMatchObject({ zrjg: shop.name, zrjgId: String(shop.id) })
})

test('a copy is saved as a district of its own; a place that is known only in words stays', async () => {
  const { districts } = backend.company
  const [district] = districts
  // Leaves the region in words only: with province, city and district empty, the copy must still
  // be saved with the old `ssdq`.
  Object.assign(district!, { province: '', city: '', district: '', ssdq: '苏州吴中' })
  const page = await openEditor(district!.archiveId)
  page.copy()
  expect([page.heading, page.actions.map(({ label }) => label)]).toEqual(['新增小区档案', ['复制', '保存']])
  page.order.xqmc = '翠湖花园二期'
  await page.save()
  // The copy stands first with a number of its own, and the original keeps its name and number
  // behind it.
  expect(districts.slice(0, 2)).toMatchObject([{ xqmc: '翠湖花园二期', xqbh: 'XQ033', ssdq: '苏州吴中' }, { xqmc: '翠湖花园', xqbh: 'XQ001' }])
})

test('the list shows disabled districts when asked to, and those of one type', async () => {
  const page = await open('/pages/regionrecord/region_list') as Districts
  // The 31 are counted while the filter for enabled districts is on, as it is from the start.
  await until(() => expect(page.list.total).toBe(31))
  const [type] = page.tabs
  const enabled = page.filters.find(({ label }) => label === '启用') as unknown as { on: boolean }
  type!.chosen = { title: '工程' }
  await page.reload()
  expect(page.list.total).toBe(4)
  enabled.on = false
  await page.reload()
  // An enabled row gives `true`, a disabled one its name. Switching the filter off therefore adds
  // the one disabled district to the four enabled ones, rather than showing disabled ones alone.
  expect(page.list.rows.map(({ xqmc, qy }) => qy || xqmc)).toEqual([true, true, true, true, '城南客运站'])
})
