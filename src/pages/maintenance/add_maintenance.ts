import { billKinds } from '@/shared/bill-kinds'
import { wxyj_info } from '@/shared/config/options'
import type { LoadedBill } from '@/shared/endpoints/bills'
import { BillLines } from '@/core/bill-lines'
import type { SalesLine } from '@/shared/goods-line'
import { pictureOf } from '@/shared/goods-pictures'
import { blockOf } from '@/shared/header'
import { sent, unchosen } from '@/shared/input'
import type { Maintenance, RepairedLine } from '@/shared/kinds/maintenance'
import { sumOf } from '@/shared/numbers'
import type { Values } from '@/families/editor/editor'
import { Job, newJob } from '@/families/jobs/job'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** No earlier work */
const nothing = { gldh: unchosen, yfwrq: '', yfwsf: '', ysfdh: '' }
/** No repairer: whoever is named by a code is paid. */
const nobody = { wxsf: unchosen, sfdh: '', sfgh: '' }
const { partDets } = billKinds.maintenance.blocks

/** The page with the bills of a basis; their lines alone are on the page that adds `_mx`. */
const sources: Record<string, string | undefined> = { 安装单号: '/pages/maintenance/choose_installation', 维修单号: '/pages/maintenance/choose_maintenance' }

/** 维修单: goods are repaired at a customer's, and parts replaced */
export default class AddMaintenance extends Job<RepairedLine> {
  kind = billKinds.maintenance
  quantities = { charged: 'goods_num', worked: 'wxsl' }
  protected link = 'azid' as const
  targets = [{ name: billKinds.dinhuo.name, endpoint: 'maintenance_generateOrder' as const, id: 'orderId', page: billKinds.dinhuo.editor, by: 'id', rereads: true }]

  maintenance = blockOf<Maintenance>()({
    maintenanceId: '', ...newJob(), wxyj: wxyj_info[0], ...nothing, ...nobody, ghpj: false, sfxd: false,
  })
  /** 配件 */
  partdetail = new BillLines<SalesLine>()

  /** 本次维修数量 of all lines; each shows for how much of it is charged. */
  get repaired() { return sumOf(this.orderdetail.list, ({ wxsl }) => wxsl) }
  get mayChangeParts() { return this.editable && !this.maintenance.sfxd }

  protected fill(record: Values, data: Partial<LoadedBill<'maintenance'>>) {
    super.fill(record, data)
    this.maintenance.ghpj = String(record.ghpj) === 'true'
    this.partdetail.fill((data.upmsMaintenanceParts ?? []).map((row) => ({
      ...this.lineOf(row, partDets), ybzdj: row.bzdj, ordertype: billKinds.maintenance.parts.type, ...pictureOf(row, data),
    }) as unknown as SalesLine))
  }

  protected slaves() {
    const { orderdetail, partdetail } = this
    return {
      items: this.lineItems(), deleteIds: orderdetail.delid,
      partDets: partdetail.list.map((line, index) => this.itemOf({ ...line, rowno: index + 1 }, partDets)), partRemoveIds: partdetail.delid,
    }
  }

  clearWorkers() { Object.assign(this.maintenance, nobody) }

  protected dropHanging() {
    super.dropHanging()
    Object.assign(this.maintenance, nothing)
  }

  /** 维修依据: another one has other bills than that of 关联单号. */
  get wxyj() { return this.maintenance.wxyj }
  set wxyj(wxyj: string) { Object.assign(this.maintenance, { wxyj, gldh: unchosen }) }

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
