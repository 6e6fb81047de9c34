import type { DepartmentTree } from '../../src/shared/endpoints/organisation'
import { everyone } from '../calls/access'
import type { Module } from '../calls/call'
import { allDepartments, branchesOf } from '../company/people'
import type { Department } from '../company/records'
import { found, page } from '../calls/select'

/** A department with the id of the one above it; the company has none. */
const withParent = (node: Department, pid?: number): DepartmentTree =>
  ({ ...node, pid, children: node.children.map((child) => withParent(child, node.organizationId)) })

export default {
  /** The company with its departments below it */
  organization_list: everyone(({ company }) => [withParent(company.departments)]),
  organization_actuatorlist: everyone(({ company, body }) => branchesOf(company.departments).filter((row) => found(row, body.search, ['name']))),
  org_list: everyone(({ company }) => branchesOf(company.departments)),
  org_tab_list: everyone(({ body, company }) => {
    const rows = allDepartments(company.departments).map(({ organizationId, name }) => ({ organizationId, name }))
    return page(rows.filter((row) => found(row, body.search, ['name'])), body)
  }),
} satisfies Module
