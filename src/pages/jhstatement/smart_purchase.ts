import { brand, category, choice, dictionary, text } from '@/components/filters/declare'
import type { Suggestion } from '@/shared/endpoints/purchase-reports'
import { batchBasis } from '@/families/report/filters'
import { Report, type Figure } from '@/families/report/report'

/** 智能采购提醒: goods that are running out, how much of them to buy, and why */
export default class SmartPurchase extends Report<Suggestion> {
  endpoint = 'smart_purchase' as const
  name = '智能采购提醒'
  hint = '搜索商品编码、名称、助记码、规格'
  empty = '暂无商品'
  private category = category()
  tabs = [this.category, brand()]
  filters = [batchBasis(), text('商品编码', 'spbm'), choice('商品等级', 'spdj', dictionary('商品等级')), text('商品规格', 'spgg'), text('批次色号', 'pc')]

  /** Names of categories may occur twice: their id tells them apart. */
  protected body() { return { ...super.body(), id: this.category.chosen?.id ?? '' } }

  read({ data }: Parameters<Report['read']>[0]) {
    const { data: rows, total } = data as { data: Suggestion[], total: number }
    return { rows, total }
  }

  note({ jycg, dw }: Suggestion) { return `建议采购: ${jycg} ${dw}` }

  figures({ pjxl, ylsl, zhsl, zxkc, cgzt, sskc }: Suggestion): Figure[] {
    return Object.entries({ 月均销量: pjxl, 预留数量: ylsl, 占货数量: zhsl, 最小库存: zxkc, 采购在途: cgzt, 实时库存: sskc })
      .map(([label, value]) => ({ label, value: value ?? 0 }))
  }
}
