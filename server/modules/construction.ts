import type { Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'

export default billModule('construction', {
  search: ['xtdh', 'zbdh', 'khbm', 'khmc', 'sgsf', 'bz'],
  asked: { bz: 'zy' },
}) satisfies Module
