import type { CollectionRow } from '@/shared/endpoints/allocation'
import { Page, type Query } from '@/shell/page'

/** 调拨明细: one of the receipts that the transfer below carries. It is the transfer's own row: a remark typed here is typed there. */
export default class ShowReceipt extends Page {
  title = '调拨明细'
  share: Partial<CollectionRow> = {}

  load({ index = '0' }: Query) {
    this.share = this.below?.verifys?.list[Number(index)] ?? {}
  }
}
