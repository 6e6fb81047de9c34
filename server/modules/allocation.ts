/*
 * Moves money from one settlement account to another, either as an entered amount or by handing in
 * receipts. Saving checks the accounts and works the amount out from the receipts; committing
 * makes sure that none of them has been handed in already. `paymentOf` gives the key that matches
 * lines with receipts throughout.
 */
import { numberOf, sumOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { linesOf, type Bill, type Content } from '../company/bill-store'
import { handedIn, paymentOf, paymentsInto } from '../money/collections'
import type { Company } from '../company/company'
import { Refusal, Rows } from '../calls/reply'
import { within } from '../calls/select'

/** A transfer hands in receipts of the account that the money leaves, each once. What they come to is the amount that moves. */
function addUp({ header, blocks }: Content, company: Company) {
  // Without lines the entered doje stands and is judged by `checkTransfer`.
  if (!blocks.detail?.length) return
  const received = new Map(paymentsInto(company, header.dcbh).map((receipt) => [paymentOf(receipt), receipt.jsje]))
  blocks.detail = blocks.detail.map((row) => {
    const jsje = received.get(paymentOf(row))
    // Each hit is used up, so a repeated line finds nothing and is refused like a receipt of
    // another account. Receipts of 300 and 200 make doje 500; listing the first twice throws. The
    // amount comes from the receipt, whatever the line said.
    if (!received.delete(paymentOf(row))) throw new Refusal(`${row.xtdh}重复，或不是调出账户的收款，请重新导入收款！`)
    return { ...row, jsje }
  })
  header.doje = sumOf(blocks.detail, ({ jsje }) => jsje)
}

function checkTransfer(bill: Content, { company }: Call) {
  const { header } = bill
  const known = (zhbm: unknown) => company.accounts.some((account) => account.zhbm === zhbm)
  if (!known(header.dcbh) || !known(header.drbh)) throw new Refusal('结算账户不存在！')
  if (header.dcbh === header.drbh) throw new Refusal('调出账户和调入账户不能相同！')
  addUp(bill, company)
  // Written as a negation so that NaN is refused along with negative amounts. Zero passes on
  // saving and is stopped by `checkCommit`.
  if (!(numberOf(header.doje) >= 0)) throw new Refusal('调拨金额有误！')
}

function checkCommit(bill: Bill, { company }: Call) {
  const { header } = bill
  if (!numberOf(header.doje)) throw new Refusal('调拨金额必须大于0！')
  // Looked up anew, since a receipt may have been handed in after this transfer was saved.
  const gone = handedIn(company)
  const twice = linesOf(bill).find((row) => gone.has(paymentOf(row)))
  if (twice) throw new Refusal(`${twice.xtdh}已经交款，请重新导入收款！`)
}

export default {
  ...billModule('allocation', {
    search: ['xtdh', 'zbdh', 'dcbh', 'dczh', 'drbh', 'drzh', 'zy'],
    asked: { zy: 'bz' },
    check: checkTransfer,
    ready: checkCommit,
  }),
  allocation_collection: {
    right: 'upms:allocation:read',
    run({ body, company }) {
      const gone = handedIn(company)
      const payments = paymentsInto(company, body.zhbh).filter((row) => within(row.kdrq, body.rqc, body.rqd) && !gone.has(paymentOf(row)))
      return new Rows(payments.map((row, index) => ({ ...row, rowno: index + 1 })), payments.length)
    },
  },
} satisfies Module
