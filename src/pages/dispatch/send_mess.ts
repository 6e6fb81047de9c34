import { billKinds } from '@/shared/bill-kinds'
import { workmanTemplates } from '@/shared/config/sms'
import { change } from '@/core/request'
import { checkRecord } from '@/core/validator'
import { toast } from '@/shell/feedback'
import { Page, type Query } from '@/shell/page'
import { leave, open } from '@/shell/stack'
import type AddTrip from './add_dispatch'

/** 短信 about the trip below: to its driver, or to everybody whom it visits. The template says to whom. */
export default class SendTripMessage extends Page {
  title = '发送短信'
  /** Filled by the chooser of templates: 模板编码, 模板名称, 任务名称 and 模板内容 */
  sms = { mbbm: '', mbmc: '', rwmc: '', dxmb: '' }
  private xtdh = ''

  load({ xtdh = '' }: Query) { this.xtdh = xtdh }

  /** 接收人明细 */
  get receivers(): { bm: string, lxr: string, lxdh: string }[] {
    const trip = this.below as AddTrip | undefined
    if (!trip || !this.sms.mbbm) return []
    const { kind: { ywdj }, order: { sjbm: bm, sjxm: lxr, sjdh: lxdh }, orderdetail } = trip
    if (workmanTemplates[ywdj!]!.codes.includes(this.sms.mbbm)) return [{ bm, lxr, lxdh }]
    return orderdetail.list.map(({ yxtdh, lxr, lxdh }) => ({ bm: yxtdh, lxr, lxdh }))
  }

  bmclick() { return open('/pages/sms/choose_mess', { flag: '单发', ywdj: billKinds.dispatch.ywdj }) }

  send() {
    const { sms: master, xtdh, receivers: items } = this
    if (!checkRecord({ required: 'mbbm 模板编码, rwmc 任务名称' }, master)) return
    return this.act(async () => {
      const reply = await change('sms_dispatch_send', { master, flag: 8, xtdh, slaves: { det: { items } } })
      if (!reply.ok) return toast(reply.error)
      toast('短信发送成功！')
      leave(this)
    })
  }
}
