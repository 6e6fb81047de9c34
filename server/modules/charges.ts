/*
 * Registers the write-off bill. Each row of its writeoff block points through ydId at a receivable
 * document, known there by its ybid. The check settles rows against these documents and copies the
 * customer from them, the facts gather customers and total from the rows, and loading joins
 * today's amounts again.
 */
import { sumOf } from '../../src/shared/numbers'
import type { Call } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import type { Bill, Content, Row } from '../company/bill-store'
import { checkSettled, receivables, upToDate } from '../money/receivables'
import { Refusal } from '../calls/reply'
import { pick } from '../calls/select'
import { servedCustomer } from '../company/customers'

/** No more is written off than is open; whose document a row names is what the document says. */
function checkRows({ blocks: { writeoff = [] } }: Content, { company }: Call, bill?: Bill) {
  const documents = receivables(company, bill)
  // Has to come first: the copying below takes for granted that every row finds its document.
  checkSettled(writeoff, documents, { names: ['ydId', 'ybid'], open: ['wglje', '未收金额'], amount: ({ cxje }) => Number(cxje) })
  // Overwrites whatever customer the row was sent with. ydId may arrive as text, while ybid is
  // compared as a number.
  for (const row of writeoff) Object.assign(row, pick(documents.find(({ ybid }) => ybid === Number(row.ydId))!, servedCustomer))
}

/** The customers of all rows: a bill is found by any of them. */
const customersOf = (rows: Row[]): Row =>
  Object.fromEntries(servedCustomer.map((field) => [field, [...new Set(rows.map((row) => row[field]).filter(Boolean))].join(',')]))

export default billModule('charge', {
  search: ['xtdh', 'zbdh', 'zy', 'khbm', 'khmc', 'lxdh'],
  // Rows of customers K1, K1 and K2 give the khbm "K1,K2": repeats and empty values drop out.
  facts: () => ({ blocks: { writeoff = [] } }) => ({ ...customersOf(writeoff), cxzje: sumOf(writeoff, ({ cxje }) => cxje) }),
  loaded({ blocks: { writeoff = [] } }, { company }) {
    const documents = new Map(receivables(company).map((document) => [Number(document.ybid), document]))
    return { writeoff: upToDate(writeoff, ({ ydId }) => documents.get(Number(ydId)), ['ysje', 'wsje'], 'jsysje') }
  },
  check: checkRows,
  ready({ blocks: { writeoff = [] } }) { if (!writeoff.length) throw new Refusal('请选择冲销单号！') },
})
