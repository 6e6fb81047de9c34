import type { Module } from '../core/backend'
import { found, isTrue, page } from '../core/select'
import type { Company } from '../data/company'
import { allDepartments, type Department } from '../data/people'

/** A department with the id of the one above it; the company has none. */
const withParent = (node: Department, pid?: number): object =>
  ({ ...node, pid, children: node.children.map((child) => withParent(child, node.organizationId)) })

/** 机构: the company and its branches, the company first */
function branchesOf({ departments: { children, ...top } }: Company) {
  const shops = children.find(({ name }) => name === '门店')!.children
  return [top, ...shops].map(({ organizationId, name }) => ({ id: organizationId, name }))
}

export default {
  /** The company with its departments below it */
  organization_list: ({ company }) => [withParent(company.departments)],
  organization_actuatorlist: ({ company, body }) => branchesOf(company).filter((row) => found(row, body.search, ['name'])),
  org_list: ({ company }) => branchesOf(company),
  org_tab_list({ body, company }) {
    const rows = allDepartments(company.departments).map(({ organizationId, name }) => ({ organizationId, name }))
    return page(rows.filter((row) => found(row, body.search, ['name'])), body)
  },
  /** One of the option lists; what customers have bought is told by the kinds of goods. */
  params_list({ body, company }) {
    return page((company.parameters[body.typeName] ?? []).map((mc) => ({ mc })).filter((row) => found(row, body.search, ['mc'])), body)
  },
  /** `type` 0 those who sell, 1 those who design, -1 everyone */
  employee_list({ body, company }) {
    const type = Number(body.type ?? -1)
    return page(company.staff.filter((row) => (type < 0 || row.type === type) && (!isTrue(body.qy) || row.qy)
      && (!Number(body.deptId) || Number(body.deptId) < 0 || row.rzbmId === Number(body.deptId))
      && found(row, body.search, ['xm', 'gh', 'lxdh', 'rzbm'])), body)
  },
} satisfies Module
