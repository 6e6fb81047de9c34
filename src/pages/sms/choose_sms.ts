import { workmanTemplates } from '@/shared/config/sms'
import type { SmsTemplate } from '@/shared/endpoints/sms'
import { sent } from '@/shared/input'
import { post } from '@/core/request'
import { toast } from '@/shell/feedback'
import { ChooseTemplate } from './templates'

/** The template of a message about one bill; the server fills it with the data of that bill. */
export default class ChooseBillTemplate extends ChooseTemplate {
  choose(row: SmsTemplate) {
    const { mbdm, mbmc, mbnr, sypp } = row
    const { ywdj = '', orderid = '' } = this.given
    return this.act(async () => {
      const reply = await post('sms_ylnr', { mbdm, sypp, ywdj, orderid })
      if (!reply.ok) return toast(reply.error)
      const { ylcs, ylnr } = reply.data
      this.finish({ sms: { dxmc: mbmc, dxmb: mbdm, mbcs: ylcs, mbnr, mbyl: ylnr, ...this.recipient(mbdm) } })
    })
  }

  /** Bills with a workman say by the template whom they address; on others the user has the say. */
  private recipient(template: string) {
    const workman = workmanTemplates[this.given.ywdj ?? '']
    if (!workman) return {}
    const [block, name, phone] = workman.codes.includes(template) ? [workman.block, workman.name, workman.phone] : ['client', 'lxr', 'lxdh']
    const person = this.below?.[block]
    return { jsr: sent(person?.[name]), lxdh: sent(person?.[phone]) }
  }
}
