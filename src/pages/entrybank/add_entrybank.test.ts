import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/core/backend'
import type { Bill, Row } from '../../../server/core/bill-store'
import { owedBy, payableLedger } from '../../../server/core/payables'
import { purchasing } from '../../../server/core/purchasing'
import { stockLevels } from '../../../server/core/stock'
import { loaded, logInAs, openList, startBackend, until } from '../../../server/testing'
import { unchosen } from '@/core/input'
import { sumOf } from '@/core/numbers'
import { post } from '@/core/request'
import { fees } from '@/families/storage/fees'
import { feedback } from '@/shell/feedback'
import { back, front, open } from '@/shell/stack'
import type AddStorage from './add_entrybank'
import type StorageLineEditor from './add_shop_mx'
import type ChoosePurchase from './choose_purchase'
import type ChoosePurchaseLines from './choose_purchase_mx'
import type Storages from './entrybank_list'

let backend: Backend

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
})

const maker = { gysbm: 'GYS002', gysmc: '远山砖业集团' }
const [freight] = fees as [(typeof fees)[0]]

/** An effective purchase of some tiles that nobody else trades; `sl` of each line */
function purchase(...quantities: number[]): Bill {
  const { company } = backend
  const { spbm, spmc, spgg } = company.goods.find(({ bzgg }) => bzgg)!
  return company.bills.add('purchase', { ...maker, lczt: '生效' }, {
    detail: quantities.map((sl, index): Row => ({
      detailId: company.newId(), spbm, spmc, spgg, spdj: '优等品', pc: `T${index}`, ckbm: 'CK01', ckmc: '一号仓', dw: '片', fzgg: 1, bzgg: 4, sl, dj: 20, je: sl * 20,
    })),
  })
}

async function openStorage(id?: number) {
  const page = await open('/pages/entrybank/add_entrybank', id ? { id } : {}) as AddStorage
  await until(() => expect(page.reading).toBe(false))
  return page
}

const stockOf = (pc: string) => sumOf(stockLevels(backend.company).filter((level) => level.pc === pc), ({ balance }) => balance)
const owedTo = (firm: string) => owedBy(payableLedger(backend.company).filter(({ gysbm }) => gysbm === firm))

test('what is received raises the stock and what is owed once it is reviewed, and all of it can be taken back', async () => {
  const order = purchase(60)
  Object.assign(order.blocks.detail![0]!, { qxsl: 10 })
  const before = [owedTo(maker.gysbm), owedTo('GYS009')]
  const page = await openStorage()
  Object.assign(page.client, maker)
  page.changeBasis('采购单号')
  await page.choosePurchase()
  const bills = front()!.page as ChoosePurchase
  await loaded(bills)
  await bills.tap(bills.list.rows.find(({ purchase_id }) => purchase_id === order.id)!)
  const lines = front()!.page as ChoosePurchaseLines
  await loaded(lines)
  lines.confirm()
  expect(front()!.page).toBe(page)
  expect([page.bills.gldh, page.orderdetail.list.map(({ goods_num, cgje, rkje }) => [goods_num, cgje, rkje])]).toEqual([order.header.xtdh, [[50, 1000, 1000]]])

  Object.assign(page.client, { ysbm: 'GYS009', ysgs: '恒通物流' })
  page.setFee(freight, '100')
  expect(page.landed).toBe(1100)
  await page.save()
  const state = () => [page.bills.lczt, stockOf('T0'), owedTo(maker.gysbm) - before[0]!, owedTo('GYS009') - before[1]!]
  const take = async (label: string) => {
    await page.actions.find((action) => action.label === label)!.run()
    return state()
  }
  expect(await take('物流审核')).toEqual(['财务审核', 0, 0, 0])
  expect(await take('财务审核')).toEqual(['生效', 50, 1000, 100])
  const { rksl, rkwglsl } = purchasing(backend.company).purchase(order.blocks.detail![0]!)
  expect([rksl, rkwglsl]).toEqual([50, 0])
  expect(await take('财务回退')).toEqual(['财务审核', 0, 0, 0])
  expect(await take('物流回退')).toEqual(['制订', 0, 0, 0])
})
