import { change, post } from '@/core/request'
import { unchosen } from '@/shared/input'
import { smsverify } from '@/core/validator'
import { toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import { open } from '@/shell/stack'
import type { BillHost } from './host'

/** Whom to write to about a customer's bill */
export const recipientOf = ({ lxr, khmc, lxdh }: { lxr: string, khmc: string, lxdh: string }) => ({ jsr: lxr || khmc, lxdh })

/** 短信 about a bill. The template chooser writes the template and its preview. */
export class SmsDraft extends Model {
  /** 接收人 */
  jsr = ''
  /** 称谓 */
  cw = ''
  /** 联系电话 */
  lxdh = ''
  /** 短信模板: name, code, parameters, text and the text filled for this bill */
  dxmc = unchosen
  dxmb = ''
  mbcs: unknown = ''
  mbnr = ''
  mbyl = ''
  shown = false
  private host: BillHost

  constructor(host: BillHost) {
    super()
    this.host = host
  }

  showMsg({ jsr, lxdh }: { jsr: string, lxdh: string }) {
    Object.assign(this, { jsr, lxdh, cw: '', dxmc: unchosen, dxmb: '', mbcs: '', mbnr: '', mbyl: '', shown: true })
  }

  /** Writes to the supplier of a purchase; without its number, whoever it is for has to be typed. */
  toSupplier(xtdh: unknown) {
    return this.host.act(async () => {
      const reply = await post('purchase_gldhd', { xtdh })
      if (!reply.ok) return toast(reply.error)
      this.showMsg({ jsr: reply.data.lxr, lxdh: reply.data.lxdh })
    })
  }

  selMsg() { return open('/pages/sms/choose_sms', { flag: '单发', ywdj: this.host.kind.ywdj, orderid: this.host.id }) }

  smssend() {
    if (!smsverify(this)) return
    const { jsr, cw, lxdh, dxmb, mbcs, mbnr } = this
    return this.host.act(async () => {
      const reply = await change('sms_send', { jsr, cw, lxdh, dxmb, mbcs: JSON.stringify(mbcs), mbyl: mbnr })
      if (!reply.ok) return toast(reply.error)
      toast('短信发送成功！')
      this.shown = false
    })
  }
}
