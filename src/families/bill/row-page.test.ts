/*
 * Opens five row pages by address alone, with no bill below them, and expects each to return to
 * the index page.
 */
import { expect, test } from 'vitest'
import { logInAs, startBackend, until } from '../../../server/testing'
import { front, open } from '@/shell/stack'

test('what belongs to a bill leads back when it is opened by its address alone', async () => {
  startBackend()
  await logInAs('admin')
  // Gives back() a page to return to.
  await open('/pages/index/index')
  for (const address of ['/pages/dinhuo/add_shop_mx', '/pages/expend/add_shop_mx', '/pages/dispatch/add_shop_mx', '/pages/processing/add_shop_mx', '/pages/goods/choose_shop']) {
    await open(address)
    await until(() => expect(front()!.path).toBe('/pages/index/index'))
  }
})
