/*
 * Sets up the records of districts through `recordModule`, with their search, filters and test for
 * use.
 */
import { customerPages } from '../calls/access'
import { recordModule } from '../kinds/record-module'

export default recordModule('regionrecord', {
  rows: ({ districts }) => districts, prefix: 'XQ', search: ['xqmc', 'xqdz', 'bz'], choosers: customerPages,
  filters: ['xqlx', 'xqmc', 'zrjg', 'zrbm', 'zrr', 'bz'], asked: { xqlx: 'lx' },
  // Bills are asked by the district's name, addresses by its id.
  isUsed: ({ archiveId, xqmc }, { company }) => company.bills.names(xqmc)
    || company.customers.some(({ addresses }) => addresses.some(({ ssxqId }) => ssxqId === archiveId)),
})
