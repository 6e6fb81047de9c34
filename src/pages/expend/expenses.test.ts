/*
 * Runs the pages for expenses, deferred costs, requests, reimbursements and other income against a
 * test backend, and checks both the pages and the stored bills. Each test begins with a new
 * backend, a login as admin and one stock-in whose freight is unpaid. The helpers build on the
 * stack of pages: edit opens a bill, take opens a chooser above it and writes into it, and settle
 * enters the amount paid. Questions and refusals pass through the shared feedback, where answer
 * and refused pick them up.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Backend } from '../../../server/backend'
import type { Bill } from '../../../server/company/bill-store'
import { costPostings } from '../../../server/money/expenses'
import { fundMovements } from '../../../server/money/funds'
import { owedBy, payableLedger } from '../../../server/money/payables'
import { logInAs, loseReply, openList, startBackend, until } from '../../../server/testing'
import { dayAfter, getNowDay } from '@/shared/dates'
import { sumOf } from '@/shared/numbers'
import { post } from '@/core/request'
import type { BillEditor } from '@/families/bill/bill-editor'
import { feedback } from '@/shell/feedback'
import { open } from '@/shell/stack'
import type AddRequest from '../cost/add_cost'
import type AddIncome from '../income/add_income'
import type AddDeferred from '../prepaid/add_prepaid'
import type AddReimbursement from '../reimburse/add_reimburse'
import type AddExpense from './add_expend'
import type EditRow from './add_shop_mx'
import type ChooseAmounts from './choose_gldj'

let backend: Backend
let storage: Bill

/** Goods for 1,000 have come in, and their freight of 300 is owed to a carrier. */
beforeEach(async () => {
  backend = startBackend()
  await logInAs('admin')
  storage = backend.company.bills.add('entrybank', {
    lczt: '生效', kdrq: getNowDay(), gysbm: 'A', gysmc: '厂家', ysbm: 'B', ysgs: '车队', zje: 1000, zyf: 300,
  }, { detail: [{ detailId: 1, spbm: 'X', sl: 1 }] })
})

/**
 * The dialog may appear only after a request, so the attempt is repeated until there is one to
 * answer.
 */
const answer = (confirmed: boolean) => until(() => feedback.dialogs[0]!.answer(confirmed))

async function edit<Page extends BillEditor>(address: string, id?: unknown): Promise<Page> {
  const page = await open(address, { id }) as Page
  // Waits for the record, so that loading can't overwrite what a test enters next.
  await until(() => expect(page.reading).toBe(false))
  return page
}
const editExpense = (id?: unknown) => edit<AddExpense>('/pages/expend/add_expend', id)

/** Ticks the amounts with these numbers, and takes them over. */
async function take(type: number, ...numbers: string[]) {
  // The receiving bill must be in front at this moment, as the chooser writes to the page below
  // it.
  const chooser = await openList<ChooseAmounts>('/pages/expend/choose_gldj', { type })
  // Each number is searched on its own and its first hit ticked, so the ticks must outlast a new
  // search.
  for (const xtdh of numbers) {
    chooser.searchinfo = xtdh
    await chooser.search()
    chooser.tap(chooser.list.rows[0]!)
  }
  chooser.confirm()
}

async function settle(page: AddExpense | AddIncome, amount: number) {
  // Must finish first, since the next statement needs an account row to fill.
  await page.account.bcysbtn()
  page.account.list[0]!.jsje = amount
  page.account.accountsave()
}

/** 提交, 回退 and the like that the server refuses say why in a dialog. */
async function refused(action: unknown): Promise<string> {
  // The action comes in as a running promise. Awaiting it before the dialog is answered would
  // hang, because it ends only after the answer.
  await until(() => expect(feedback.dialogs[0]?.content).toBeTruthy())
  const reason = feedback.dialogs[0]!.content!
  await answer(true)
  await action
  return reason
}

