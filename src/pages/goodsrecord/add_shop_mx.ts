import type { KitLine } from '@/shared/endpoints/goods-records'
import { newLine } from '@/shared/goods-line'
import { numberOf } from '@/shared/numbers'
import { LineEditor, missing, type LineCheck, type LineField } from '@/families/goods/line-editor'

/** Edits one of the goods that a kit is made of. It has neither a price nor a place. */
export default class PartEditor extends LineEditor<KitLine> {
  name = '配件'
  shopinfo: KitLine = { ...newLine(), associateId: '' }
  rows: LineField[] = [this.grade(), this.batch(), this.quantity(), this.note()]
  checks: LineCheck<KitLine>[] = [missing('spdj', '商品等级'), [({ goods_num }) => numberOf(goods_num) === 0, '数量不能为0！']]

  protected count(line: KitLine) { return line }

  load() {
    super.load()
    // A kit takes any batch, unless somebody says which.
    if (this.checkindex < 0) this.shopinfo.pc = ''
  }

  protected finished() {
    const { goods_num, pc } = this.shopinfo
    return { ...super.finished(), sl: goods_num, shhkg: pc }
  }
}
