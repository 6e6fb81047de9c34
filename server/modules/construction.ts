import type { Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'

export default billModule('construction', {
  record: 'construction',
  search: ['xtdh', 'zbdh', 'khbm', 'khmc', 'sgsf', 'bz'],
  rows: () => ({ header }) => ({ zy: header.bz }),
}) satisfies Module
