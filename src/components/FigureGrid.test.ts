/*
 * Mounts a grid of two figures inside a clickable row and counts which handler each tap reaches. A
 * figure without its own action lets the click bubble up to the row.
 */
import { expect, test, vi } from 'vitest'
import { createApp, h } from 'vue'
import FigureGrid from './FigureGrid.vue'

test('a tap on a figure opens what it is made of, or else what its row stands for', () => {
  const [openRow, openFigure] = [vi.fn(), vi.fn()]
  const root = document.createElement('div')
  createApp(() => h('article', { onClick: openRow }, h(FigureGrid, { figures: [{ label: '数量', value: 1 }, { label: '预留', value: 2, open: openFigure }] }))).mount(root)
  const [plain, made] = root.querySelectorAll<HTMLElement>('.figures > *')
  plain!.click()
  expect([openRow.mock.calls.length, openFigure.mock.calls.length]).toEqual([1, 0])
  // The row's count must stay at 1: a figure that opens something keeps its click from the row.
  made!.click()
  expect([openRow.mock.calls.length, openFigure.mock.calls.length]).toEqual([1, 1])
})
