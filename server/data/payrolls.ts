import { formatDate } from '../../src/shared/dates'
import type { Employee, Payroll } from '../company/records'

/** 工资单 of the last two months, as the payroll office has sent them */
export const samplePayrolls = (newId: () => number, staff: Employee[]): Payroll[] => [1, 2].flatMap((ago) => {
  const today = new Date()
  const kdrq = formatDate(new Date(today.getFullYear(), today.getMonth() - ago, 5).getTime(), 3)
  return staff.map(({ gh, xm }, index): Payroll => ({
    payrollId: newId(), xtdh: `GZ${kdrq.replaceAll('-', '')}${String(index + 1).padStart(3, '0')}`, kdrq, djlx: '工资单', gh, xm, sfgz: 4200 + (index * 37 % 29) * 180, bz: '',
  }))
})
