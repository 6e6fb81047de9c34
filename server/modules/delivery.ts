import type { Call, Module } from '../core/backend'
import { billModule } from '../core/bill-module'
import type { Bill } from '../core/bill-store'
import { receivables } from '../core/receivables'

/** 收款: how much of each delivery is paid */
function payments({ company }: Call) {
  const documents = new Map(receivables(company).map((row) => [row.ybid, row]))
  return ({ id }: Bill) => {
    const document = documents.get(id)
    const received = document?.jsysje ?? 0
    return { skzt: received <= 0 ? '未收款' : received < document!.jsje ? '部分收款' : '全部收款' }
  }
}

export default {
  ...billModule('delivery', { rows: payments, blocks: { orderDets: { as: 'detail', id: 'mxid' } }, owned: ['skzt', 'zhzt', 'pczt', 'wgzt'] }),
} satisfies Module
