import { billKinds, billRight, type BillDirectory } from '../../src/core/bill-kinds'
import { rounded } from '../../src/core/numbers'
import type { Call, Handler, Module } from '../core/backend'
import { advances, type OpenDocument } from '../core/receivables'
import { Refusal } from '../core/reply'
import { found, matches, page, within } from '../core/select'

/** The advances as the bills that use them know them */
const known = ({ company }: Call): OpenDocument[] => advances(company).map((row) => ({
  ...row, colleId: row.ybid, customerId: row.khId, lczt: '生效', whxje: rounded(Number(row.ysje) - Number(row.hxje), 2),
}))

const filters = ['khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj', 'xsbm', 'ywy', 'dgy', 'jsr', 'zy']

function offered(rows: OpenDocument[], { body }: Call) {
  const { search, kdrqFrom, kdrqTo, khbm, skyj } = body
  const asked = Object.fromEntries(filters.map((field) => [field, body[field]]))
  return page(rows.filter((row) => (!khbm || row.khbm === khbm) && (!skyj || row.djlx === skyj)
    && within(row.kdrq, kdrqFrom, kdrqTo) && found(row, search, ['xtdh', 'zbdh', 'khmc', 'khbm', 'zy']) && matches(row, asked)), body)
}

/** Open to whoever may see one of the kinds of bills that it serves */
const forBills = (kinds: BillDirectory[], run: Handler['run']) => (call: Call) => {
  if (!kinds.some((kind) => call.session.can(billRight(billKinds[kind], 'read')))) throw new Refusal('您没有此操作的权限！')
  return run(call)
}

export default {
  advancereceived_chooseys: forBills(['dinhuo', 'costdinhuo'], (call) => offered(known(call), call)),
  advancereceived_chooseysd: forBills(['delivery', 'amountdelivery'], (call) => {
    const taken = String(call.body.yddhs ?? '').split(',')
    return offered(known(call).filter((row) => row.hxwglje && !taken.includes(row.xtdh)), call)
  }),
} satisfies Module
