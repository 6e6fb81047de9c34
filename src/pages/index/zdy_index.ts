/*
 * Offers a switch for each home panel that the user may see. All start as on, show then applies
 * the choices kept in the phone's store, and change sends a single switch to the server.
 */
import { change } from '@/core/request'
import { read } from '@/phone/store'
import { toast } from '@/shell/feedback'
import { Page } from '@/shell/page'
import { maySeeSales } from './panels'

interface PanelSwitch {
  permissionId: number
  title: string
  shown: boolean
}

/** 自定义首页: switches the home panels on and off. Each change goes to the server at once. */
export default class ChoosePanels extends Page {
  title = '自定义首页'

  /**
   * Numbers are given before the filter, so without 销售看板 the others still are 2, 3 and 4, as the
   * stored choices expect.
   */
  panels: PanelSwitch[] = ['销售看板', '交易订单', '意向客户', '收款排行']
    .map((title, index) => ({ permissionId: index + 1, title, shown: true }))
    .filter(({ permissionId }) => permissionId !== 1 || maySeeSales())

  show() {
    for (const { permissionId, sort } of read('zdyindex') ?? []) {
      const panel = this.panels.find((one) => one.permissionId === permissionId)
      // A stored choice for a panel that isn't offered is skipped, and a panel without a choice
      // stays on.
      if (panel) panel.shown = sort === 1
    }
  }

  change(panel: PanelSwitch) {
    return this.act(async () => {
      const { permissionId, title, shown } = panel
      const reply = await change('customsave', { name: title, sortstate: !shown, permissionId })
      // The switch moves only once the server has accepted; otherwise it stays and the error is
      // shown.
      if (reply.ok) panel.shown = !shown
      else toast(reply.error)
    })
  }
}
