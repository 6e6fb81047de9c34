/*
 * Runs the repair pages against a backend started afresh for each test, and checks both what the
 * page shows and what the backend has stored. begin walks from an empty repair through the list of
 * installations to a chosen line, and the tests go on from there: fees, a change of customer or
 * basis, and the order made of the parts. Loading and saving are asynchronous, so the steps wait
 * through loaded, until or rest.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { customerOf } from '../../../server/company/customers'
import { loaded, logInAs, loseReply, startBackend, until } from '../../../server/testing'
import type { SalesLine } from '@/shared/goods-line'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type ChooseCustomer from '../screen/xuanze'
import type AddMaintenance from './add_maintenance'
import type PartEditor from './add_part_mx'
import type RepairedLineEditor from './add_shop_mx'
import type ChooseInstallation from './choose_installation'
import type ChooseInstalledLines from './choose_installation_mx'

let backend: Backend
let installation: Bill

/** A customer at whose home 20 m² are installed */
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  const { bills, customers, newId } = backend.company
  const { spbm, spmc, spgg, dw } = backend.company.goods[0]!
  // Worker names, phones and codes are comma lists that match by position: in ',139' the first
  // worker has no phone. The fee is 20 × 15 = 300.
  installation = bills.add('installation', { ...customerOf(customers[0]!), lczt: '生效', azsf: '袁野,老周', azsfdh: ',139', azsfgh: 'YG028,WL005', azfze: 300 }, {
    detail: [{ detailId: newId(), spbm, spmc, spgg, dw, spdj: '优等品', bcazsl: 20, jfsl: 20, azfdj: 15, azfje: 300, jhdj: 15, jhje: 300, cksl: 30, yazsl: 0 }],
  })
})

/**
 * Holds a test until the page is neither reading nor busy; the fields checked next may be stale
 * before that.
 */
const rest = (page: AddMaintenance) => until(() => expect([page.reading, page.busy]).toEqual([false, false]))

/** A repair of what was installed, as it is taken from the installation bill */
async function begin() {
  const page = await open('/pages/maintenance/add_maintenance') as AddMaintenance
  // Written to the block itself, past the setter of the page. That setter would only reset gldh,
  // which is still unchosen.
  page.maintenance.wxyj = '安装单号'
  const bills = await page.chooseSource() as ChooseInstallation
  await loaded(bills)
  const lines = await bills.tap(bills.list.rows.find(({ installationId }) => installationId === installation.id)!) as ChooseInstalledLines
  await loaded(lines)
  lines.tap(lines.list.rows[0]!)
  lines.confirm()
  // Confirming closes both choosers, so the repair is in front again.
  expect(front()!.page).toBe(page)
  return page
}

test('a repair takes customer and lines from the installation, but not what that has cost', async () => {
  const page = await begin()
  const { xtdh, khbm } = installation.header
  expect([page.client.khbm, page.maintenance]).toMatchObject([khbm, { gldh: xtdh, yfwsf: '袁野,老周', ysfdh: ',139' }])
  // The quantity 20 is taken over as repaired and as charged, but price 15 and amount 300 are left
  // empty. azid keeps the link to the installed line.
  expect(page.orderdetail.list).toMatchObject([{ wxsl: 20, goods_num: 20, jhdj: '', jhje: '', ydjlx: '安装单', yxtdh: xtdh, azid: installation.blocks.detail![0]!.detailId }])

  await page.getIndex(page.orderdetail.list[0]!, 0)
  const editor = front()!.page as RepairedLineEditor
  // Only the charged quantity counts for the fee: 3 × 12.5 = 37.5, though 2 are repaired.
  editor.calculate('wxsl', '2', undefined)
  editor.calculate('goods_num', '3', 'sl')
  editor.calculate('jhdj', '12.5', 'jhdj')
  editor.save()
  await page.save()
  await rest(page)
  expect([page.repaired, page.feeTotal]).toEqual([2, 37.5])
  expect(backend.company.bills.find('maintenance', page.id)).toMatchObject({
    header: { wxfze: 37.5, gldh: xtdh }, blocks: { detail: [{ wxsl: '2', jfsl: '3', wxfdj: '12.5', wxfje: 37.5, azid: installation.blocks.detail![0]!.detailId }] },
  })
  // A repair that refers to the installation blocks its rollback, and the refusal names the
  // repair.
  expect(await post('installation_rollback', { ids: installation.id })).toMatchObject({ ok: false, error: expect.stringContaining(page.maintenance.xtdh) })
})

