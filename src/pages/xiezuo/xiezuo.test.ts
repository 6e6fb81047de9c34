/*
 * Checks the collaboration tab: the attendance entries, the shares of the sales targets and the
 * hiding of figures. It compares with loaded data first, then puts in extreme values by hand.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, startBackend } from '../../../server/testing'
import { switchTab } from '@/shell/stack'
import type Collaboration from './xiezuo'

beforeEach(() => { startBackend() })

test('the tab shows what the user has sold of their target, and the way to attendance', async () => {
  await logInAs('limin')
  const page = await switchTab('/pages/xiezuo/xiezuo') as Collaboration
  // Awaited here so that the figures are there before they are compared.
  await page.panel.load()
  expect(page.attendance.map(({ name }) => name)).toEqual(['打卡', '请假条'])
  const { amountReach, amountTarget } = page.panel.data
  expect(page.panel.share('amount')).toBeCloseTo(Math.min(1, Number(amountReach) / Number(amountTarget)), 3)
  Object.assign(page.panel.data, { amountRate: 1.35, customerRate: 40, orderNumRate: -3, amountReach: 0 })
  // The amount rate is already a share, so 1.35 is capped at 1; the others are percentages, so 40
  // gives 0.4, and -3 is raised to 0.
  expect([page.panel.share('amount'), page.panel.share('customer'), page.panel.share('orderNum'), page.panel.shownFigure('amountReach')]).toEqual([1, 0.4, 0, 0])
  page.panel.eyeid = false
  expect(page.panel.shownFigure('amountTarget')).toBe('***')
})
