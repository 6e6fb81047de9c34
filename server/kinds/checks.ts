import { isEmpty } from '../../src/shared/field-maps'
import { numberOf } from '../../src/shared/numbers'
import { listed, problemOf, type Requirements } from '../../src/shared/requirements'
import type { Row } from '../company/bill-store'
import { Refusal } from '../calls/reply'

/** Refuses a record that lacks what it needs, or has a figure that is none. */
export function mustBeComplete(requirements: Requirements, record: object, asTyped = false) {
  const problem = problemOf(requirements, record, asTyped)
  if (problem) throw new Refusal(problem)
}

/** Refuses goods without a quantity. */
export function checkQuantities(lines: Row[]) {
  const empty = lines.find(({ sl }) => !(numberOf(sl) > 0))
  if (empty) throw new Refusal(`${empty.spmc}的数量必须大于0！`)
}

/** Keeps the figures of a record as numbers, or as nothing where none is given: they arrive as texts. None is below 0. */
export function takeFigures(record: Row, { numbers }: Requirements) {
  for (const [field, label] of listed(numbers)) {
    if (isEmpty(record[field])) continue
    record[field] = numberOf(record[field])
    if (record[field] < 0) throw new Refusal(`${label}不能小于0！`)
  }
}
