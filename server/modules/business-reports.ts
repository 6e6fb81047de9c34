import type { Module } from '../core/backend'
import { billModule } from '../core/bill-module'

export default {
  ...billModule('report', { record: 'report', rows: () => ({ header: { bbr: jsr } }) => ({ jsr }) }),
} satisfies Module
