/*
 * Tests the brand pages together with the pages that depend on them: the supplier and goods
 * choosers, and the lists from which one or several brands are picked. Each test begins with a
 * newly started backend and a login as admin. The helpers open a page and wait until it has its
 * data; the tests then act through the page's methods and compare its fields, or the backend's own
 * records, with what is expected.
 */
import { billKinds } from '@/shared/bill-kinds'
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import type { Paging } from '@/core/paging'
import type { GoodsRow } from '@/shared/endpoints/catalogue'
import type { Chooser } from '@/families/chooser/chooser'
import type { Page } from '@/shell/page'
import { open } from '@/shell/stack'
import type BrandEditor from './add_brand'
import type Brands from './brand_list'
import type ChooseBrands from './choose_multiple_brand'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})


/**
 * Waits for the list to load, because callers read its rows at once. The type parameter is only
 * the caller's word for which page stands at the address.
 */
async function openList<T extends { list: { state: string } } = Brands>(address = 'brandrecord/brand_list'): Promise<T> {
  const page = await open(`/pages/${address}`) as unknown as T
  await loaded(page)
  return page
}

async function openBrand(name?: string): Promise<BrandEditor> {
  // Finds the id through the brand list, which therefore stays open below the editor. Without a
  // name there is no id, and the editor opens for a new brand.
  const id = name && (await openList()).list.rows.find(({ ppmc }) => ppmc === name)!.brandId
  const page = await open('/pages/brandrecord/add_brand', id ? { id } : {}) as BrandEditor
  await until(() => expect(page.reading).toBe(false))
  return page
}

test('a brand keeps the supplier from the chooser, and a copy becomes a brand of its own', async () => {
  const page = await openBrand()
  page.order.ppmc = '新星瓷业'
  const suppliers = await openList<Chooser<{ gysbm: string, gysmc: string }>>('screen/supplier?qy=true&type=1')
  const { gysbm, gysmc } = suppliers.list.rows[2] as { gysbm: string, gysmc: string }
  // The chooser was opened on top of the editor, so the tapped supplier lands in `page.client`.
  suppliers.tap(suppliers.list.rows[2] as { gysbm: string, gysmc: string })
  page.order.tmkc = true
  await page.save()
  const { brandId, ppbh } = page.order
  expect([page.client, page.tmEdit, ppbh]).toEqual([{ gysbm, gysmc }, true, 'PP014'])

  // After `copy` the same page holds an unsaved brand: saving it gives the next number, PP015
  // after PP014, and another id, while the name and flags carry over.
  page.copy()
  expect(page.heading).toBe('新增品牌档案')
  await page.save()
  expect(page.order).toMatchObject({ ppmc: '新星瓷业', ppbh: 'PP015', tmkc: true })
  expect(page.order.brandId).not.toBe(brandId)

  // A supplier that has been taken out must stay out after the save, not return from the stored
  // record.
  Object.assign(page.client, { gysbm: '', gysmc: '' })
  await page.save()
  expect(page.client).toEqual({ gysbm: '', gysmc: '' })
})

test('goods are bought from whom the record of their brand names, whatever the two are called', async () => {
  const page = await openBrand('东麓陶瓷')
  const offered = async (gysmc: string) => {
    const { gysbm } = backend.company.suppliers.find((supplier) => supplier.gysmc === gysmc)!
    const goods = await openList<{ list: Paging<GoodsRow> }>(`goods/choose_shop?ordertype=${billKinds.purchase.lines.type}&gysbm=${gysbm}`)
    // Several goods share a brand, so the set reduces the rows to the distinct brand names.
    return [...new Set(goods.list.rows.map(({ ppmc }) => ppmc))]
  }
  expect([await offered('东麓陶瓷股份'), await offered('青禾陶艺')]).toEqual([['东麓陶瓷'], ['青禾陶艺']])
  Object.assign(page.client, backend.company.suppliers.find(({ gysmc }) => gysmc === '佳美五金'))
  await page.save()
  expect(await offered('佳美五金')).toEqual(['东麓陶瓷'])
})

test('goods follow the new name of their brand, and who chooses a brand sees it, unless it is disabled', async () => {
  // Counted before the renaming, since the goods give up the old name with it.
  const sold = backend.company.goods.filter(({ ppmc }) => ppmc === '木栖').length
  const page = await openBrand('木栖')
  page.order.ppmc = '木栖居'
  await page.save()
  expect(backend.company.goods.filter(({ ppmc }) => ppmc === '木栖居')).toHaveLength(sold)
  const offered = async () => (await openList<Chooser<{ ppmc: string }>>('brandrecord/choose_brand')).list.rows.map(({ ppmc }) => ppmc)
  expect(await offered()).toContain('木栖居')
  const list = await openList()
  const row = list.list.rows.find(({ ppmc }) => ppmc === '木栖居')!
  list.selection.add(row.brandId, row)
  await list.using(false)
  expect(await offered()).not.toContain('木栖居')
})

test('several brands are added to those that a bill holds already', async () => {
  const order = { dtpp: '', dtppId: '' }
  const choose = async (index: number) => {
    const page = await openList<ChooseBrands>('brandrecord/choose_multiple_brand?type=1')
    const row = page.list.rows[index]!
    page.tap(row)
    page.confirm()
    return row
  }
  Object.assign(await open('/pages/some/opener') as Page, { order })
  // The choices run one after the other, second row first, and both write to the same `order`. The
  // second choice must therefore append to the first, which gives the order second, first in names
  // and ids alike.
  const [second, first] = [await choose(1), await choose(0)]
  expect(order).toEqual({ dtpp: `${second.ppmc},${first.ppmc}`, dtppId: `${second.brandId},${first.brandId}` })
})
