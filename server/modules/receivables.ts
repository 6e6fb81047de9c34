import type { BillDirectory } from '../../src/core/bill-kinds'
import { rounded } from '../../src/core/numbers'
import type { Body, Call, Module } from '../core/backend'
import { billModule } from '../core/bill-module'
import type { Bill, Row } from '../core/bill-store'
import { advances, receivables, type OpenDocument } from '../core/receivables'
import { forbidden, Refusal } from '../core/reply'
import { found, page, within } from '../core/select'

const read = 'upms:receivablesForm:read'
const numbersOf = (value: unknown) => String(value ?? '').split(',').filter(Boolean)

/** The documents that the chooser may offer: still open, of this customer and address, and not chosen already. */
function offered(documents: OpenDocument[], open: 'wglje' | 'hxwglje', { body }: Call) {
  const taken = numbersOf(body.yddhs)
  return page(documents.filter((row) => row[open] && !taken.includes(row.xtdh)
    && (!body.khbm || row.khbm === body.khbm) && (!body.shdz || row.shdz === body.shdz) && (!body.djlx || row.djlx === body.djlx)
    && within(row.kdrq, body.kdrqc, body.kdrqd) && found(row, body.search, ['xtdh', 'zbdh', 'khmc', 'zy'])), body)
}

/** More than what is open can't be settled. */
function checkRows({ blocks }: Pick<Bill, 'blocks'>, { company }: Call, bill?: Bill) {
  const open = new Map(receivables(company, bill).map((row) => [row.ybid, row]))
  for (const row of blocks.writeoff ?? []) {
    const document = open.get(Number(row.ydId))
    if (!document) throw new Refusal(`${row.ywdh}已不能核销，请重新选择！`)
    const amount = Number(row.bcskje) + Number(row.cxje || 0)
    if (Math.abs(amount) > Math.abs(document.wglje) || amount * document.wglje < 0) throw new Refusal(`${row.ywdh}的核销金额超过未收金额！`)
  }
  const left = new Map(advances(company, bill).map((row) => [row.xtdh, row.hxwglje as number]))
  for (const row of blocks.prepaid ?? [])
    if (!(Number(row.bchxje) <= (left.get(row.ysdh) ?? 0))) throw new Refusal(`${row.ysdh}的核销金额超过未核销金额！`)
}

/** The people behind a bill share its performance equally until someone says otherwise. */
const splits = new WeakMap<Bill, Row[]>()

function split(bill: Bill, amount: number): Row[] {
  const { ywy = '', ywygh = '', dgy = '', dgygh = '' } = bill.header
  const people = [[ywy, ywygh], [dgy, dgygh]].flatMap(([names, numbers]) =>
    String(names).split(',').filter(Boolean).map((xm, index) => ({ xm, gh: String(numbers).split(',')[index] ?? '' })))
  return people.map(({ xm, gh }) => ({
    performanceId: `${bill.id}/${gh}`, orderId: bill.id, xm, gh, bl: rounded(100 / people.length, 2), yjje: rounded(amount / people.length, 2),
  }))
}

const splitKinds: Record<string, BillDirectory[]> = { 收款单: ['receivables'], 预收款单: ['advancereceived'], 订货单: ['dinhuo', 'costdinhuo'] }

/** A bill of one of these kinds, for those who may read it */
function readable({ company, session }: Call, kinds: BillDirectory[], id: unknown): Bill | undefined {
  const bill = kinds.map((kind) => company.bills.find(kind, id)).find(Boolean)
  if (bill && !session.mayRead(bill)) throw forbidden()
  return bill
}

function splitOf(call: Call, { orderId, djlx }: Body): Row[] {
  const bill = readable(call, splitKinds[djlx] ?? [], orderId)
  if (!bill) return []
  if (!splits.has(bill)) splits.set(bill, split(bill, Number(bill.header.skje ?? bill.header.ysje)))
  return splits.get(bill)!
}

export default {
  ...billModule('receivables', {
    record: 'upmsReceivablesForm',
    blocks: {
      accountDets: { as: 'settlement', id: 'settDetid' },
      writeoffDets: { as: 'writeoff', id: 'writeoffId' },
      prepaidDets: { as: 'prepaid', id: 'prepaidId' },
    },
    search: ['xtdh', 'zbdh', 'khmc', 'khbm', 'lxdh', 'zy'],
    saving: checkRows,
  }),
  receivables_receivable_list: { right: read, run: (call) => offered(receivables(call.company), 'wglje', call) },
  receivables_collect_list: { right: read, run: (call) => offered(advances(call.company), 'hxwglje', call) },
  list_performance_id: (call) => ({ rows: splitOf(call, call.body) }),
  performance_save(call) {
    for (const row of call.body.slaves?.dets ?? []) {
      const known = readable(call, Object.values(splitKinds).flat(), row.orderId)
      const mine = known && splits.get(known)?.find(({ performanceId }) => performanceId === row.performanceId)
      if (!mine) throw new Refusal('业绩记录不存在！')
      Object.assign(mine, { bl: row.bl, yjje: row.yjje })
    }
  },
} satisfies Module