test('a row is edited as a copy that keeps what it came with, and all rows can be given the same apportionment', async () => {
  const page = await editExpense()
  const editor = await page.orderdetail.add() as EditRow
  // The category is checked before the amount: the empty row fails on the first, and an amount of
  // 0 shows up only once a category is set.
  editor.save()
  expect(feedback.toast).toBe('请选择支出类别！')
  editor.share.zclb = '办公费'
  editor.setAmount('0')
  editor.save()
  expect(feedback.toast).toBe('支出金额必须大于0！')
  editor.setAmount('1,234,567.5')
  editor.save()
  // Adds fields that the row editor was not given by hand, to see that saving an edited copy
  // doesn't drop them.
  Object.assign(page.orderdetail.list[0]!, { fylb: '报销单', more: 1 })
  const again = await page.orderdetail.edit(0, true) as EditRow
  again.share.ftbm = '财务部'
  // Before save the row in the list still has its empty department, which shows that the editor
  // holds a copy.
  expect([page.orderdetail.list[0]!.ftbm, page.orderdetail.shopsum]).toEqual(['', 1_234_567.5])
  again.save()
  expect(page.orderdetail.list).toEqual([expect.objectContaining({ ftbm: '财务部', fylb: '报销单', more: 1, ftrq: getNowDay() })])

  // Without a date nothing is spread and 财务部 stays. With one, the empty department of share
  // overwrites it too, while the category is left alone.
  page.orderdetail.plftsave()
  expect([feedback.toast, page.orderdetail.list[0]!.ftbm]).toEqual(['请先选择分摊日期！', '财务部'])
  page.share.ftrq = dayAfter(getNowDay(), 1)
  page.orderdetail.plftsave()
  expect(page.orderdetail.list[0]).toMatchObject({ ftbm: '', ftrq: dayAfter(getNowDay(), 1), zclb: '办公费' })
})

