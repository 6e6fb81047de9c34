/*
 * Serves the records of other traders through the shared record module, and a separate list for
 * those who have to choose one in a bill.
 */
import { readersOf } from '../calls/access'
import type { Module } from '../calls/call'
import { isHelper } from '../company/customers'
import { recordModule } from '../kinds/record-module'
import { found, isTrue, page } from '../calls/select'
import { tradersOf } from '../data/traders'

export default {
  ...recordModule('othertraderrecord', {
    rows: tradersOf, prefix: 'WL', search: ['wlbm', 'wldw', 'bz'],
    filters: ['wlxz', 'wlbm', 'wldw', 'lxr', 'lxdh', 'lxdz', 'bz'],
    // A trader counts as used when a bill names its code or isHelper finds that code among the
    // customers' data.
    isUsed: ({ wlbm }, { company }) => company.bills.names(wlbm) || isHelper(company, wlbm),
  }),
  othertrade_list: {
    right: readersOf('clientrecord', 'dispatch', 'report', '仓库单据', '服务', '收款', '付款'),
    run({ body, company }) {
      // Traders whose qy isn't set are left out only if the caller asks for that; otherwise they
      // are listed too.
      return page(tradersOf(company).filter((row) => (!isTrue(body.qy) || row.qy) && found(row, body.search, ['wlbm', 'wldw'])), body)
    },
  },
} satisfies Module
