import { isEmpty } from '@/shared/field-maps'
import type { AreaLine } from '@/shared/measurements'
import { numberOf } from '@/shared/numbers'
import type { LineField } from '../goods/line-editor'
import { MeasuredLineEditor, newMeasuredLine } from './measured-line'

export const newAreaLine = (): AreaLine => ({ ...newMeasuredLine(), clmj: '' })

/** Edits goods that are sold for a measured area. */
export abstract class AreaLineEditor<Line extends AreaLine = AreaLine> extends MeasuredLineEditor<Line> {
  protected leading = ['clmj', 'jymj', 'sywz']

  protected area(field: string, label: string): LineField {
    return { field, label, kind: 'figure', counts: field, placeholder: `请输入${label}㎡` }
  }

  protected rowsFor(...areas: LineField[]): LineField[] {
    return [...areas, this.quantity(), ...this.packages(), ...this.prices(), this.usage(), this.grade(), this.batch(), ...this.sale()]
  }

  /** Where nothing was measured, the line is for what its quantity covers. */
  protected count(line: Line, field: string) {
    super.count(line, field)
    if (isEmpty(line.clmj)) line.clmj = line.pf
    return line
  }

  /** All figures follow an area digit by digit: the user sees at once how many boxes it takes. */
  preview(field: string, typed: string, counts: string | undefined) {
    if (this.leading.includes(field) && typed && !Number.isNaN(numberOf(typed))) this.calculate(field, typed, counts)
    else super.preview(field, typed, counts)
  }
}
