/*
 * Checks, without a backend, how settlement accounts work out the amount still open and what they
 * hand over for saving when the panel closes.
 */
import { expect, test } from 'vitest'
import { feedback } from '@/shell/feedback'
import { SettlementAccounts } from './settlement'

test('an account is offered what the others leave open, never more than is due, and money to give back only where a bill does that', () => {
  let accounts = new SettlementAccounts(() => {}, true)
  const openOf = (due: unknown, ...typed: string[]) => {
    accounts.list = typed.map((jsje, index) => ({ zhbh: `${index}`, zhmc: '', jsje, sxf: '' }))
    return accounts.openOf(due)
  }
  // 86.3 less 0.1 and 0.2 must give exactly 86, so the sums are rounded; '1,500' counts as 1500
  // and leaves 500 of 2000.
  expect([openOf('86.3', '', '0.1', '0.2'), openOf(2000, '1,500', ''), openOf(-300, '')]).toEqual([86, 500, -300])
  // Overpaying gives 0 in both directions: 86 − 90 = −4 and −300 + 400 = 100 each have the
  // opposite sign to what is due.
  expect([openOf(86, '86', ''), openOf(86, '90', ''), openOf(-300, '-400', ''), openOf(undefined, ''), openOf(0, '5', '')]).toEqual([0, 0, 0, 0, 0])
  accounts = new SettlementAccounts()
  expect([openOf(-3500, ''), accounts.asks(-3500), openOf(500, '')]).toEqual([0, false, 500])
})

test('a fee needs the amount that it is for: until then the panel stays open and names the account', () => {
  const accounts = new SettlementAccounts()
  accounts.fill([{ settDetid: 1, zhbh: '1', zhmc: '现金', jsje: 100, sxf: 0 }])
  // Blanks the saved cash amount and gives the second account a fee of 5 without an amount.
  accounts.list = [{ ...accounts.list[0]!, jsje: '' }, { zhbh: '2', zhmc: '刷卡', jsje: '', sxf: '5' }]
  accounts.shown = true
  accounts.shown = false
  expect([accounts.shown, feedback.toast]).toEqual([true, '请填写刷卡的结算金额，或清除手续费！'])
  accounts.list[1]!.jsje = '100'
  accounts.shown = false
  // Account 1 has no amount any more, so its settDetid 1 goes to delinfo and only the second
  // account is saved.
  expect([accounts.shown, accounts.saveinfo.map(({ zhmc, sxf }) => [zhmc, sxf]), accounts.delinfo]).toEqual([false, [['刷卡', '5']], [1]])
})
