import { contactOf, type Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { OpenCustomer } from '@/shared/endpoints/alliance'
import { change } from '@/core/request'
import { TickList, type BatchAction } from '@/families/list/tick-list'
import { hinttime, toast } from '@/shell/feedback'
import { back, isInFront } from '@/shell/stack'

/** 从联盟导入: what others have shared becomes leads. At first all that is listed is ticked. */
export default class ImportLeads extends TickList<OpenCustomer> {
  endpoint = 'yixiang_unioncustomerlist' as const
  name = '从联盟导入'
  hint = '搜索客户编码、客户名称、联系人、联系电话、所属小区'
  unit = '张单据'

  get heading() { return this.name }
  idOf({ unionId }: OpenCustomer) { return unionId }
  day({ gxsj }: OpenCustomer) { return formatDate(gxsj, 3) }

  card(row: OpenCustomer): Card {
    const { khmc, lxdh, shdz, gxcy, gxr } = row
    return { title: khmc, contact: [contactOf(row), lxdh], address: shdz, details: [['共享成员', gxcy], ['共享人', gxr]] }
  }

  get actions(): BatchAction[] { return [{ label: '导入', run: this.importTicked }] }

  async reload(keepPlace = false) {
    await super.reload(keepPlace)
    if (keepPlace) return
    this.bjindex = true
    if (!this.allTicked) this.all()
  }

  /** The ticks are what the page is for: back leaves it. */
  backPress() { return false }

  importTicked() {
    const { ids } = this.selection
    if (!ids.length) return toast('请选中一条记录！')
    return this.act(async () => {
      const reply = await change('yixiang_unioncustomerimport', { ids: ids.join('-') })
      if (!reply.ok) return toast(reply.error)
      toast(reply.message ?? '')
      // The message is read here; who has left already isn't taken further back.
      await new Promise((resolve) => setTimeout(resolve, hinttime))
      if (isInFront(this)) back()
    })
  }
}
