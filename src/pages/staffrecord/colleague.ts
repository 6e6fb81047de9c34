import { chooser } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { StaffRow } from '@/shared/endpoints/staff'
import { choosePost } from '@/families/choosers/organisation'

/** 担任职务, which a chooser writes into the page */
export const postFilter = (page: { zw_text: string }) =>
  chooser('担任职务', 'drzw', () => choosePost('筛选职务'), page, 'zw_text')

/** Who an employee is, where they work and how they are reached */
export const colleagueCard = ({ xm, gh, rzjg, rzbm, drzw, gzdh }: StaffRow): Card =>
  ({ title: xm, subtitle: gh, phone: gzdh, details: [['机构', rzjg], ['部门', rzbm], ['职务', drzw]] })
