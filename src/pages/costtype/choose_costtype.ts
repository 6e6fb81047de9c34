import type { TreeNode } from '@/components/filters/filter'
import { TreeChooser } from '@/families/chooser/tree-chooser'
import { fill, type WriteTable } from '@/families/chooser/write-table'
import type { Query } from '@/shell/page'

const above = { param: { sjId: 'id', sjbh: 'bh', sjmc: 'name' } } as const

const targets: WriteTable<'id' | 'bh' | 'name'> = {
  1: { share: { zclb: 'name' } },
  2: { share: { srlb: 'name' } },
  3: above, 4: above, 5: above, 6: above,
  7: { order: { fymc: 'name', fybh: 'bh' } },
  9: { order: { fylb: 'name' } },
  10: { order: { sqlb: 'name' } },
}

/** The class that is listed, and what it is called */
const [expense, income] = [['支出类', '支出类别'], ['收入类', '收入类别']] as const
const classes: Record<string, readonly [szlb: string, name: string]> = { 2: income, 3: ['资产类', '资产类'], 4: ['负债类', '负债类'], 6: income }

/** 选择费用类别: of a row, of a bill, or above another category */
export default class ChooseCategory extends TreeChooser {
  endpoint = 'costtype_list' as const
  adds = { page: '/pages/costtype/costtype_list', right: 'upms:costType:create', query: { type: 1, szlb: '' } }

  private get chosenClass() { return classes[this.type] ?? expense }
  get name() { return `选择${this.chosenClass[1]}` }

  load(query: Query) {
    super.load(query)
    const [szlb, name] = this.chosenClass
    this.hint = `搜索${name}`
    this.adds.query.szlb = szlb
  }

  body() { return { ...super.body(), szlb: this.chosenClass[0] } }
  write(node: TreeNode) { return { ...fill(targets, this.type, (field) => node[field]), isscreen: undefined } }
}
