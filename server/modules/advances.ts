import { rounded } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'
import { moneyOf } from '../money/funds'
import { dueOf, free } from '../money/order-money'
import { advanceBalance, advances, type OpenDocument } from '../money/receivables'
import { Refusal } from '../calls/reply'
import { customerTexts, found, matches, page, pick, within } from '../calls/select'

/** The advances as the bills that use them know them */
const known = ({ company }: Call) => advances(company).map((row) => ({
  ...row, skyj: row.djlx, colleId: row.ybid, customerId: row.khId, lczt: '生效', whxje: rounded(Number(row.ysje) - Number(row.hxje), 2),
}))

const filters = ['khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj', 'xsbm', 'ywy', 'dgy', 'jsr', 'zy']

function offered<Advance extends OpenDocument>(rows: Advance[], { body }: Call) {
  const { search, kdrqFrom, kdrqTo, khbm, skyj } = body
  return page(rows.filter((row) => (!khbm || row.khbm === khbm) && matches(row, { djlx: skyj })
    && within(row.kdrq, kdrqFrom, kdrqTo) && found(row, search, ['xtdh', 'zbdh', ...customerTexts, 'zy', 'bz']) && matches(row, pick(body, filters))), body)
}

export default {
  ...billModule('advancereceived', {
    search: ['xtdh', 'zbdh', 'khmc', 'khbm', 'lxdh', 'zy'],
    saving(next, { company }) {
      const { gydh, khbm } = next.header
      if (gydh && (company.bills.numbered(gydh)?.header.khbm ?? khbm) !== khbm) throw new Refusal('订货单不属于此客户，请重新选择！')
      next.header.ysje = moneyOf(next)
    },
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
  /** Those that an order can take over, and those that a delivery can use */
  advancereceived_chooseys: {
    right: readersOf('dinhuo', 'costdinhuo'),
    run(call) {
      const freeOf = free(call.company)
      return offered(known(call).map((row) => ({ ...row, holder: undefined, ...freeOf(row) })), call)
    },
  },
  advancereceived_chooseysd: {
    right: readersOf('delivery', 'amountdelivery'),
    run(call) {
      const taken = String(call.body.yddhs ?? '').split(',')
      return offered(known(call).filter((row) => row.whxje && !taken.includes(row.xtdh)), call)
    },
  },
} satisfies Module
