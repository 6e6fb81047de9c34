/*
 * Lists brand records as cards, with the number and category under the name and tags for the
 * flags.
 */
import type { Card } from '@/components/list/card'
import type { BrandRecord } from '@/shared/endpoints/brands'
import { recordKinds } from '@/shared/record-kinds'
import { RecordList } from '@/families/record/record-list'

/** 品牌档案 */
export default class Brands extends RecordList<BrandRecord> {
  kind = recordKinds.brandrecord
  hint = '搜索名称、类别、供应商、备注'

  card({ ppmc, ppbh, pplb, fxkc, tmkc, qy }: BrandRecord): Card {
    // Without a category the subtitle is the number alone, with no separator.
    return { title: ppmc, subtitle: [ppbh, pplb].filter(Boolean).join(' | '), tags: [fxkc ? '分销商可查' : '', tmkc ? '同盟仓可查' : '', qy ? '启用' : '停用'] }
  }
}
