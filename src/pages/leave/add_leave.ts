import { dictionary } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import { hasSymbols } from '@/shared/input'
import { BillEditor, type SaveBody } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { newSlip } from './slip'

/** 请假条: a request to be away for some days */
export default class AddLeave extends BillEditor {
  kind = billKinds.leave
  protected replyField = 'upmsLeave'
  teaminfo = newSlip()
  /** 请假类型 */
  qjlx_info: string[] = []

  load(query: Query) {
    this.loadTypes()
    return super.load(query)
  }

  private async loadTypes() { this.qjlx_info = await dictionary('请假类型')() }

  protected fill(record: Values) { this.take(record, this.teaminfo) }

  protected master() { return this.teaminfo }
  protected slaves() { return {} }
  /** A slip goes out as it is, without the frame that other bills need for their lines. */
  protected send({ master }: SaveBody) { return super.send(master) }

  protected check() {
    if (!super.check()) return false
    const isPlain = !hasSymbols(this.teaminfo.qjsy)
    if (!isPlain) toast('保存信息含有特殊字符！')
    return isPlain
  }
}
