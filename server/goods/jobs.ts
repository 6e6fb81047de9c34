import { billKinds } from '../../src/shared/bill-kinds'
import { rounded, sumOf } from '../../src/shared/numbers'
import type { Body, Call } from '../calls/call'
import { billModule, type BillOptions } from '../kinds/bill-module'
import { linesOf, type Bill, type Row } from '../company/bill-store'
import { paymentState } from '../money/related-amounts'
import { Refusal } from '../calls/reply'
import { found, isSetWithin, matches, page, pick } from '../calls/select'
import { pickedPictures } from '../company/goods-pictures'

type JobKind = 'installation' | 'maintenance'

/** What differs between the two kinds: the words in the names of a reply, the fields of a fee and of their sum, and who does the work */
const words = {
  installation: { word: 'Installation', fee: 'azfje', total: 'azfze', workers: 'azsf' },
  maintenance: { word: 'Maintenance', fee: 'wxfje', total: 'wxfze', workers: 'wxsf' },
} as const

/** The days by which such bills are found, each with the beginning of the names of its bounds */
const days = { yysj: 'yy', ddsj: 'dd', wgsj: 'wg', hfsj: 'hf', yfwrq: 'yfw' }
const texts = ['lczt', 'zfzt', 'jsr', 'xtdh', 'khbm', 'khmc', 'lxr', 'lxdh', 'shdz', 'ssxq', 'xsqd', 'khdj', 'xsbm', 'ywy', 'dgy', 'azsf', 'wxsf']

const isAskedFor = (row: Row, body: Body): boolean => matches(row, pick(body, texts), ['jsr']) && Object.entries(days)
  .every(([field, start]) => isSetWithin(row[field], body[`${start}startdate`], body[`${start}enddate`]))

/** What installations and repairs have alike on the server: fees that expenses pay, and who is found by their name */
export function jobModule(kind: JobKind, options: Pick<BillOptions, 'owned' | 'saving' | 'ready' | 'rolledBack' | 'loaded'>) {
  const { fee, total, workers } = words[kind]
  const { owned = [], saving, ...effects } = options
  return billModule(kind, {
    ...effects, filter: isAskedFor,
    search: ['xtdh', 'zbdh', 'khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', workers, 'bz'],
    owned: [total, ...owned],
    saving(next, call, known) {
      next.header[total] = rounded(sumOf(linesOf(next), (line) => line[fee]), 2)
      saving?.(next, call, known)
    },
    states: { zfzt: paymentState(billKinds[kind].name, ({ id, header }: Bill) => [[id, header[total]]]) },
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
  const lines = bills.flatMap((bill) => linesOf(bill).map((line): Row => ({ ...line, [id]: bill.id })))
  const { data: rows, total } = page(lines.filter((line) => found(line, body.search, ['spbm', 'spmc'])), body)
  return {
    [`upms${word}Sheet`]: bills.filter((bill) => rows.some((line) => line[id] === bill.id)).map(({ header }) => pick(header, [id, 'xtdh', 'kdrq'])),
    [`upms${word}Detail`]: rows, total, ...pickedPictures(company, rows),
  }
}
