import type { ParameterRow } from '@/shared/endpoints/organisation'
import { JoinedChooser } from '@/families/chooser/joined-chooser'
import type { WriteTable } from '@/families/chooser/write-table'

/** The option list of each `type`, and how the title calls its values */
const lists: Record<string, [typeName: string, title: string]> = {
  1: ['销售渠道', '选择渠道'], 2: ['销售渠道', '选择渠道'], 3: ['客户等级', '选择等级'], 4: ['已购品类', '选择已购品类'],
}

/** Several values of one of the company's option lists */
export default class ChooseParameters extends JoinedChooser<ParameterRow> {
  endpoint = 'params_list' as const
  hint = '搜索名称'
  unit = '个'
  required = '请选择至少一个！'

  targets: WriteTable<keyof ParameterRow> = {
    1: { order: { cxqd: 'mc' } },
    2: { order: { xsqd: 'mc' } },
    3: { order: { khdj: 'mc' } },
    4: { bills: { ygpl: 'mc' } },
  }

  private get chosenList() { return lists[this.type] ?? ['', '选择渠道'] }
  get name() { return this.chosenList[1] }
  body() { return { ...super.body(), typeName: this.chosenList[0] } }

  idOf(row: ParameterRow) { return row.mc }
  card(row: ParameterRow) { return { title: row.mc } }
}
