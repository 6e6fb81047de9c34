import { rounded, sumOf } from '../../src/core/numbers'
import { readersOf } from '../core/access'
import type { Module } from '../core/backend'
import { billModule } from '../core/bill-module'
import { mustBeFree } from '../core/links'
import { advanceBalance } from '../core/receivables'
import { Refusal } from '../core/reply'

export default {
  ...billModule('advancereceived', {
    record: 'payment',
    blocks: { dets: { as: 'settlement', id: 'settDetid' } },
    search: ['xtdh', 'zbdh', 'khmc', 'khbm', 'lxdh', 'zy'],
    saving: ({ header, blocks }) => void (header.ysje = rounded(sumOf(blocks.settlement ?? [], ({ jsje }) => jsje), 2)),
    saveReply: ({ header }) => ({ upmsPaymentForm: header }),
    ready({ header }) { if (!header.ysje) throw new Refusal('请先填写预收金额！') },
    rolledBack: (bill, call) => mustBeFree(call, bill, {
      receivables: ['ysdh'], dinhuo: ['gldh'], costdinhuo: ['gldh'], delivery: ['yskdh'], amountdelivery: ['yskdh'], allocation: ['xtdh'],
    }),
  }),
  /** What a customer has paid in advance at an address (`lsys`), and how much of it is used (`lshx`) */
  advancereceived_receivable: {
    right: readersOf('advancereceived'),
    run: ({ body: { khbm, shdz }, company }) => advanceBalance(company, khbm, shdz),
  },
} satisfies Module
