import { billKinds } from '@/shared/bill-kinds'
import { wxyj_info } from '@/shared/config/options'
import { BillLines } from '@/core/bill-lines'
import { type SalesLine } from '@/shared/goods-line'
import { pictureOf, type PictureReply } from '@/shared/goods-pictures'
import { blockOf } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import type { Maintenance, RepairedLine } from '@/shared/kinds/maintenance'
import type { GoodsLine } from '@/shared/lines'
import { sumOf } from '@/shared/numbers'
import { Job, newJob } from '@/families/jobs/job'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** No repairer: whoever is named by a code is paid. */
const nobody = { wxsf: unchosen, sfdh: '', sfgh: '' }
/** What the server and the price arithmetic call the figures of a part */
const partTwins = { sl: 'goods_num', zqje: 'jqje', zk: 'jk', zhdj: 'jhdj', zhje: 'jhje' }

/** The page with the bills of a basis; their lines alone are on the page that adds `_mx`. */
const sources: Record<string, string | undefined> = { 安装单号: '/pages/maintenance/choose_installation', 维修单号: '/pages/maintenance/choose_maintenance' }

/** 维修单: goods are repaired at a customer's, and parts replaced */
export default class AddMaintenance extends Job<RepairedLine> {
  kind = billKinds.maintenance
  protected replyField = 'upmsMaintenanceSheet'
  protected lineNames = { loaded: 'upmsMaintenanceDetail', saved: 'items' }
  protected twins = { detailId: 'mxid', jfsl: 'goods_num', wxfdj: 'jhdj', wxfje: 'jhje' }
  quantities = { charged: 'goods_num', worked: 'wxsl' }
  targets = [{ name: billKinds.dinhuo.name, endpoint: 'maintenance_generateOrder' as const, id: 'orderId', page: billKinds.dinhuo.editor, by: 'id', rereads: true }]

  maintenance = blockOf<Maintenance>()({
    maintenanceId: '', ...newJob(), wxyj: wxyj_info[0], gldh: unchosen, yfwrq: '', yfwsf: '', ysfdh: '', ...nobody, ghpj: false, sfxd: false,
  })
  /** 配件 */
  partdetail = new BillLines<SalesLine>()

  /** 本次维修数量 of all lines; each shows for how much of it is charged. */
  get repaired() { return sumOf(this.orderdetail.list, ({ wxsl }) => wxsl) }
  get mayChangeParts() { return this.editable && !this.maintenance.sfxd }

  protected fill(record: Record<string, unknown>, data: Record<string, unknown>) {
    super.fill(record, data)
    this.maintenance.ghpj = String(record.ghpj) === 'true'
    const parts = data.upmsMaintenanceParts as GoodsLine[] | undefined ?? []
    this.partdetail.fill(parts.map((row) => ({
      ...this.lineOf(row, partTwins), ybzdj: row.bzdj, ordertype: billKinds.maintenance.parts.type, ...pictureOf(row, data as PictureReply),
    }) as unknown as SalesLine))
  }

  protected slaves() {
    const { orderdetail, partdetail } = this
    return {
      items: this.lineItems(), deleteIds: orderdetail.delid,
      partDets: partdetail.list.map((line, index) => this.itemOf({ ...line, rowno: index + 1 }, partTwins)), partRemoveIds: partdetail.delid,
    }
  }

  protected savedId(data: Record<string, unknown>) { return (data.upmsMaintenanceSheet as Maintenance).maintenanceId }

  clearWorkers() { Object.assign(this.maintenance, nobody) }

  /** The earlier work that is repaired now */
  get source() { return sources[this.maintenance.wxyj] }
  chooseSource() { return open(this.source!, { khbm: this.client.khbm }) }

  protected openGoods(): unknown {
    const { khbm, shdz } = this.client
    return this.source ? open(`${this.source}_mx`, { khbm, shdz: sent(shdz), type: 2, enterindex: 2 }) : super.openGoods()
  }

  addParts() {
    const { ghpj, sfxd } = this.maintenance
    if (!sent(this.client.khbm)) return toast('请先选择客户编码！')
    if (!ghpj) return toast('请先确认勾选派单信息的更换配件！')
    if (sfxd) return toast('当前维修单已生成订单，不允许修改。')
    return open('/pages/goods/choose_shop', { ordertype: billKinds.maintenance.parts.type })
  }

  openPart(line: SalesLine, index: number) {
    Object.assign(this, { shoplist2: this.partdetail.list, checkshopinfo: line, checkindex: index })
    const [add, show] = billKinds.maintenance.parts.pages!
    return open(this.mayChangeParts ? add : show)
  }

  /** An order is made of the parts, once. */
  protected get offeredTargets() { return this.partdetail.list.length && !this.maintenance.sfxd ? super.offeredTargets : [] }
}
