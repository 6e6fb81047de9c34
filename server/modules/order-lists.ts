import { rounded } from '../../src/shared/numbers'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { free } from '../money/order-money'
import { advances, type OpenDocument } from '../money/receivables'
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
