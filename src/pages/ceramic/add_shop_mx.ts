/*
 * Edits one measured line of tiles, where area and quantity follow each other.
 */
import type { AreaLine } from '@/shared/measurements'
import { AreaLineEditor, newAreaLine } from '@/families/measurements/measured-area'

/** 测量明细 of tiles */
export default class TileLineEditor extends AreaLineEditor {
  shopinfo = newAreaLine()
  rows = this.rowsFor(this.area('clmj', '测量面积'))

  /** Another quantity covers another area. */
  protected count(line: AreaLine, field: string) {
    // Read before `super.count` runs, since the test for a changed `pf` needs the old value.
    const { pf } = line
    super.count(line, field)
    if (field !== 'clmj' && line.pf && line.pf !== pf) line.clmj = line.pf
    return line
  }
}