test('an expense pays a freight, a month of the rent and a reimbursement, each of them once; taken back, everything is as it was', async () => {
  const { company } = backend
  const rent = await edit<AddDeferred>('/pages/prepaid/add_prepaid')
  // 12,000 over 12 instalments makes 12 rows of 1,000, one of which is paid further down.
  Object.assign(rent.order, { fymc: '房租', dtje: 12_000, dtqs: 12, dtrqc: getNowDay() })
  await rent.onft()
  await rent.save()
  await rent.commit()
  expect([rent.order.lczt, rent.orderdetail.list.length]).toEqual(['生效', 12])

  const claim = await edit<AddReimbursement>('/pages/reimburse/add_reimburse')
  claim.order.fylb = '差旅费'
  claim.verifys.add()
  claim.verifyys.clf = '240'
  claim.verifys.jeChange('clf')
  claim.verifys.store()
  await claim.save()
  await claim.apply.onapply()
  await claim.apply.save_apply()
  // Another user approves the claim, on a page of their own opened after the login; admin then
  // carries on.
  await logInAs('wangqiang')
  const decision = await edit<AddReimbursement>('/pages/reimburse/add_reimburse', claim.id)
  await decision.approve.onapprover()
  await decision.approve.save_approve('同意')
  expect(decision.order.lczt).toBe('生效')
  await logInAs('admin')

  /** The till, what the carrier is owed, what the profit has cost, and the states of the three sources */
  const figures = async () => {
    const [{ data: [fees] }, { data: [reimbursement] }, { data: { details } }] = await Promise.all([
      post('storage_fee', { xtdh: storage.header.xtdh }), post('reimburse_list', { search: claim.order.xtdh }), post('prepaid_infobyid', { id: rent.id }),
    ]) as { data: any }[] // oxlint-disable-line typescript/no-explicit-any -- three replies of different kinds
    return [
      sumOf(fundMovements(company), ({ amount }) => amount), owedBy(payableLedger(company).filter(({ gysbm }) => gysbm === 'B')),
      sumOf(costPostings(company), ({ amount }) => amount), fees.wglfy, reimbursement.zfzt, details[0].zfzt,
    ]
  }
  // Kept as the yardstick: payment is measured against it, and the rollback at the end must lead
  // back to exactly these figures.
  const before = await figures()
  const [funds, , costs] = before as [number, number, number]
  expect(before.slice(3)).toEqual([300, '未支付', '未支付'])

  const expense = await editExpense()
  await take(6, storage.header.xtdh)
  await take(1, rent.order.xtdh)
  await take(3, claim.order.xtdh)
  // Freight 300, one month of rent 1,000 and travel 240 make 1,540. Each row brings its category
  // and counterpart from its source.
  expect([expense.orderdetail.shopsum, expense.orderdetail.list.map(({ zclb, wlmc }) => [zclb, wlmc])]).toEqual([1540, [['长途运费', '车队'], ['房租', ''], ['差旅费', '周建国']]])
  await settle(expense, 1500)
  // The reply to this save is lost, and then two more saves run at once. The bill count of 1 below
  // shows that no repetition made a second expense.
  loseReply(backend, 'expend_save')
  await expense.save()
  await Promise.all([expense.save(), expense.save()])
  // 1,500 against 1,540 could be saved, but it can't take effect.
  expect(await refused(expense.commit())).toBe('明细共1540元，结算了1500元，两者必须相等！')
  await settle(expense, 1540)
  await expense.save()
  loseReply(backend, 'expend_commit')
  await expense.commit()
  // The reply to the commit was lost as well, yet the page must show the bill as effective.
  expect([expense.order.lczt, company.bills.of('expend').filter(({ blocks }) => blocks.detail!.some(({ ydid }) => Number(ydid) === storage.id)).length]).toEqual(['生效', 1])
  // Freight is in the price of the goods, and the rent was a cost already.
  expect(await figures()).toEqual([funds - 1540, 0, costs + 240, 0, '全部支付', '全部支付'])

  const pay = (zje: number) => post('payment_save', {
    master: { kdrq: getNowDay(), gysbm: 'B', gysmc: '车队' }, slaves: { writeoffDets: [{ ydId: storage.id, ywdh: storage.header.xtdh, bcfkje: zje, cxje: 0 }] },
  })
  // The freight of 300 is settled in full, so even 1 more is refused.
  expect((await pay(1)).ok).toBe(false)
  // While the expense is effective, neither the rent nor the stock-in it has paid can be taken
  // back.
  expect(await refused(rent.rollback())).toContain(`已被其他支出单${expense.order.xtdh}使用`)
  expect(await post('entrepot_cwht', { ids: storage.id })).toMatchObject({ ok: false, error: expect.stringContaining('使用') })
  await expense.rollback()
  expect(await figures()).toEqual(before)
})

test('what was asked for in fractions of a cent can be paid in whole', async () => {
  const request = await edit<AddRequest>('/pages/cost/add_cost')
  request.order.sqlb = '办公费'
  request.sqjeChange('3.14159')
  await request.save()
  await request.commit()
  const expense = await editExpense()
  await take(12, request.order.xtdh)
  // The open rest of 0.00159 is less than a cent and must not keep the request from counting as
  // fully paid.
  await settle(expense, 3.14)
  await expense.save()
  await expense.commit()
  const { data } = await post('cost_list', { search: request.order.xtdh })
  expect(data).toMatchObject([{ zfzt: '全部支付' }])
})

