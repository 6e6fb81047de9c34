import { isEmpty } from '../../src/core/field-maps'
import { numberOf } from '../../src/core/numbers'
import { listed, type Requirements } from '../../src/core/validator'
import type { Row } from './bill-store'
import { Refusal } from './reply'

/** Keeps the figures of a record as numbers, or as nothing where none is given: they arrive as texts. None is below 0. */
export function takeFigures(record: Row, { numbers }: Requirements) {
  for (const [field, label] of listed(numbers)) {
    if (isEmpty(record[field])) continue
    record[field] = numberOf(record[field])
    if (record[field] < 0) throw new Refusal(`${label}不能小于0！`)
  }
}
