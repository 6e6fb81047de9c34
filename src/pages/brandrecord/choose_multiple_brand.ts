/*
 * Lets several brands be picked and joined to those the opener holds, with ids compared as texts.
 */
import type { BrandRecord } from '@/shared/endpoints/brands'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import { chooseBrands } from '@/families/choosers/goods'

/** 选择品牌: several */
export default class ChooseBrands extends JoinedChooser<BrandRecord> {
  endpoint = 'brandrecord_listBrand' as const
  name = '选择品牌'
  hint = '搜索名称、类别'
  unit = '个品牌'
  required = '请选择品牌！'

  /**
   * The given type selects the role, which is looked up anew at each access.
   */
  get role() { return chooseBrands.roleOf(this.given.type) }

  // An id that the opener holds is a text.
  idOf(row: BrandRecord) { return String(row.brandId) }
  card(row: BrandRecord) { return { title: row.ppmc } }
}
