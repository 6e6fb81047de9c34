/*
 * Turns a progress row into a history entry whose link jumps through `toBill` to the document that
 * the row names by kind and number.
 */
import { toBill } from '@/core/bill-jump'
import type { ProgressRow } from '@/shared/endpoints/records'
import { BillHistory } from './history'

/** 订单进度: the documents that were made from a bill */
export default class OrderProgress extends BillHistory<'recordorder_list'> {
  title = '订单进度'
  endpoint = 'recordorder_list' as const

  entry({ sjc, jdmc, djlx, xtdh1, kdr }: ProgressRow) {
    return { time: sjc, title: jdmc, link: { text: xtdh1, open: () => this.act(() => toBill(djlx, xtdh1)) }, lines: [kdr] }
  }
}
