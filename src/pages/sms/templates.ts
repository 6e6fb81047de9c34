import type { SmsTemplate } from '@/shared/endpoints/sms'
import { Chooser } from '@/families/chooser/chooser'

/** 选择短信模板: the templates for one kind of bill */
export abstract class ChooseTemplate extends Chooser<SmsTemplate> {
  endpoint = 'sms_list' as const
  name = '选择短信模板'
  counted = false
  hint = '搜索适应品牌、模板编码、模板名称、模板内容'

  body() {
    const { flag = '群发', ywdj = '' } = this.given
    return { ...super.body(), flag, ywdj }
  }

  /** Brands may share a code. */
  idOf({ mbdm, sypp }: SmsTemplate) { return `${mbdm} ${sypp}` }
  card({ sypp, mbmc, mbnr }: SmsTemplate) { return { title: `${sypp} ${mbmc}`, address: mbnr } }
}
