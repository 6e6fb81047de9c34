import { OptionsFilter, type Filter } from '@/components/filters/filter'
import type { Brand, BrandIndex } from '@/shared/endpoints/brands'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { chooseBrand } from '@/families/choosers/goods'

interface BrandRow extends Brand {
  letter: string
}

/** The list's filter that this page offers more choices for takes the brand, as if it had been among its own. */
function filterBy(brand: string, tabs: Filter[] = []) {
  const filter = tabs.find((tab) => tab instanceof OptionsFilter && tab.more?.startsWith('/pages/brandrecord/choose_brand')) as OptionsFilter | undefined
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

  get role() { return chooseBrand.roleOf(this.given.type) }
  /** A list whose filter has got the brand loads anew. */
  write(row: BrandRow): Written { return { ...super.write(row), ...!this.role && { isscreen: undefined } } }
}
