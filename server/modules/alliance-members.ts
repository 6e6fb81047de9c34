import { readersOf } from '../core/access'
import type { Call, Module } from '../core/backend'
import { found, page } from '../core/select'
import { allianceMembers } from '../data/alliance'

/** With whom the company can share its customers: everyone but itself */
const partners = ({ company }: Call) => allianceMembers(company).filter(({ cyid }) => cyid !== `QY${company.seq}`)

/** Who shares customers, or deals with shared ones */
const right = readersOf('客户管理', '联盟')

export default {
  /** As a filter (`type` 2) the company's own name can be chosen as well. */
  union_member: {
    right,
    run(call) {
      const members = Number(call.body.type) === 2 ? allianceMembers(call.company) : partners(call)
      return page(members.filter((member) => found(member, call.body.search, ['cymc'])).map(({ memberId, cymc }) => ({ member_id: memberId, cymc })), call.body)
    },
  },
  yixiang_unionmember: {
    right,
    run: (call) => page(partners(call).filter((member) => found(member, call.body.search, ['cymc', 'lmid', 'lmmc']))
      .map(({ memberId, cymc, lmid, lmmc }) => ({ member_id: memberId, cymc, lmbm: lmid, lmmc })), call.body),
  },
} satisfies Module
