/*
 * Sets up work journals on top of the shared office module and guards their link to a plan. A plan
 * is shown or newly linked only if the user may read it, while the journal keeps a copy of the
 * plan's xtdh. A separate endpoint offers the user's work of a day for import.
 */
import { formatDate } from '../../src/shared/dates'
import type { WorkLine } from '../../src/shared/endpoints/office'
import type { Call, Module } from '../calls/call'
import { workOf } from '../people/field-work'
import { mayRead, recordWith } from '../kinds/office'
import { mergedRows, officeModule } from '../kinds/office-module'
import { Refusal } from '../calls/reply'
import { idsOf } from '../calls/select'

/** The plan that a log is linked to, if the user may read it */
function planOf({ company, session }: Call, id: unknown) {
  const plan = recordWith(company, id, 'plan')
  return plan && mayRead(session.user, plan) ? plan : undefined
}

export default {
  ...officeModule('journal', {
    fields: ['gzrq', 'planId', 'jrwcgz', 'wwcgz', 'xxtgz', 'bz'],
    search: ['cjr', 'jrwcgz', 'bz'],
    filters: ['bmmc', 'xm', 'jrwcgz', 'wwcgz', 'xxtgz', 'sjr', 'cs', 'bz'],
    typed: ['cs'],
    day: 'gzrq',
    listed: ({ id }) => ({ journal_id: id }),
    saving(fields, call, known) {
      // An unchanged link passes even if the plan is gone or no longer readable, and keeps the
      // stored xtdh. Otherwise editing such a journal would be refused.
      const isLinked = fields.planId && fields.planId === known?.fields.planId
      const plan = fields.planId && planOf(call, fields.planId)
      if (fields.planId && !isLinked && !plan) throw new Refusal('关联计划不存在！')
      fields.planXtdh = isLinked ? known!.fields.planXtdh : plan ? plan.fields.xtdh : ''
      // The day is fixed by the first save; later ones put the old value back.
      if (known) fields.gzrq = known.fields.gzrq
    },
    rows: (known, call) => mergedRows(known, call.body.workmx ?? [], 'workId', call, idsOf(call.body.delworkmx)),
    beside: ({ rows, fields: { planId } }, call) => ({ upmsJournalWork: rows as WorkLine[], upmsPlan: { gzjh: planOf(call, planId)?.fields.gzjh ?? null } }),
  }),
  /** What the user did on a day */
  journal_importlist: {
    right: 'upms:journal:index:relation',
    run: ({ body, company, session }): WorkLine[] => workOf(company, session.user, Number(body.importtype), String(formatDate(body.gzrq, 3))),
  },
} satisfies Module
