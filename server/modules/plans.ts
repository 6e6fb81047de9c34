import type { Module } from '../calls/call'
import { declareFiles } from '../calls/file-kinds'
import { mayRead, recordWith } from '../kinds/office'
import { officeModule } from '../kinds/office-module'
import { forbidden } from '../calls/reply'

// Announcements and plans share the number of their files. Whoever reads a plan may add to them; what is there only its author takes away.
declareFiles(250, ({ company, session: { user } }, id, changes, goes) => {
  const record = recordWith(company, id, 'news', 'plan')
  if (!record || !mayRead(user, record)) throw forbidden()
  if (changes && record.author !== user && (goes || record.kind === 'news')) throw forbidden()
})

const operations = officeModule('plan', {
  fields: ['tbrq', 'gzjh', 'ksrq', 'jzrq', 'xxtgz', 'bz'],
  search: ['cjr', 'gzjh', 'bz'],
  filters: ['jgmc', 'bmmc', 'xm', 'gzjh', 'xxtgz', 'sjr', 'cs', 'bz'],
  typed: ['cs'],
  day: 'tbrq',
  listed: ({ id }) => ({ plan_id: id }),
  saving(fields, _call, known) { if (known) fields.tbrq = known.fields.tbrq },
})

export default {
  ...operations,
  /** The plans that a log can be linked to, for whoever writes logs */
  journal_relevanceplan: { right: 'upms:journal:index:gljh', run: (call) => operations.plan_list.run(call) },
} satisfies Module
