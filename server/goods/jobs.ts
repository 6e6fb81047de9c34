import { billKinds } from '../../src/shared/bill-kinds'
import { rounded, sumOf } from '../../src/shared/numbers'
import type { Body, Call } from '../calls/call'
import { billModule, type BillOptions } from '../kinds/bill-module'
import type { Bill, Row } from '../company/bill-store'
import { picturesOf } from '../company/goods-pictures'
import { paymentState } from '../money/related-amounts'
import { Refusal } from '../calls/reply'
import { found, matches, page, pick, within } from '../calls/select'

type JobKind = 'installation' | 'maintenance'

/** What differs between the two kinds: the words in the names of a reply, the fields of a fee and of their sum, and who does the work */
const words = {
  installation: { word: 'Installation', fee: 'azfje', total: 'azfze', workers: 'azsf' },
  maintenance: { word: 'Maintenance', fee: 'wxfje', total: 'wxfze', workers: 'wxsf' },
} as const

/** The days by which such bills are found, each with the beginning of the names of its bounds */
const days = { yysj: 'yy', ddsj: 'dd', wgsj: 'wg', hfsj: 'hf', yfwrq: 'yfw' }
const texts = ['lczt', 'zfzt', 'jsr', 'xtdh', 'khbm', 'khmc', 'lxr', 'lxdh', 'shdz', 'ssxq', 'xsqd', 'khdj', 'xsbm', 'ywy', 'dgy', 'azsf', 'wxsf']

const isAskedFor = (row: Row, body: Body): boolean => matches(row, pick(body, texts), ['jsr']) && Object.entries(days).every(([field, start]) => {
  const [from, to] = [body[`${start}startdate`], body[`${start}enddate`]]
  return (!from && !to) || (Boolean(row[field]) && within(row[field], from, to))
})

/** What installations and repairs have alike on the server: fees that expenses pay, and who is found by their name */
export function jobModule(kind: JobKind, options: Pick<BillOptions, 'owned' | 'saving' | 'ready' | 'rolledBack' | 'loaded'>) {
  const { fee, total, workers } = words[kind]
  const { owned = [], saving, ...effects } = options
  const stateOf = ({ company }: Call) => {
    const state = paymentState(company, billKinds[kind].name)
    return ({ id, header }: Bill) => ({ zfzt: state([[id, header[total]]]) })
  }
  return billModule(kind, {
    ...effects, filter: isAskedFor,
    search: ['xtdh', 'zbdh', 'khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', workers, 'bz'],
    owned: [total, 'zfzt', ...owned],
    saving(next, call, known) {
      next.header[total] = rounded(sumOf(next.blocks.detail ?? [], (line) => line[fee]), 2)
      saving?.(next, call, known)
    },
    facts: stateOf,
  })
}

/** The lines of effective bills of a kind, apart from their bills: those of one bill, or of a customer at an address */
export const linesToRepair = (kind: JobKind) => ({ body, company, session }: Call) => {
  const { word } = words[kind]
  const { id } = billKinds[kind]
  const isOne = Number(body.type) === 1
  if (isOne && !body.xtdh) throw new Refusal('请选择单据！')
  const bills = company.bills.effective(kind).filter((bill) => session.owns(bill) && (isOne
    ? bill.header.xtdh === body.xtdh : bill.header.khbm === body.khbm && (!body.shdz || bill.header.shdz === body.shdz)))
  const lines = bills.flatMap((bill) => (bill.blocks.detail ?? []).map((line): Row => ({ ...line, [id]: bill.id })))
  const { data, total } = page(lines.filter((line) => found(line, body.search, ['spbm', 'spmc'])), body)
  const rows = data as Row[]
  const { image, ...pictures } = picturesOf(company, rows)
  return {
    [`upms${word}Sheet`]: bills.filter((bill) => rows.some((line) => line[id] === bill.id)).map(({ header }) => pick(header, [id, 'xtdh', 'kdrq'])),
    [`upms${word}Detail`]: rows, total, ...pictures, image: image.map(({ bill_id, goodsurl }) => ({ billId: bill_id, url: goodsurl })),
  }
}
