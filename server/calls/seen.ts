import { formatDate } from '../../src/shared/dates'
import type { Row } from '../company/bill-store'
import type { Call } from './call'
import { Refusal } from './reply'

/** The change that a record had last, by its key: a further try of it is no foreign one. */
const changes = new WeakMap<Row, string>()

/** Notes who has changed a record, and when: later than any time before, also within one second. */
export function stamp(record: Row, { session: { user: { userId, realname } }, key }: Call) {
  const [now, last] = [formatDate(Date.now()), String(record.xgsj ?? '')]
  const xgsj = last < now ? now : formatDate(new Date(last).getTime() + 1000)
  Object.assign(record, { xgr: realname, xgrId: userId, xgr_id: userId, xgsj })
  changes.set(record, key)
}

/** Records say when they were last changed, also those with which the company began. */
export function dated<Rows extends Row[]>(records: Rows): Rows {
  for (const record of records) record.xgsj ??= '2025-01-02 09:00:00'
  return records
}

/** Refuses to change a record that somebody else has changed since the user saw it. */
export function mustHaveSeen({ seen, key }: Call, id: unknown, record: Row) {
  const time = seen[String(id)]
  if (!time || !(record.xgsj > time) || (key && changes.get(record) === key)) return
  const { xgr, xgsj } = record
  throw new Refusal(`${xgr}在${String(xgsj).slice(5, 16)}修改过，请查看最新内容后再操作！`, 0, { xgr, xgsj })
}
