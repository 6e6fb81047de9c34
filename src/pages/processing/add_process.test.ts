/*
 * Tests the settlement of workshop work: picking lines from transfers, saving and committing them,
 * and keeping the amounts of a line consistent. Each test starts with a new backend and an empty
 * settlement. Transfers are put straight into the backend, and the pages are then driven as a user
 * would, while some requests go directly to the server to try its own rules.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Row } from '../../../server/company/bill-store'
import { loaded, logInAs, startBackend, until } from '../../../server/testing'
import { post } from '@/core/request'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'
import type ChooseProcessingCategory from '../process/choose_jiagong_type'
import type AddSettlement from './add_process'
import type SettlementLineEditor from './add_shop_mx'
import type { Amount } from './add_shop_mx'
import type ChooseTransferLines from './choose_bill'
import { newSettlementLine } from './line'

let backend: Backend
let page: AddSettlement

/**
 * Named like the fields of the bill, so it can fill the page's order as well as the master of a
 * direct request.
 */
const workshop = { dwbm: 'GYS012', jgdw: '诚信水刀加工' }

beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  page = await open('/pages/processing/add_process') as AddSettlement
})

/** Goods that were brought to a workshop, with two kinds of work on them */
function transfer(dwbm: string) {
  const { company } = backend
  // The price follows from the amount: 100 over a quantity of 10 gives 10, and 25.5 gives 2.55.
  const work = (jgje: number): Row => ({ mxid: company.newId(), jczbm: '100001', jglb: '切割', jjsl: 10, jgdj: jgje / 10, jgje })
  // The transfer names no customer itself; gldh ties it to an order, and the settled lines are
  // expected to have a khmc.
  return company.bills.add('allotment', { dwbm, lczt: '生效', gldh: company.bills.of('dinhuo')[0]!.header.xtdh }, { machining: [work(100), work(25.5)] })
}

async function choose() {
  // Works only once the order has a workshop; until then addLines shows a toast and opens no
  // chooser.
  const chooser = await page.addLines() as ChooseTransferLines
  await loaded(chooser)
  return chooser
}

test('work is settled once, with the workshop that has done it', async () => {
  const [own, foreign] = [transfer(workshop.dwbm), transfer('GYS011')]
  page.addLines()
  expect(feedback.toast).toBe('请先选择加工单位！')
  Object.assign(page.order, workshop)
  const chooser = await choose()
  // Of the four works in the backend, two belong to the chosen workshop.
  expect([chooser.list.total, chooser.selection.size]).toEqual([2, 0])
  chooser.tap(chooser.list.rows[0]!)
  chooser.confirm()
  // The work of 100 is held but not saved yet, and is already left out of the second offer.
  expect([(await choose()).list.rows.map(({ jgje }) => jgje), page.shopsum]).toEqual([[25.5], 100])
  ;(front()!.page as ChooseTransferLines).all()
  ;(front()!.page as ChooseTransferLines).confirm()
  expect([page.shopsum, page.orderdetail.list.map(({ dbdh, khmc }) => [dbdh, Boolean(khmc)])]).toEqual([125.5, [[own.header.xtdh, true], [own.header.xtdh, true]]])
  // With no handler chosen, saving fills one in.
  Object.assign(page.client, { jsr: '请选择', jsrId: '' })
  await page.save()
  expect(page.client.jsr).toBe('周建国')
  await page.save()
  await page.commit()
  // Once committed, the bill can't be altered and its work is no longer offered.
  expect([page.order.lczt, page.verify_alter(), (await choose()).list.total]).toEqual(['生效', false, 0])

  const save = (entry: Row, master: Row = {}) => post('processing_save', { master: { ...workshop, kdrq: '2026-03-02', ...master }, slaves: { dets: [{ dbjgmxid: entry.mxid, yfje: 1 }] } })
  const [settled, free] = [own.blocks.machining![0]!, foreign.blocks.machining![0]!]
  // Sent past the chooser, so the server itself must refuse: work already settled, work of another
  // workshop, and a missing workshop code. The same free work passes with the workshop that did
  // it.
  expect(await Promise.all([save(settled), save(free), save(free, { dwbm: '' }), save(free, { dwbm: 'GYS011' })])).toMatchObject([
    { ok: false }, { ok: false }, { error: '单位编码不能为空！' }, { ok: true },
  ])
})

test('price, amounts and quantity of a line agree', async () => {
  const editor = await open('/pages/processing/add_shop_mx', { type: 1, index: 0 }) as SettlementLineEditor
  const typed: [before: Row, field: Amount, typed: string, after: Row][] = [
    [{ jjsl: 10, qtje: 5 }, 'jgdj', '12.345', { jgdj: 12.35, jgje: 123.5, yfje: 128.5 }],
    [{ jjsl: 10, jgdj: 12.35, jgje: 123.5, qtje: 5 }, 'yfje', '200', { qtje: 76.5, jgje: 123.5, jgdj: 12.35 }],
    [{ jjsl: 8, qtje: 20 }, 'yfje', '200', { jgje: 180, jgdj: 22.5, qtje: 20 }],
    [{ jjsl: 3 }, 'jgje', '100', { jgdj: 33.33, yfje: 100 }],
    [{ jjsl: 0, jgdj: 7 }, 'jgje', '1,000', { jgdj: 7, yfje: 1000 }],
    [{ jgje: 30, qtje: 5 }, 'qtje', '', { qtje: 0, yfje: 30 }],
    [{ jgje: 30, yfje: 30 }, 'qtje', '五', { qtje: '', yfje: 30 }],
  ]
  for (const [before, field, text, after] of typed) {
    // The blank line comes first, so nothing is left over from the case before.
    Object.assign(editor.share, newSettlementLine(), before)
    editor.calculate(field, text)
    expect(editor.share).toMatchObject(after)
  }
})

test('a line takes the price of a chosen category; without an amount it is not stored', async () => {
  page.orderdetail.list = [{ ...newSettlementLine(), jjsl: 3, sm: '加急' }]
  await page.editLine(0)
  const editor = front()!.page as SettlementLineEditor
  editor.save()
  expect(feedback.toast).toBe('应付金额不能为空！')
  const chooser = await editor.chooseCategory() as ChooseProcessingCategory
  await until(() => expect(chooser.list.rows.length).toBeGreaterThan(1))
  const category = chooser.list.rows[0]!
  chooser.tap(category)
  editor.save()
  // The price taken is skdj; with 3 units and nothing else owed, yfje is three times that. The
  // remark shows that the other fields survive.
  expect(page.orderdetail.list[0]).toMatchObject({ jglbId: category.typeId, yfje: category.skdj * 3, sm: '加急' })
})
