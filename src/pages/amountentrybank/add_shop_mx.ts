/*
 * Narrows the storage line editor to rows without money, and takes the price from the goods.
 */
import type { GoodsLine } from '@/shared/lines'
import type { LineField } from '@/families/goods/line-editor'
import { StorageLineEditor } from '@/families/storage/storage-line'

/** 数量入库明细: its money is worked out unseen. */
export default class QuantityStorageLineEditor extends StorageLineEditor {
  showsStandard = false
  protected openFields = ['sm']
  rows: LineField[] = [
    this.quantity(), ...this.packages(), this.sets(), this.grade(), this.batch(), this.category(), ...this.place(), ...this.origin(), this.note(),
  ]
  checks = this.needs('数量')
  /**
   * Goods with a ckjj of 8 offer 8, though no row here shows it.
   */
  protected offeredPrice({ ckjj }: GoodsLine): unknown { return ckjj }
}
