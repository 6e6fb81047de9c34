/*
 * Steps back from the last day of the previous month, one month end at a time. In May the first is
 * the end of April, which alone is 未结转; each older month goes in front, so the list ends with the
 * newest.
 */
import { dayAfter, getNowDay } from '../../src/shared/dates'
import type { CarryOver } from '../../src/shared/endpoints/carry-over'
import { perCompany } from '../company/per-company'

/** 月度结转: the months of half a year, all closed but the last */
export const monthsOf = perCompany(({ departments, newId, staff: [clerk] }): CarryOver[] => {
  const months: CarryOver[] = []
  for (let jzrqd = dayAfter(`${getNowDay().slice(0, 7)}-01`, -1); months.length < 6; jzrqd = dayAfter(`${jzrqd.slice(0, 7)}-01`, -1)) {
    const [year, month] = jzrqd.split('-')
    months.unshift({
      frozenId: newId(), jzyd: `${year}年${Number(month)}月`, jzjg: departments.name, jzjgId: departments.organizationId, jzrqc: `${year}-${month}-01`, jzrqd,
      jsr: clerk.xm, jsrId: clerk.employId, jzzt: months.length ? '已结转' : '未结转', bz: months.length ? '' : '待财务核对库存',
    })
  }
  return months
})