test('of two who take the same freight the second is refused, whether it goes into an expense or a deferred one, and keeps what was entered', async () => {
  const trip = backend.company.bills.add('dispatch', { lczt: '生效', kdrq: getNowDay(), ysbm: 'B', ysgs: '车队' }, { detail: [{ detailsId: 7_000_001, khmc: '张三', ftyf: 80 }] })
  const first = await editExpense()
  // The same trip is taken as type 9 here and as type 17 below. Neither bill is saved yet, so both
  // pages can hold it.
  await take(9, trip.header.xtdh)
  const second = await edit<AddDeferred>('/pages/prepaid/add_prepaid')
  await take(17, trip.header.xtdh)
  // This chooser lies above the deferred bill that holds the trip: ticking everything leaves it
  // out, and a tap only gives the message.
  const again = await openList<ChooseAmounts>('/pages/expend/choose_gldj', { type: 17 })
  again.searchinfo = trip.header.xtdh
  await again.search()
  again.all()
  again.tap(again.list.rows[0]!)
  expect([feedback.toast, again.selection.size]).toEqual(['此单据已在本单的明细中！', 0])

  // The order of the saves decides who wins. The second gets no id, but its row stays on the page.
  await first.save()
  await second.save()
  expect([Boolean(first.id), second.id, second.orderdetail.list.length, feedback.toast]).toEqual([true, '', 1, `${trip.header.xtdh}的核销金额超过未付金额，其他支出单${first.order.xtdh}已关联！`])
})

test('instalments fall on the same day of each month, are shared evenly, and replace what was imported or typed only after a question', async () => {
  const page = await edit<AddDeferred>('/pages/prepaid/add_prepaid')
  // An empty search takes the first amount offered, whichever it is; the test only needs one
  // imported row.
  await take(17, '')
  Object.assign(page.order, { fymc: '房租', dtje: '1000', dtqs: '3', dtrqc: '2026-01-31', dtbm: '甲,乙', dtbmId: '1,2' })
  const asked = page.onft()
  // Declining keeps the imported row; agreeing replaces it.
  await answer(false)
  await asked
  expect(page.orderdetail.list).toHaveLength(1)
  const agreed = page.onft()
  await answer(true)
  await agreed
  // Three instalments for two departments give six rows. 1,000 / 6 is cut to 166.66, and the last
  // row takes the rest: 1,000 − 5 × 166.66 = 166.70. February has no 31st, so its rows fall on the
  // 28th, and March returns to the 31st.
  expect(page.orderdetail.list.map(({ dtrq, ftbm, txje }) => [dtrq, ftbm, txje])).toEqual([
    ['2026-01-31', '甲', 166.66], ['2026-01-31', '乙', 166.66], ['2026-02-28', '甲', 166.66], ['2026-02-28', '乙', 166.66], ['2026-03-31', '甲', 166.66], ['2026-03-31', '乙', 166.7],
  ])
  // No question comes while the rows are as they were generated. The note typed below is enough to
  // bring it back.
  await page.onft()
  const [first] = page.orderdetail.list
  first!.sm = '首月含押金'
  const again = page.onft()
  await answer(false)
  await again
  expect(page.orderdetail.list[0]!.sm).toBe('首月含押金')
  // The rows still add up to 1,000, so a total of 900 is saved but refused on commit.
  page.order.dtje = 900
  await page.save()
  expect(await refused(page.commit())).toContain('两者必须相等')
  page.order.dtqs = '0'
  await page.onft()
  expect([feedback.toast, page.orderdetail.list.length]).toEqual(['请输入待摊期数！', 6])
})

test('other income takes back what was spent, but needs a category of its own', async () => {
  const [spent] = backend.company.bills.effective('expend')
  const page = await edit<AddIncome>('/pages/income/add_income')
  await take(16, spent!.header.xtdh)
  await page.save()
  // The row taken over brings no income category, so saving stops and the page gets no id.
  expect([feedback.toast, page.id]).toEqual(['第[1]行，收入类别不能为空！', ''])
  page.orderdetail.list[0]!.srlb = '押金退回'
  await settle(page, page.orderdetail.shopsum)
  await page.save()
  await page.commit()
  expect(page.order.lczt).toBe('生效')
  // The chain holds here too: an expense that an effective income has used can't be rolled back.
  expect(await refused((await editExpense(spent!.id)).rollback())).toContain(`已被其他收入单${page.order.xtdh}使用`)
})
