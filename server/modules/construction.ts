import type { Module } from '../core/backend'
import { billModule } from '../core/bill-module'

export default billModule('construction', {
  record: 'construction',
  search: ['xtdh', 'zbdh', 'khbm', 'khmc', 'sgsf', 'bz'],
  joined: ['sgsf'],
  rows: () => ({ header }) => ({ zy: header.bz }),
}) satisfies Module
