/*
 * Sets up supplier records by handing the shared record module their rows, fields and rules.
 */
import { recordModule } from '../kinds/record-module'

export default recordModule('supplierrecord', {
  rows: ({ suppliers }) => suppliers, prefix: 'GYS', unique: true, search: ['gysbm', 'gysmc'],
  choosers: ['采购', '仓库单据', '付款', '服务', 'dispatch', 'brandrecord'], listed: ['providerId', 'gysbm', 'gysmc', 'wlxz', 'lxdh', 'qy'],
  filters: ['wlxz', 'gysbm', 'gysmc', 'lxr', 'lxdh', 'lxdz', 'khyh', 'yhhm', 'yhzh', 'bz'],
  typed: ['gysbm'],
  guarded: { balance: { yerq: '', qcyf: '', qcyfk: '' } },
  // A supplier is in use if a bill names its code or a brand carries it.
  isUsed: ({ gysbm }, { company }) => company.bills.names(gysbm) || company.brands.some((brand) => brand.gysbm === gysbm),
})
