import InstalledLineEditor from './add_shop_mx'

/** 安装明细 that can't be changed; what the goods were sold for isn't told there. */
export default class ShowInstalledLine extends InstalledLineEditor {
  get firstRows() { return super.firstRows.filter(({ field }) => field !== 'ckdj' && field !== 'azyj') }
}
