import { branch, dates, department } from '@/components/filters/declare'
import { formatDate } from '@/shared/dates'
import type { PlanRow } from '@/shared/endpoints/office'
import { officeKinds } from '@/shared/office-kinds'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { planCard, planFilters } from '@/families/office/office-list'

/** 选择工作计划: the plan that a log tells the progress of. Its text becomes what the log says was done, unless somebody has written that already. */
export default class ChoosePlan extends Chooser<PlanRow> {
  endpoint = 'journal_relevanceplan' as const
  name = '选择工作计划'
  counted = false
  hint = '搜索姓名、工作计划内容、备注'
  adds = { page: officeKinds.plan.editor, right: 'upms:plan:index:create', query: { enterindex: undefined } }
  tabs = [dates('startdate', 'enddate'), branch('jgmc'), department('部门', 'bmmc')]
  filters = planFilters()

  idOf({ plan_id }: PlanRow) { return plan_id }
  day({ tbrq }: PlanRow) { return formatDate(tbrq, 3) as string }
  card(row: PlanRow) { return planCard(row) }

  write({ plan_id: planId, xtdh: planXtdh, gzjh }: PlanRow): Written {
    const { teaminfo: { jrwcgz }, plan } = this.below
    const isWritten = jrwcgz && jrwcgz !== plan.gzjh
    return { teaminfo: { planId, planXtdh, ...!isWritten && { jrwcgz: gzjh } }, plan: { gzjh } }
  }
}
