import { expect, test } from 'vitest'
import { post } from '../../src/core/request'
import { customerOf } from '../company/customers'
import { logInAs, startBackend } from '../testing'
import { stockLevels } from './stock'

test('goods are set aside once, and who leaves open which batch they get draws on what is free', async () => {
  const { company } = startBackend()
  await logInAs('admin')
  const { bills, customers, goods, newId, stock } = company
  const [spbm, place] = ['新砖', stock[0]!]
  goods.push({ ...goods[0]!, spbm })
  for (const pc of ['甲', '乙']) stock.push({ ...place, spbm, pc, opening: 6 })
  const delivery = (pc: string, sl: number) => bills.add('delivery', { ...customerOf(customers[0]!), ckyj: '手工录入' }, {
    detail: [{ mxid: newId(), spbm, spmc: spbm, spdj: place.spdj, ckbm: place.ckbm, pc, sl }],
  })
  const run = async (action: 'occupy' | 'commit', { id }: { id: number }) => (await post(`delivery_${action}`, { deliveryId: id })).ok

  const [named, any, large, late] = [delivery('甲', 4), delivery('', 5), delivery('', 4), delivery('', 3)]
  expect([await run('occupy', named), await run('occupy', any), await run('occupy', large), await run('occupy', late)]).toEqual([true, true, false, true])
  expect([await run('commit', large), await run('commit', any), await run('commit', late), await run('commit', named)]).toEqual([false, true, true, true])
  expect(stockLevels(company).filter((level) => level.spbm === spbm).map(({ balance }) => balance)).toEqual([0, 0])
})
