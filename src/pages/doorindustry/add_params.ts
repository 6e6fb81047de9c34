import type { ParameterRow } from '@/shared/endpoints/organisation'
import { Chooser } from '@/families/chooser/chooser'

/** The option list of each `type`, what its values are called, and the field of the line that gets one */
const lists: Record<string, [typeName: string, name: string, field: string]> = {
  1: ['锁位', '锁位', 'sw'], 2: ['门业格条', '格条', 'gtiao'], 3: ['门业吊脚', '吊脚', 'dj'], 4: ['门业颜色', '门业颜色', 'ys'],
}

/** A value of one of the option lists for doors */
export default class ChooseDoorParameter extends Chooser<ParameterRow> {
  endpoint = 'params_list' as const
  hint = '搜索名称'
  list = this.paged(20)

  private get chosenList() { return lists[this.type] ?? lists[1]! }
  get name() { return `选择${this.chosenList[1]}` }
  body() { return { ...super.body(), typeName: this.chosenList[0] } }

  idOf({ mc }: ParameterRow) { return mc }
  card({ mc }: ParameterRow) { return { title: mc } }
  write({ mc }: ParameterRow) { return { shopinfo: { [this.chosenList[2]]: mc } } }
}
