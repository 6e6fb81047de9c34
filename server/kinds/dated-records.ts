import { billKinds, type BillDirectory } from '../../src/shared/bill-kinds'
import { attach, detach, filesOf } from '../company/attachments'
import type { Call } from '../calls/call'
import { billOf } from './bill-module'
import { mustBeComplete } from './checks'
import type { Bill, Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { Refusal } from '../calls/reply'
import { pick } from '../calls/select'
import { readJson } from '../calls/sent'
import { mustHaveSeen, stamp } from '../calls/seen'
import type { User } from '../company/records'

/** Records of a bill that are saved and deleted one by one, some with photos, which lie under their record */
interface DatedRecords {
  kind: BillDirectory
  name: string
  /** The block in which they lie, the newest first, and the field of their ids */
  block: string
  id: string
  /** What is typed, and what of it every record needs */
  fields: string[]
  required: string
  /** What the server notes of a new record, and of every save */
  begun: (user: User) => Row
  noted?: (user: User) => Row
  /** What the bill says by its latest record */
  takeLatest: (bill: Bill) => void
  /** Why the records of a bill can't be changed */
  check?: (bill: Bill) => void
}

/** `Record` is what the server tells of one. */
export function datedRecords<Record extends object>({ kind, name, block, id: idField, fields, required, begun, noted, takeLatest, check }: DatedRecords) {
  const { id: billId, billType } = billKinds[kind]
  const missing = () => new Refusal(`${name}不存在或已被删除！`)

  const photosOf = (company: Company, records: Row[]) => billType ? filesOf(company, billType, records.map((record) => record[idField])) : []

  function changed(call: Call): Bill {
    const bill = billOf(call, kind, call.body[billId])
    check?.(bill)
    return bill
  }

  return {
    photosOf,
    /** The bill of a record */
    holderOf: ({ bills }: Company, id: number) => bills.of(kind).find(({ blocks }) => blocks[block]?.some((record) => record[idField] === id)),

    /** Stores a record with its new photos. One that comes again takes the place of the first try. */
    save(call: Call): Record {
      const { body: { master = {} }, company, files, session: { user }, trace } = call
      // Beside files it comes as text.
      const sent: Row = typeof master === 'string' ? readJson(decodeURIComponent(master)) : master
      const bill = changed(call)
      mustBeComplete({ required }, sent)
      const records = bill.blocks[block] ??= []
      const id = Number(sent[idField] || trace.id)
      const known = records.find((record) => record[idField] === id)
      if (id && !known) throw missing()
      if (known) mustHaveSeen(call, id, known)
      const record = known ?? { [idField]: company.newId(), ...begun(user), userId: user.userId }
      Object.assign(record, pick(sent, fields), noted?.(user))
      stamp(record, call)
      if (!known) records.unshift(record)
      detach(company, photosOf(company, [record]).filter(({ attachmentId }) => trace.photos?.includes(attachmentId)))
      const photos = Object.values(files).map((file) => attach(company, { billId: record[idField], billType: billType! }, file).attachmentId)
      Object.assign(trace, { id: record[idField], photos })
      takeLatest(bill)
      return record as Record
    },

    remove(call: Call) {
      const bill = changed(call)
      const gone = bill.blocks[block]?.find((record) => record[idField] === Number(call.body.master))
      if (!gone) throw missing()
      mustHaveSeen(call, gone[idField], gone)
      bill.blocks[block] = bill.blocks[block].filter((record) => record !== gone)
      detach(call.company, photosOf(call.company, [gone]))
      takeLatest(bill)
    },
  }
}
