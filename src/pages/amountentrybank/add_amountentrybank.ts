import { billKinds } from '@/shared/bill-kinds'
import { StorageBill } from '@/families/storage/storage-bill'

/** 数量入库单: entered in the warehouse, by those who don't deal with money */
export default class AddQuantityStorage extends StorageBill {
  kind = billKinds.amountentrybank
}
