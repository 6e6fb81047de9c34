import type { StaffRow } from '../../src/shared/endpoints/staff'
import type { Department, Employee } from './records'

export const allDepartments = (top: Department): Department[] => [top, ...top.children.flatMap(allDepartments)]

/** The name of a department or a branch that is asked for by its id */
export const departmentNamed = (top: Department, id: unknown): string | undefined => allDepartments(top).find(({ organizationId }) => organizationId === Number(id))?.name

/** The ids of departments and branches, by their names */
export const departmentIds = (top: Department) => new Map(allDepartments(top).map(({ name, organizationId }) => [name, organizationId]))

/** A department with all below it, by their ids; nothing when none is asked for */
export function departmentsWithin(top: Department, id: unknown): number[] | undefined {
  if (!(Number(id) > 0)) return
  const chosen = allDepartments(top).find(({ organizationId }) => organizationId === Number(id))
  return chosen ? allDepartments(chosen).map(({ organizationId }) => organizationId) : []
}

/** 机构: the company and its branches, the company first */
export function branchesOf({ children, ...top }: Department) {
  const shops = children.find(({ name }) => name === '门店')!.children
  return [top, ...shops].map(({ organizationId, name }) => ({ id: organizationId, name }))
}

/** Whoever has made a bill handles it. */
export const handledBy = ({ xm, employId }: Employee) => ({ jsr: xm, jsrId: employId, cjr: xm })

/** 经手人 of a bill that is made from one which knows them by their name alone */
export const handlerNamed = (staff: Employee[], jsr: string) => ({ jsr, jsrId: staff.find(({ xm }) => xm === jsr)?.employId ?? '' })

/** Who somebody is, where they work and as what */
export const postOf = ({ gh, xm, rzjg, rzbm, drzw }: Employee) => ({ gh, xm, rzjg, rzbm, drzw })

/** What everyone in the company may know of a colleague */
export const colleague = (employee: Employee): StaffRow => ({ employId: employee.employId, ...postOf(employee), gzdh: employee.gzdh })
