import QuantityStorageLineEditor from './add_shop_mx'

/** 数量入库明细 of a bill that can't be changed */
export default class ShowQuantityStorageLine extends QuantityStorageLineEditor {
  protected startQuantity = 0
}