test('a repair for somebody else, or on another basis, names nothing that was done for the customer before', async () => {
  const page = await begin()
  const other = backend.company.customers[1]!
  // Declining comes first and must leave customer, earlier work and line as they were; agreeing
  // then clears them for the other customer.
  for (const agrees of [false, true]) {
    const chooser = await open('/pages/screen/xuanze', { type: 1, qy: true }) as ChooseCustomer
    await loaded(chooser)
    chooser.tap(chooser.list.rows.find(({ khbm }) => khbm === other.khbm)!)
    // The dialog may not have opened yet, so the answer is given through until.
    await until(() => feedback.dialogs[0]!.answer(agrees))
    await until(() => expect([page.client.khbm, page.maintenance.gldh, page.maintenance.yfwsf, page.orderdetail.list.length])
      .toEqual(agrees ? [other.khbm, '请选择', '', 0] : [installation.header.khbm, installation.header.xtdh, '袁野,老周', 1]))
  }
  // The change of customer has emptied gldh, so it is filled by hand to show that the setter of
  // wxyj resets it.
  page.maintenance.gldh = installation.header.xtdh
  page.wxyj = '手工录入'
  expect(page.maintenance.gldh).toBe('请选择')
})

test('parts become one order, whatever becomes of the reply, and are closed from then on', async () => {
  const page = await begin()
  await page.addParts()
  expect(feedback.toast).toBe('请先确认勾选派单信息的更换配件！')
  page.maintenance.ghpj = true
  const { spbm, spmc, goodsId } = backend.company.goods[1]!
  // Put straight into the list, without the goods page. 100 × 0.8 = 80 a piece, and 2 of them make
  // 160.
  page.partdetail.list = [{ spbm, spmc, goodsId, mxid: '', spdj: '优等品', ckbm: 'CK01', goods_num: 2, ybzdj: 100, bzdj: 100, jk: 0.8, jhdj: 80, jhje: 160, jqje: 200 } as unknown as SalesLine]
  await page.save()
  expect(page.maintenance.ghpj).toBe(true)
  await page.commit()
  expect(page.partdetail.list).toMatchObject([{ goods_num: 2, jhje: 160, jk: 0.8 }])

  const { bills } = backend.company
  const orders = () => bills.of('dinhuo').filter(({ header }) => header.gldh === page.maintenance.xtdh)
  // The order is made but its reply is lost. The page must find that out by itself and not make a
  // second one.
  loseReply(backend, 'maintenance_generateOrder')
  const generating = page.actions.find(({ main }) => main)!.run()
  await until(() => feedback.dialogs[0]!.answer(true))
  await generating
  await rest(page)
  // One order exists, sfxd is set, and with it the main action that would make another is gone.
  expect([orders().length, page.maintenance.sfxd, page.actions.some(({ main }) => main)]).toEqual([1, true, false])
  expect(orders()[0]).toMatchObject({ header: { dhyj: '维修单', zje: 160 }, blocks: { detail: [{ spbm, sl: '2', jhdj: '80' }] } })

  // A rollback makes the bill editable again, but the parts stay closed because sfxd is still set.
  await page.rollback()
  await page.addParts()
  expect(feedback.toast).toBe('当前维修单已生成订单，不允许修改。')
  await page.openPart(page.partdetail.list[0]!, 0)
  expect((front()!.page as PartEditor).readonly).toBe(true)
})
