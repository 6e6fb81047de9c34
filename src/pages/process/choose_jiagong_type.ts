import type { Card } from '@/components/list/card'
import type { ProcessingCategory } from '@/shared/endpoints/processing'
import { rkcountprocess } from '@/shared/lines'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'

/** 加工类别 for the processing of a goods line, with its unit and price */
export default class ChooseProcessingCategory extends Chooser<ProcessingCategory> {
  endpoint = 'process_type' as const
  name = '选择加工类别'
  counted = false
  hint = '搜索编号、加工名称'

  idOf({ typeId }: ProcessingCategory) { return typeId }

  card({ jgmc, bh, skdj, jjdw }: ProcessingCategory): Card {
    return { title: jgmc, amount: skdj, details: [['编号：', bh], ['计价单位：', jjdw]] }
  }

  write({ jgmc, typeId, jjdw, skdj }: ProcessingCategory): Written {
    const chosen = { jglb: jgmc, jglbId: typeId, jjdw, jgdj: skdj }
    const priced = (entry: object) => rkcountprocess({ ...entry, ...chosen }, 'jgdj')
    const { below } = this
    switch (this.type) {
      case '1': return { machining: priced(below?.machining) }
      case '2': return { machininginfo: { info: priced(below?.machininginfo.info) } }
      case '3': return { share: chosen }
      default: return {}
    }
  }

  choose(row: ProcessingCategory) {
    const { below } = this
    super.choose(row)
    // A line of a processing settlement has further sums that follow from the price.
    if (this.type === '3') below?.countinfo?.(below.share, 'jgdj')
  }
}
