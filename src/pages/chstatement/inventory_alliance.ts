/*
 * Reports what allied warehouses can sell, with quantities also given in boxes and pieces. `part`
 * writes one count with its unit, and `figures` joins such parts.
 */
import { category, text } from '@/components/filters/declare'
import type { AllianceStock } from '@/shared/endpoints/stock'
import { numberOf } from '@/shared/numbers'
import { BoundFilter } from '@/families/report/filters'
import { Report, type Figure } from '@/families/report/report'

/**
 * Nothing for a zero count, so that callers can leave the part out; a missing unit is left blank.
 */
const part = (count: unknown, unit: unknown) => numberOf(count) ? `${count}${unit ?? ''}` : ''

/** 同盟仓汇总查询 */
export default class InventoryAlliance extends Report<AllianceStock> {
  endpoint = 'inventory_alliance_list' as const
  name = '同盟仓汇总查询'

  filters = [
    text('所在地区', 'dz'), text('商品编码', 'spbm'), text('商品名称', 'spmc'), category('splb', '商品类别'),
    text('商品规格', 'spgg'), text('商品等级', 'spdj'), text('批次色号', 'pc'), new BoundFilter('数量从', 'slc'), new BoundFilter('数量到', 'sld'),
  ]

  place({ province, city, district, ckbm, cwmc }: AllianceStock) { return [[province, city, district].filter(Boolean).join('.'), ckbm, cwmc].filter(Boolean).join(' ') }

  figures({ sl, js, ps, bzgg, bzdw, fzdw }: AllianceStock): Figure[] {
    // With 4 片 to a 箱 the packing reads 1箱4片, and is empty without a box size. 7 boxes and 1 piece
    // read 7箱/1片, and 7 boxes alone 7箱.
    return [
      { label: '可售数量', value: sl },
      { label: '包装', value: part(bzgg, fzdw) && part(1, bzdw) + part(bzgg, fzdw) },
      { label: '可售件数', value: [part(js, bzdw), part(ps, fzdw)].filter(Boolean).join('/') },
    ]
  }
}
