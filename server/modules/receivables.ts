/*
 * Sets up the module that settles receivables from customers and adds two choosers, one for open
 * documents and one for open advances. The table given to `settlingModule` names the fields that
 * each side uses, while both choosers run through `offered` and differ only in their documents and
 * the field of the open amount.
 */
import type { Call, Module } from '../calls/call'
import { advances, receivables, type OpenDocument } from '../money/receivables'
import { settlingModule } from '../money/settling'
import { customerTexts, found, matches, page, within } from '../calls/select'

const read = 'upms:receivablesForm:read'
/**
 * Empty parts are dropped, so a missing value gives an empty list and "A1,,A2" gives A1 and A2.
 */
const numbersOf = (value: unknown) => String(value ?? '').split(',').filter(Boolean)

/** The documents that the chooser may offer: still open, of this customer and address, and not chosen already. */
function offered<Document extends OpenDocument>(documents: Document[], open: 'wglje' | 'hxwglje', { body }: Call) {
  const taken = numbersOf(body.yddhs)
  // Customer and address narrow the list only when the request names them. Chosen documents are
  // removed before paging, so they take up no places on a page.
  return page(documents.filter((row) => row[open] && !taken.includes(row.xtdh)
    && (!body.khbm || row.khbm === body.khbm) && (!body.shdz || row.shdz === body.shdz) && matches(row, { djlx: body.djlx })
    && within(row.kdrq, body.kdrqc, body.kdrqd) && found(row, body.search, ['xtdh', 'zbdh', ...customerTexts, 'zy', 'bz'])), body)
}

export default {
  ...settlingModule('receivables', {
    search: ['xtdh', 'zbdh', 'khmc', 'khbm', 'lxdh', 'zy'], partner: 'khbm', money: ['skje', '收款'],
    documents: { of: receivables, names: ['ydId', 'ybid'], open: ['wglje', '未收金额'], amount: 'bcskje', settled: 'jsysje', repeats: ['yskje', 'wskje'] },
    advances: { of: advances, names: ['ysdh', 'xtdh'], open: ['hxwglje', '未核销金额'], amount: 'ysje' },
  }),
  receivables_receivable_list: { right: [read, 'upms:charge:read'], run: (call) => offered(receivables(call.company), 'wglje', call) },
  receivables_collect_list: { right: read, run: (call) => offered(advances(call.company), 'hxwglje', call) },
} satisfies Module
