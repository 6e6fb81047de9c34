import { dictionary } from '@/components/filters/declare'
import { billKinds } from '@/shared/bill-kinds'
import { dateDiff, getNowDay } from '@/shared/dates'
import { blockOf } from '@/shared/header'
import { hasSymbols, sent, unchosen } from '@/shared/input'
import type { Leave } from '@/shared/kinds/leave'
import { BillEditor, type SaveBody } from '@/families/bill/bill-editor'
import type { Values } from '@/families/editor/editor'
import { toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'

/** 请假条: a request to be away for some days */
export default class AddLeave extends BillEditor {
  kind = billKinds.leave
  teaminfo = blockOf<Leave>()({
    leaveId: '', lczt: '制订', xtdh: '', zbdh: '', qjrq: getNowDay(), gh: '', xm: '', rzjg: '', rzbm: '', drzw: '',
    qjlx: unchosen, kssj: unchosen, jssj: unchosen, qjts: '', qjsy: '',
  })
  /** 请假类型 */
  qjlx_info: string[] = []

  load(query: Query) {
    this.loadTypes()
    return super.load(query)
  }

  private async loadTypes() { this.qjlx_info = await dictionary('请假类型')() }

  /** All days from the first to the last */
  private get wholeDays(): string {
    const [first, last] = [sent(this.teaminfo.kssj), sent(this.teaminfo.jssj)] as string[]
    return first && last && first <= last ? String(dateDiff(first, last) + 1) : ''
  }

  /** Most are away for one day, or for all of them; who misses half a day says so, and that stays. */
  chooseDay(field: 'kssj' | 'jssj', day: string) {
    const { teaminfo, wholeDays } = this
    teaminfo[field] = day
    if (!sent(teaminfo.jssj)) teaminfo.jssj = day
    if (String(teaminfo.qjts) === wholeDays) teaminfo.qjts = this.wholeDays
  }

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
