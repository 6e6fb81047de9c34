/*
 * Keeps the company's settlement accounts and offers the enabled ones to whoever settles bills.
 * The ordinary record calls come from recordModule, driven by the settings given here.
 */
import { numberOf } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Module } from '../calls/call'
import { recordModule } from '../kinds/record-module'
import { Refusal } from '../calls/reply'
import { found, page } from '../calls/select'

export default {
  ...recordModule('account', {
    rows: ({ accounts }) => accounts, prefix: 'ZH', search: ['zhbm', 'zhmc', 'khyh', 'yhhm', 'bz'],
    filters: ['zhbm', 'zhmc', 'ssbm', 'khyh', 'yhhm', 'yhzh', 'bz'],
    typed: ['zhbm'],
    guarded: { balance: { yerq: '', qcye: 0 } },
    saving(next) {
      // The converted number is stored before the test, so whatever converts to NaN is refused.
      next.qcye = numberOf(next.qcye)
      if (Number.isNaN(next.qcye)) throw new Refusal('期初余额有误！')
    },
    isUsed: ({ zhbm }, { company }) => company.bills.names(zhbm),
  }),
  /** Those to which bills can be settled */
  closeanaccount_list: {
    right: readersOf('销售单据', '财务'),
    run({ body, company }) {
      const rows = company.accounts.filter((row) => row.qy && found(row, body.search, ['zhbm', 'zhmc']))
      // Three fields are copied out, which keeps the balance out of this answer.
      return page(rows.map(({ accountId, zhbm, zhmc }) => ({ accountId, zhbm, zhmc })), body)
    },
  },
} satisfies Module
