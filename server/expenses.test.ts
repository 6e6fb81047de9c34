/*
 * Checks through the endpoints how expenses, incomes and their categories behave: what counts
 * towards the profit, which changes to a category are refused, and how a fee is paid off. Each
 * test changes the books of a company of its own, and reads the results from the replies or
 * directly from that company.
 */
import { beforeEach, expect, test } from 'vitest'
import { getNowDay } from '../src/shared/dates'
import type { Endpoint } from '../src/shared/endpoints'
import { post } from '../src/core/request'
import type { Row } from './company/bill-store'
import type { Company } from './company/company'
import { costPostings } from './money/expenses'
import { logInAs, startBackend } from './testing'

let company: Company

// A new backend for each test keeps renamed categories and removed bills from reaching the next
// one. The login has to follow, as it is made at that backend.
beforeEach(async () => {
  company = startBackend().company
  await logInAs('admin')
})

/** Why a call is refused; nothing when it isn't */
async function problemOf(endpoint: Endpoint, body: object): Promise<string> {
  const reply = await post(endpoint, body)
  return reply.ok ? '' : reply.error
}

/**
 * The same name may stand under both 支出类 and 收入类, so both fields are needed to find a category.
 */
const numbered = (mc: string, szlb = '支出类') => company.costCategories.find((category) => category.mc === mc && category.szlb === szlb)!

test('each amount means one thing for the profit, by its own day and whoever bears it', () => {
  const [khbm] = company.customers.map((customer) => customer.khbm)
  const { bills } = company
  // The sample bills go first, so that the postings below come from the added ones alone.
  for (const kind of ['expend', 'income', 'prepaid'] as const) for (const bill of bills.of(kind)) bills.remove(bill)
  // The header is spread after the defaults, which lets one bill below be 制订.
  const add = (kind: 'expend' | 'income' | 'prepaid', header: Row, ...detail: Row[]) => bills.add(kind, { kdrq: getNowDay(), lczt: '生效', ...header }, { detail })
  // Each amount is double the one before, so a wrong sum tells what went into it: 30 could be 10
  // and 20 only. Of these five just 10 and 20 are expected as postings; the deposit, the payment
  // of a deferred cost and the freight of another bill are not.
  add('expend', {},
    { zclb: '办公费', je: 10, ftrq: '2020-02-01', ftbm: '财务部', ftywy: '甲', khbm }, { zclb: '销售返点', je: 20 }, { zclb: '押金支出', je: 40 },
    { zclb: '房租', je: 80, fylb: '待摊费用', ydid: 1 }, { zclb: '办公费', je: 160, fylb: '长途运费', ydid: 2 })
  add('expend', { lczt: '制订' }, { zclb: '办公费', je: 320 })
  // Counts on its own day, dtrq, and as 待摊费用 in spite of its fylb.
  add('prepaid', { fymc: '房租' }, { txje: 640, dtrq: '2020-03-01', fylb: '短途运费', ydid: 3 })
  add('income', {}, { srlb: '废品收入', je: 1280 }, { srlb: '押金退回', je: 2560 })
  expect(costPostings(company).map(({ kind, amount, day }) => [kind, amount, day])).toEqual([
    ['其他支出', 10, '2020-02-01'], ['返点', 20, getNowDay()], ['待摊费用', 640, '2020-03-01'], ['其他收入', 1280, getNowDay()],
  ])
  expect(costPostings(company)[0]!.party).toMatchObject({ khbm, xsbm: '财务部', ywy: '甲', xsqd: company.customers[0]!.xsqd })
})

test('bills follow the new name of a category, where those that are still to be made would; a place, a name or an end that would confuse them is refused', async () => {
  // Sends the whole category back with id and pid under the names the endpoint takes, and the
  // changes on top.
  const save = (mc: string, changes: Row, szlb?: string) => {
    const { id: costId, pid: sjId, ...category } = numbered(mc, szlb)
    return problemOf('cost_type_save', { master: { ...category, costId, sjId, ...changes } })
  }
  const { id } = numbered('门店费用')
  // Every call here is refused, so each still finds the categories as they were. 办公费 lies below
  // 门店费用, which makes the third a circle.
  expect([
    await save('办公费', { mc: '招待费' }), await save('办公费', { szlb: '收入类' }), await save('门店费用', { sjId: numbered('办公费').id }),
    await save('办公费', { sjId: numbered('服务收入', '收入类').id }), await problemOf('cost_type_del', { ids: id }), await problemOf('cost_type_del', { ids: numbered('办公费').id }),
  ]).toEqual(['支出类中已有招待费！', '上级不属于此类别，请重新选择！', '上级不能是本身或其下级！', '上级不属于此类别，请重新选择！', '请先删除下级：房租', '办公费已被单据使用，不能删除！'])
  // Without a parent of the wrong kind in the way, the use in bills is what refuses the change.
  expect(await save('办公费', { sjId: '', szlb: '收入类' })).toBe('办公费已被使用或有下级，不能改变类别！')

  const fixed = ['关联单据会用到短途运费，不能改名、改变类别或删除！', '关联单据会用到短途运费，不能改名、改变类别或删除！', '']
  expect([await save('短途运费', { mc: '送货运费' }), await problemOf('cost_type_del', { ids: numbered('短途运费').id }), await save('短途运费', { bz: '市内' })]).toEqual(fixed)

  // Picked by the old name before the renaming, so the check sees whether these very rows were
  // changed. The length guards against an empty list that would prove nothing.
  const used = company.bills.of('expend').flatMap(({ blocks }) => blocks.detail!).filter(({ zclb }) => zclb === '办公费')
  await save('办公费', { mc: '办公用品' })
  expect([used.length > 0, new Set(used.map(({ zclb }) => zclb))]).toEqual([true, new Set(['办公用品'])])
  // Switching off the parent takes the renamed child out of the list too.
  await save('门店费用', { qy: false })
  const { data } = await post('costtype_list', { search: '', szlb: '支出类' })
  expect(JSON.stringify(data)).not.toContain('办公用品')
})

test('a fee that a card reader has kept is paid once, and its receipt stays while that stands', async () => {
  const receipt = company.bills.effective('receivables').find(({ blocks }) => blocks.settlement?.some(({ sxf }) => sxf))!
  const { settDetid: ydid, sxf: je } = receipt.blocks.settlement!.find(({ sxf }) => sxf)!
  const expense = {
    master: { kdrq: getNowDay() }, slaves: { dets: [{ zclb: '刷卡手续费', je, ftrq: getNowDay(), fylb: '刷卡手续费', ydid }] }, jsslaves: { dets: [{ zhbh: 'ZH001', zhmc: '现金', jsje: je }] },
  }
  // Saving alone already claims the fee: the second save is refused although the first expense
  // isn't committed yet.
  const saved = await post('expend_save', expense)
  const { expendId } = saved.data as Row
  expect([await problemOf('expend_save', expense), await problemOf('receivables_rollback', { ids: receipt.id })]).toEqual([expect.stringContaining('超过未付金额'), expect.stringContaining('使用')])
  expect(await problemOf('expend_commit', { ids: expendId })).toBe('')
  // A later save without settlements leaves those that there are.
  await post('expend_rollback', { ids: expendId })
  // The saved data carries the id, so this changes the same expense; only zy may differ
  // afterwards.
  await post('expend_save', { master: { ...saved.data as Row, zy: '手续费' }, slaves: { dets: [] }, jsslaves: { dets: [], removeIds: [] } })
  expect(company.bills.find('expend', expendId)).toMatchObject({ header: { zy: '手续费', zcje: je }, blocks: { settlement: [{ jsje: je }] } })
})
