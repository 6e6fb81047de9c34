import type { Module } from '../core/backend'
import { found, page } from '../core/select'
import { allDepartments, branchesOf, type Department } from '../data/people'

/** A department with the id of the one above it; the company has none. */
const withParent = (node: Department, pid?: number): object =>
  ({ ...node, pid, children: node.children.map((child) => withParent(child, node.organizationId)) })

export default {
  /** The company with its departments below it */
  organization_list: ({ company }) => [withParent(company.departments)],
  organization_actuatorlist: ({ company, body }) => branchesOf(company.departments).filter((row) => found(row, body.search, ['name'])),
  org_list: ({ company }) => branchesOf(company.departments),
  org_tab_list({ body, company }) {
    const rows = allDepartments(company.departments).map(({ organizationId, name }) => ({ organizationId, name }))
    return page(rows.filter((row) => found(row, body.search, ['name'])), body)
  },
  /** One of the option lists; what customers have bought is told by the kinds of goods. */
  params_list({ body, company }) {
    return page((company.parameters[body.typeName] ?? []).map((mc) => ({ mc })).filter((row) => found(row, body.search, ['mc'])), body)
  },
} satisfies Module
