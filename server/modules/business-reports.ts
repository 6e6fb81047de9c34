import type { Module } from '../calls/call'
import { billModule } from '../kinds/bill-module'

export default {
  ...billModule('report', { record: 'report', rows: () => ({ header: { bbr: jsr } }) => ({ jsr }) }),
} satisfies Module
