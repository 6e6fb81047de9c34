import { expect, test } from 'vitest'
import { SettlementAccounts } from './settlement'

test('an account is offered what the others leave open, and never more than is due', () => {
  const accounts = new SettlementAccounts()
  const openOf = (due: unknown, ...typed: string[]) => {
    accounts.list = typed.map((jsje, index) => ({ zhbh: `${index}`, zhmc: '', jsje, sxf: '' }))
    return accounts.openOf(due)
  }
  expect([openOf('86.3', '', '0.1', '0.2'), openOf(2000, '1,500', ''), openOf(-300, '')]).toEqual([86, 500, -300])
  expect([openOf(86, '86', ''), openOf(86, '90', ''), openOf(-300, '-400', ''), openOf(undefined, ''), openOf(0, '5', '')]).toEqual([0, 0, 0, 0, 0])
})
