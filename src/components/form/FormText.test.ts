/*
 * Mounts the input in a fresh page body and drives it with hand-made DOM events, then checks what
 * its parent hears through the update and leave callbacks.
 */
import { createApp, h, nextTick, reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import FormText from './FormText.vue'

test('an input that is left as it was says nothing', () => {
  const left = vi.fn()
  document.body.innerHTML = '<main></main>'
  createApp(FormText, { label: '金额', modelValue: '5', onLeave: left }).mount('main')
  const input = document.querySelector('input')!
  input.dispatchEvent(new Event('blur'))
  expect(left).not.toHaveBeenCalled()
  // The event alone counts as typing, though the value is still 5; the second blur after it must
  // stay silent.
  input.dispatchEvent(new Event('input'))
  input.dispatchEvent(new Event('blur'))
  input.dispatchEvent(new Event('blur'))
  expect(left).toHaveBeenCalledOnce()
})

test('an amount that is pasted with its commas is a number once the input is left', async () => {
  const order = reactive({ amount: '' })
  // Reads the amount at the moment of leaving: with commas still in it, Number would give NaN
  // instead of 1200000.
  const left = vi.fn(() => Number(order.amount))
  document.body.innerHTML = '<main></main>'
  createApp(() => h(FormText, { label: '金额', keys: 'decimal', modelValue: order.amount, 'onUpdate:modelValue': (typed) => order.amount = String(typed), onLeave: left })).mount('main')
  const input = document.querySelector('input')!
  input.value = '1,200,000'
  input.dispatchEvent(new Event('input'))
  // The typed text has to come back down as modelValue before the blur.
  await nextTick()
  input.dispatchEvent(new Event('blur'))
  expect(left).toHaveReturnedWith(1_200_000)
})

test('an address that is pasted in several lines becomes one', () => {
  const typed = vi.fn()
  document.body.innerHTML = '<main></main>'
  createApp(FormText, { label: '送货地址', rows: 1, 'onUpdate:modelValue': typed }).mount('main')
  const input = document.querySelector('textarea')!
  // Unlike a one-line input, a textarea keeps the line break in its value.
  input.value = '老张\n学院路7号'
  input.dispatchEvent(new Event('input'))
  expect(typed).toHaveBeenCalledWith('老张 学院路7号')
})
