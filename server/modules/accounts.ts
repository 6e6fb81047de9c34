import { numberOf } from '../../src/shared/numbers'
import type { Module } from '../calls/call'
import { recordModule } from '../kinds/record-module'
import { Refusal } from '../calls/reply'

export default {
  ...recordModule('account', {
    rows: ({ accounts }) => accounts, prefix: 'ZH', search: ['zhbm', 'zhmc', 'khyh', 'yhhm', 'bz'],
    filters: ['zhbm', 'zhmc', 'ssbm', 'khyh', 'yhhm', 'yhzh', 'bz'],
    typed: ['zhbm'],
    guarded: { balance: { yerq: '', qcye: 0 } },
    saving(next) {
      next.qcye = numberOf(next.qcye)
      if (Number.isNaN(next.qcye)) throw new Refusal('期初余额有误！')
    },
    isUsed: ({ zhbm }, { company }) => company.bills.names(zhbm),
  }),
} satisfies Module
