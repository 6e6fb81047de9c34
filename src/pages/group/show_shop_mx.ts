import PackageLineEditor from './add_shop_mx'

/** 套餐明细 of a package that can't be changed */
export default class ShowPackageLine extends PackageLineEditor {
  readonly = true
}
