/*
 * Ties the common storage list to bills of the kind amountentrybank.
 */
import { billKinds } from '@/shared/bill-kinds'
import { StorageList } from '@/families/storage/storage-list'

/** 数量入库单列表 */
export default class QuantityStorages extends StorageList {
  kind = billKinds.amountentrybank
}
