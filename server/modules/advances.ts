import { readersOf } from '../calls/access'
import type { Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { moneyOf } from '../money/funds'
import { dueOf } from '../money/order-money'
import { advanceBalance } from '../money/receivables'
import { Refusal } from '../calls/reply'

export default {
  ...billModule('advancereceived', {
    search: ['xtdh', 'zbdh', 'khmc', 'khbm', 'lxdh', 'zy'],
    saving: (next) => void (next.header.ysje = moneyOf(next)),
    /** More may have been paid for its order since a draft was made. */
    loaded({ header }, { company }) {
      const order = header.lczt === '制订' && header.gydh && company.bills.numbered(header.gydh)
      return order ? { payment: dueOf(order, company) } : {}
    },
    ready({ header }) { if (!header.ysje) throw new Refusal('请先填写预收金额！') },
  }),
  /** What a customer has paid in advance at an address (`lsys`), and how much of it is used (`lshx`) */
  advancereceived_receivable: {
    right: readersOf('advancereceived'),
    run: ({ body: { khbm, shdz }, company }) => advanceBalance(company, khbm, shdz),
  },
} satisfies Module
