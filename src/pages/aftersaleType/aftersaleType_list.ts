import type { Card } from '@/components/list/card'
import type { ServiceCategory } from '@/shared/endpoints/services'
import { blockOf, type Entered } from '@/shared/header'
import type { FeeLine } from '@/shared/jobs'
import { sheetKinds } from '@/shared/sheet-kinds'
import { chooseServiceCategory } from '@/families/choosers/goods'
import type { FeeLineEditor } from '@/families/jobs/fee-line'
import { SheetList } from '@/families/sheet/sheet-list'
import { back } from '@/shell/stack'

/** 售后类别: what installing and repairing costs. The line editors of both choose here as well. */
export default class ServiceCategories extends SheetList<ServiceCategory> {
  kind = sheetKinds.aftersaleType
  hint = '搜索类别、备注'
  param = blockOf<Entered<ServiceCategory>>()({ id: '', bh: '', mc: '', lx: '', dj: '', bz: '' })
  protected copied = ['lx', 'dj']
  /** The only class that is wanted; a tap on one of its categories chooses it. */
  lx = ''

  load({ type = '' }: Record<string, string>) {
    this.lx = chooseServiceCategory.roleOf(type)?.lx ?? ''
    return super.load(type === '1' ? { type } : {})
  }

  body() { return { ...super.body(), lx: this.lx } }

  card({ mc, bh, lx, dj, bz }: ServiceCategory): Card { return { title: mc, subtitle: bh, amount: dj, tags: [lx], note: bz } }

  add() { this.openSheet({ lx: this.lx }) }

  edit(row: ServiceCategory) {
    if (!this.lx) return super.edit(row)
    const line: FeeLineEditor<FeeLine> | undefined = this.below
    line?.chooseCategory(row.mc, row.dj)
    back()
  }

  get actions() { return this.lx ? [] : super.actions }
}
