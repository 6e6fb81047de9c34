import { clean, sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import type { Bill } from '../company/bill-store'
import { advances, advancesByNow, checkSettled, receivables, upToDate, type OpenDocument } from '../money/receivables'
import { Refusal } from '../calls/reply'
import { found, page, within } from '../calls/select'

const read = 'upms:receivablesForm:read'
const numbersOf = (value: unknown) => String(value ?? '').split(',').filter(Boolean)

/** The documents that the chooser may offer: still open, of this customer and address, and not chosen already. */
function offered(documents: OpenDocument[], open: 'wglje' | 'hxwglje', { body }: Call) {
  const taken = numbersOf(body.yddhs)
  return page(documents.filter((row) => row[open] && !taken.includes(row.xtdh)
    && (!body.khbm || row.khbm === body.khbm) && (!body.shdz || row.shdz === body.shdz) && (!body.djlx || row.djlx === body.djlx)
    && within(row.kdrq, body.kdrqc, body.kdrqd) && found(row, body.search, ['xtdh', 'zbdh', 'khmc', 'zy'])), body)
}

/** Only the customer's own documents are settled, and no more than what is open of them. */
function checkRows({ header, blocks }: Pick<Bill, 'header' | 'blocks'>, { company }: Call, bill?: Bill) {
  const own = (documents: OpenDocument[]) => documents.filter(({ khbm }) => khbm === header.khbm)
  checkSettled(blocks.writeoff ?? [], own(receivables(company, bill)), {
    names: ['ydId', 'ybid'], open: ['wglje', '未收金额'], amount: ({ bcskje, cxje }) => Number(bcskje || 0) + Number(cxje || 0),
  })
  checkSettled(blocks.prepaid ?? [], own(advances(company, bill)), {
    names: ['ysdh', 'xtdh'], open: ['hxwglje', '未核销金额'], amount: ({ bchxje }) => Number(bchxje),
  })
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
    loaded({ blocks: { writeoff = [], prepaid = [] } }, { company }) {
      const documents = new Map(receivables(company).map((document) => [Number(document.ybid), document]))
      return { prepaid: advancesByNow(prepaid, advances(company), ['ysdh', 'ysje']), writeoff: upToDate(writeoff, ({ ydId }) => documents.get(Number(ydId)), ['yskje', 'wskje'], 'jsysje') }
    },
    saving: checkRows,
    ready(bill, call) {
      checkRows(bill, call, bill)
      const { writeoff = [], prepaid = [], settlement = [] } = bill.blocks
      const due = clean(sumOf(writeoff, ({ bcskje }) => bcskje) - sumOf(prepaid, ({ bchxje }) => bchxje))
      // Else the documents would count as paid without any money.
      if (due > 0 && !sumOf(settlement, ({ jsje }) => jsje)) throw new Refusal('请先填写收款金额！')
    },
  }),
  receivables_receivable_list: { right: [read, 'upms:charge:read'], run: (call) => offered(receivables(call.company), 'wglje', call) },
  receivables_collect_list: { right: read, run: (call) => offered(advances(call.company), 'hxwglje', call) },
} satisfies Module
