import { Chooser } from '@/families/chooser/chooser'
import { fill, type WriteTable } from '@/families/chooser/write-table'

interface Branch {
  id: number
  name: string
}

const targets: WriteTable<keyof Branch> = {
  1: { standardprice: { zxjgId: 'id', zxjg: 'name' } },
  2: { order: { zrjgId: 'id', zrjg: 'name' } },
  3: { order: { rzjgId: 'id', rzjg: 'name' } },
  4: { order: { jzjgId: 'id', jzjg: 'name' } },
}

/** 选择机构: the company or one of its branches */
export default class ChooseBranch extends Chooser<Branch> {
  endpoint = 'organization_actuatorlist' as const
  list = this.whole()
  counted = false
  hint = '搜索机构名称'

  get name() { return ['2', '3', '4'].includes(this.type) ? '选择机构' : '选择执行机构' }

  idOf(row: Branch) { return row.id }
  card(row: Branch) { return { title: row.name } }
  write(row: Branch) { return fill(targets, this.type, (field) => row[field]) }
}
