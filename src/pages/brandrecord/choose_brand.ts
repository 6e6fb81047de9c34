import { OptionsFilter, type Filter } from '@/components/filters/filter'
import type { Brand, BrandIndex } from '@/shared/endpoints/brands'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'

interface BrandRow extends Brand {
  letter: string
}

/** The list's filter that this page offers more choices for takes the brand, as if it had been among its own. */
function filterBy(brand: string, tabs: Filter[] = []) {
  const filter = tabs.find((tab) => tab instanceof OptionsFilter && tab.more === '/pages/brandrecord/choose_brand') as OptionsFilter | undefined
  if (!filter) return
  filter.chosen = { title: brand }
  if (!filter.options.some(({ title }) => title === brand)) filter.options.splice(0, 1, filter.chosen)
}

/** 选择品牌: all brands under their initials */
export default class ChooseBrand extends Chooser<BrandRow> {
  endpoint = 'brandrecord_list' as const
  name = '选择品牌'
  list = this.whole()
  counted = false
  hint = '搜索品牌、类别'

  body() { return { ...super.body(), qy: 1, limit: 0, initial: true } }

  read({ data }: { data: unknown }) {
    const { data: groups, imgurl } = data as BrandIndex
    return { rows: groups.flatMap((group) => group.data.map((row) => ({ ...row, url: row.url && imgurl + row.url, letter: group.letter }))) }
  }

  day(row: BrandRow) { return row.letter }
  idOf(row: BrandRow) { return row.ppmc }
  card({ ppmc, pplb }: BrandRow) { return { title: ppmc, subtitle: pplb } }

  choose(row: BrandRow) {
    if (this.type === '3') filterBy(row.ppmc, this.below?.tabs)
    super.choose(row)
  }

  write({ ppmc }: BrandRow): Written {
    switch (this.type) {
      case '1': return { goodsrecord: { ppmc } }
      case '2': return { share: { ftpp: ppmc }, isscreen: undefined }
      case '4': return { share: { ppmc }, isscreen: undefined }
      case '5': return { order: { ppmc }, isscreen: undefined }
      default: return { isscreen: undefined }
    }
  }
}
