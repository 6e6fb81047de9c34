import { expect, test } from 'vitest'
import { SettlementAccounts } from './settlement'

test('an account is offered what the others leave open, never more than is due, and money to give back only where a bill does that', () => {
  let accounts = new SettlementAccounts(() => {}, true)
  const openOf = (due: unknown, ...typed: string[]) => {
    accounts.list = typed.map((jsje, index) => ({ zhbh: `${index}`, zhmc: '', jsje, sxf: '' }))
    return accounts.openOf(due)
  }
  expect([openOf('86.3', '', '0.1', '0.2'), openOf(2000, '1,500', ''), openOf(-300, '')]).toEqual([86, 500, -300])
  expect([openOf(86, '86', ''), openOf(86, '90', ''), openOf(-300, '-400', ''), openOf(undefined, ''), openOf(0, '5', '')]).toEqual([0, 0, 0, 0, 0])
  accounts = new SettlementAccounts()
  expect([openOf(-3500, ''), accounts.asks(-3500), openOf(500, '')]).toEqual([0, false, 500])
})
