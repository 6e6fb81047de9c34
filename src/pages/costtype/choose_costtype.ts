/*
 * Lets the user pick a category from the tree of one class of money. The role behind the given
 * `type` decides the class, with expenses as the fallback; `listed` then feeds the title, the hint
 * and the request.
 */
import { TreeChooser } from '@/families/chooser/tree-chooser'
import { chooseCategory } from '@/families/choosers/money'
import type { Query } from '@/shell/page'

/** 选择费用类别: of a row, of a bill, or above another category */
export default class ChooseCategory extends TreeChooser {
  endpoint = 'costtype_list' as const
  adds = { page: '/pages/costtype/costtype_list', right: 'upms:costType:create', query: { type: 1, szlb: '' } }

  get role() { return chooseCategory.roleOf(this.given.type) }
  private get listed() { return this.role?.listed ?? ['支出类', '支出类别'] }
  get name() { return `选择${this.listed[1]}` }

  load(query: Query) {
    super.load(query)
    const [szlb, name] = this.listed
    this.hint = `搜索${name}`
    // The category page reads this `szlb`, so a category added from here starts in the class being
    // listed.
    this.adds.query.szlb = szlb
  }

  body() { return { ...super.body(), szlb: this.listed[0] } }
}
