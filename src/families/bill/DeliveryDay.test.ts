/*
 * Checks that one form field sums up the delivery days of all lines, and that a day confirmed
 * there is written to each of them. `draw` mounts the component over reactive lines, and `shown`
 * reads the field.
 */
import { createApp, nextTick, reactive } from 'vue'
import { expect, test } from 'vitest'
import { until } from '../../../server/testing'
import type { GoodsLine } from '@/shared/lines'
import DeliveryDay from './DeliveryDay.vue'

function draw(...days: unknown[]): GoodsLine[] {
  const lines = reactive(days.map((shrq) => ({ shrq })))
  document.body.innerHTML = '<main></main>'
  createApp(DeliveryDay, { lines }).mount('main')
  return lines
}

const shown = () => document.querySelector('.form-value')!.textContent

// The earliest day counts, and 起 says that others are later. Month 7 of `Date` is August.
test.each([
  [['2026-08-03', '2026-08-03'], '2026-08-03'],
  [['2026-08-10', new Date(2026, 7, 3).getTime()], '2026-08-03 起'],
  [['2026-08-10', '', '2026-08-03'], '2026-08-03 起，部分未定'],
  [[null, ''], '请选择'],
])('lines for %j are delivered on %s', (days, text) => {
  draw(...days)
  expect(shown()).toBe(text)
})

test('another day goes to all lines', async () => {
  const lines = draw('2026-08-10', '2026-08-03', '')
  document.querySelector<HTMLElement>('.form-main')!.click()
  await nextTick()
  // Confirmed without turning the picker, which leaves the earliest day.
  document.querySelector<HTMLElement>('.van-picker__confirm')!.click()
  await until(() => expect(shown()).toBe('2026-08-03'))
  expect(lines.map(({ shrq }) => shrq)).toEqual(Array(3).fill('2026-08-03'))
})
