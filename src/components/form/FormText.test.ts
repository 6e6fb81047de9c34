import { createApp } from 'vue'
import { expect, test, vi } from 'vitest'
import FormText from './FormText.vue'

test('an input that is left as it was says nothing', () => {
  const left = vi.fn()
  document.body.innerHTML = '<main></main>'
  createApp(FormText, { label: '金额', modelValue: '5', onLeave: left }).mount('main')
  const input = document.querySelector('input')!
  input.dispatchEvent(new Event('blur'))
  expect(left).not.toHaveBeenCalled()
  input.dispatchEvent(new Event('input'))
  input.dispatchEvent(new Event('blur'))
  input.dispatchEvent(new Event('blur'))
  expect(left).toHaveBeenCalledOnce()
})

test('an address that is pasted in several lines becomes one', () => {
  const typed = vi.fn()
  document.body.innerHTML = '<main></main>'
  createApp(FormText, { label: '送货地址', rows: 1, 'onUpdate:modelValue': typed }).mount('main')
  const input = document.querySelector('textarea')!
  input.value = '老张\n学院路7号'
  input.dispatchEvent(new Event('input'))
  expect(typed).toHaveBeenCalledWith('老张 学院路7号')
})
