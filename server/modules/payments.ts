import { hexiaoinfo } from '../../src/shared/config/options'
import { numberOf, rounded, sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { payables, settledByRow, type Payable } from '../money/payables'
import { beforeDiscount, prepayments } from '../money/prepayments'
import { receiptState } from '../goods/purchasing'
import { advancesByNow, checkSettled, settledWord, upToDate } from '../money/receivables'
import { Refusal } from '../calls/reply'
import { found, groupBy, matches, page, within } from '../calls/select'

type Content = Pick<Bill, 'header' | 'blocks'>

/** The money of a bill is what it moves through the accounts. */
const settled = ({ blocks: { settlement = [] } }: Content) => rounded(sumOf(settlement, ({ jsje }) => jsje), 2)

/** A firm's own documents are settled, and no more than what is open of them. */
const checkWriteOffs = (rows: Row[], documents: Payable[], gysbm: unknown) => checkSettled(rows, documents.filter((one) => one.gysbm === gysbm), {
  names: ['ydId', 'ybid'], open: ['wglje', '未付金额'], amount: settledByRow,
})

function checkPayment({ header: { gysbm }, blocks: { writeoff = [], prepaid = [] } }: Content, company: Company, known?: Bill) {
  checkWriteOffs(writeoff, payables(company, known), gysbm)
  checkSettled(prepaid, prepayments(company, known).filter((one) => one.gysbm === gysbm), {
    names: ['yfdh', 'xtdh'], open: ['wglje', '未核销金额'], amount: ({ bchxje }) => numberOf(bchxje),
  })
}

const payment = billModule('payment', {
  record: 'upmsPayment',
  blocks: {
    accountDets: { as: 'settlement', id: 'settDetid' },
    writeoffDets: { as: 'writeoff', id: 'writeoffId' },
    prepaidDets: { as: 'prepaid', id: 'prepaidId' },
  },
  search: ['xtdh', 'zbdh', 'gysbm', 'gysmc', 'zy'],
  loaded({ header: { gysbm }, blocks: { writeoff = [], prepaid = [] } }, { company }) {
    const documents = new Map(payables(company).filter((one) => one.gysbm === gysbm).map((document) => [document.ybid, document]))
    return { prepaid: advancesByNow(prepaid, prepayments(company), ['yfdh', 'yfje']), writeoff: upToDate(writeoff, ({ ydId }) => documents.get(Number(ydId)), ['yfkje', 'wfkje'], 'jsyfje') }
  },
  saving(next, { company }, known) {
    checkPayment(next, company, known)
    next.header.fkje = settled(next)
  },
  ready(bill, { company }) {
    checkPayment(bill, company, bill)
    const { header, blocks: { writeoff = [], prepaid = [] } } = bill
    // Else the documents would count as paid without any money.
    if (rounded(sumOf(writeoff, ({ bcfkje }) => bcfkje) - sumOf(prepaid, ({ bchxje }) => bchxje), 2) > 0 && !header.fkje) throw new Refusal('请先填写付款金额！')
  },
})

const prepayment = billModule('prepayment', {
  record: 'upmsPrepayment',
  blocks: { dets: { as: 'settlement', id: 'settDetid' } },
  search: ['xtdh', 'zbdh', 'gysbm', 'gysmc', 'zy'],
  /** Only what is paid can be used: a draft has nothing to tell. */
  rows({ company }) {
    const paid = new Map(prepayments(company).map((document) => [document.xtdh, document]))
    return ({ id, header }) => {
      const { yfje: payyfje, hxje: payhxje } = paid.get(header.xtdh) ?? {}
      return { prepayment_id: id, payyfje, payhxje, hexiao: settledWord(payyfje ?? 0, payhxje ?? 0, hexiaoinfo) }
    }
  },
  saving(next, { company }) {
    const { cgdh } = next.header
    if (cgdh && !company.bills.effective('purchase').some(({ header }) => header.xtdh === cgdh)) throw new Refusal('采购单已回退，请重新选择！')
    next.header.yfje = settled(next)
  },
  ready({ header }) { if (!header.yfje) throw new Refusal('请先填写预付金额！') },
})

/** Whose document a row names is what the document says. */
const checkOffsets = ({ blocks: { writeoff = [] } }: Content, company: Company, known?: Bill) => {
  const documents = payables(company, known)
  for (const rows of groupBy(writeoff, ({ gysbm }) => gysbm)) checkWriteOffs(rows, documents, rows[0]!.gysbm)
}

const together = (rows: Row[], field: string) => [...new Set(rows.map((row) => row[field]))].join(',')

const writeoff = billModule('writeoff', {
  record: 'upmsWriteoff',
  blocks: { writeoffDets: { as: 'writeoff', id: 'detailId' } },
  search: ['xtdh', 'zbdh', 'zy'],
  /** A bill is found by any of its suppliers and documents. */
  rows: () => ({ blocks: { writeoff: rows = [] } }) => ({ cxzje: sumOf(rows, ({ cxje }) => cxje), gysbm: together(rows, 'gysbm'), cxydh: together(rows, 'cxydh') }),
  saving: (next, { company }, known) => checkOffsets(next, company, known),
  ready(bill, { company }) {
    if (!bill.blocks.writeoff?.length) throw new Refusal('请选择冲销单号！')
    checkOffsets(bill, company, bill)
  },
})

/** What effective bills have left open, but for what the asking bill names already */
function offered(documents: (Row & { kdrq: string })[], settledField: string, { body }: Call) {
  const taken = String(body.yddhs ?? '').split(',')
  return page(documents.filter((row) => row.je !== row[settledField] && !taken.includes(row.xtdh) && (!body.gysbm || row.gysbm === body.gysbm)
    && matches(row, { djlx: body.djlx }) && within(row.kdrq, body.kdrqc, body.kdrqd) && found(row, body.search, ['xtdh', 'zbdh', 'gysbm', 'gysmc', 'zy'])), body)
}

/** The purchases of a supplier, one of which is to be paid in advance */
function purchases({ body, company }: Call) {
  const stateOf = receiptState(company)
  const own = company.bills.effective('purchase')
    .filter(({ header }) => (!body.gysbm || header.gysbm === body.gysbm) && found(header, body.search, ['xtdh', 'gysbm', 'gysmc', 'bz']))
  return page(own.map((bill): Row => ({ ...bill.header, purchase_id: bill.id, rkzt: stateOf(bill), zqzje: beforeDiscount(bill) })), body)
}

export default {
  ...payment,
  ...prepayment,
  prepayment_create: prepayment.prepayment_save!,
  prepayment_update: prepayment.prepayment_save!,
  ...writeoff,
  payment_cope_list: { right: ['upms:payment:read', 'upms:writeoff:read'], run: (call) => offered(payables(call.company), 'yfje', call) },
  payment_pay_list: { right: 'upms:payment:read', run: (call) => offered(prepayments(call.company), 'hxje', call) },
  prepayment_choosepurchase: { right: 'upms:prepayment:read', run: purchases },
} satisfies Module
