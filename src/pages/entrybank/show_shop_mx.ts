import PricedStorageLineEditor from './add_shop_mx'

/** 入库明细 of a bill that can't be changed */
export default class ShowStorageLine extends PricedStorageLineEditor {
  protected startQuantity = 0
}
