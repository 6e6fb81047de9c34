import type { Card } from '@/components/list/card'
import type { ProcessingCategory } from '@/shared/endpoints/processing'
import { writeInto } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'
import { chooseProcessing } from '@/families/choosers/goods'

/** 加工类别 for the processing of a goods line, with its unit and price */
export default class ChooseProcessingCategory extends Chooser<ProcessingCategory> {
  endpoint = 'process_type' as const
  name = '选择加工类别'
  counted = false
  hint = '搜索编号、加工名称'

  get role() { return chooseProcessing.roleOf(this.given.type) }

  idOf({ typeId }: ProcessingCategory) { return typeId }

  card({ jgmc, bh, skdj, jjdw }: ProcessingCategory): Card {
    return { title: jgmc, amount: skdj, details: [['编号：', bh], ['计价单位：', jjdw]] }
  }

  /** A bill keeps what is entered in its 加工明细. What the work comes to follows from the price. */
  choose(row: ProcessingCategory) {
    const holder = this.below?.machininginfo ?? this.below
    writeInto(holder, this.write(row))
    holder?.calculate('jgdj')
    this.finish({})
  }
}
