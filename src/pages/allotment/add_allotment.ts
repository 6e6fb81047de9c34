import { billKinds, billRight } from '@/shared/bill-kinds'
import { ordertype } from '@/shared/config/lines'
import { remindinfo } from '@/shared/config/texts'
import { getNowDay } from '@/shared/dates'
import { fromServer, pairs, toServer } from '@/shared/field-maps'
import type { Id } from '@/shared/id'
import type { GoodsLine } from '@/shared/lines'
import { change, done, Wish } from '@/core/request'
import { jurisdiction, newHandler } from '@/core/session'
import type { MenuAction } from '@/families/bill/bill-editor'
import type { FollowUp } from '@/families/bill/generate'
import { GoodsBill } from '@/families/bill/goods-bill'
import { ProcessingLines, type ProcessedLine, type ProcessingEntry } from '@/families/bill/processing'
import type { Values } from '@/families/editor/editor'
import { alert, confirm, toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

/** The server's and the page's names of what is done to the goods. `yjgmxid` is the line of the order that they are for. */
const machinsinfo = pairs('rowno allotId=id mxid sywz jczbm jczgg jgqsl jgxq jghsl jglb jglbId jjdw jjsl jgdj jgje yjgmxid')

/** The two sides of a transfer, each with the fields of its warehouse and of the places in it */
export const sides = {
  out: { label: '调出仓库', type: 2, id: 'dcbmId', code: 'dcbm', name: 'dcck', place: 'dccw', placeId: 'dccwId' },
  in: { label: '调入仓库', type: 3, id: 'drbmId', code: 'drbm', name: 'drck', place: 'drcw', placeId: 'drcwId' },
} as const
type Side = (typeof sides)[keyof typeof sides]

/** 调拨单: goods that go from one warehouse to another, and what a workshop does to them there; with `type` 1 as 成本调拨单, with what they cost */
export default class AddTransfer extends GoodsBill {
  kind = billKinds.allotment
  protected replyField = 'allotmentSheet'
  protected lineNames = { loaded: 'detail', saved: 'allotmentDet' }

  order = {
    allotId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), bz: '',
    /** 结算状态 of the processing */
    jszt: '',
    /** 调拨依据 */
    dbyj: '手工录入',
    /** 关联单号 */
    gldh: '',
    dcbmId: '' as Id, dcbm: '', dcck: '', drbmId: '' as Id, drbm: '', drck: '',
    /** 加工单位 */
    dwbm: '', jgdw: '',
  }
  client = newHandler()
  machininginfo = new ProcessingLines(() => this.orderdetail.list, () => true)
  targets: FollowUp[] = [
    { name: '加工结算单', endpoint: 'allot_generateProcess', by: 'id', id: 'statementId', page: '/pages/processing/add_process', rereads: true },
  ]
  /** What the goods cost is shown as well. */
  showsCosts = false
  /** The warehouses when the page was last in front */
  private before = { dcbm: '', drbm: '' }

  get ordertype() { return this.showsCosts ? ordertype.allotmentCost : ordertype.allotment }
  get isFromOrder() { return this.order.dbyj === '订货单号' }
  protected get offeredTargets() { return ['未结算', '部分结算'].includes(this.order.jszt) ? super.offeredTargets : [] }

  load(query: Query) {
    this.showsCosts = query.type === '1'
    if (this.showsCosts) this.kind = billKinds.allotmentCost
    return super.load(query)
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.machininginfo.fill((data.machining as Values[] ?? []).map(this.processed))
    this.completeHandler(record.jsr)
  }

  /** A saved entry, hung on a copy of the line that it came with, or on its goods alone */
  private processed(row: Values): ProcessedLine {
    const machining = fromServer(machinsinfo, row) as ProcessingEntry
    const { list } = this.orderdetail
    const line = list.find(({ dhid }) => dhid && String(dhid) === String(machining.yjgmxid))
    const { jczbm: spbm, jczgg: spgg } = machining
    return { ...line ?? { spbm, spgg, spmc: list.find((one) => one.spbm === spbm)?.spmc }, machining }
  }

  protected reference(id: string | number) { return { id } }

  protected slaves() {
    const { list, delid } = this.machininginfo
    const items = list.map(({ machining }, index) => toServer(machinsinfo, { ...machining, rowno: index + 1 }))
    return { ...super.slaves(), machines: { items, deleteIds: delid } }
  }

  hide() {
    const { dcbm, drbm } = this.order
    this.before = { dcbm, drbm }
  }

  /** Places belong to a warehouse. */
  show() {
    super.show()
    for (const side of Object.values(sides)) if (this.order[side.code] !== this.before[side.code]) this.dropPlaces(side)
  }

  private dropPlaces({ place, placeId }: Side) {
    for (const line of this.orderdetail.list) Object.assign(line, { [place]: '', [placeId]: '' })
  }

  chooseWarehouse({ type }: Side) { return open('/pages/entrepot/add_cangku', { qy: true, type }) }

  clearWarehouse(side: Side) {
    Object.assign(this.order, { [side.id]: '', [side.code]: '', [side.name]: '' })
    this.dropPlaces(side)
  }

  /** Another basis begins without lines; the same one changes nothing. */
  changeBasis(basis: string) {
    if (basis === this.order.dbyj) return
    Object.assign(this.order, { dbyj: basis, gldh: '' })
    this.orderdetail.drop()
    this.machininginfo.clear()
  }

  /** 关联单号: the lines of one order */
  chooseOrder() { return open('/pages/allotment/choose_dinhuo') }

  protected openGoods() {
    return this.isFromOrder ? open('/pages/allotment/choose_dinhuo_mx', { enterindex: 2 }) : super.openGoods()
  }

  /** Processing follows its goods. */
  removeLine(line: GoodsLine) {
    super.removeLine(line)
    this.machininginfo.drop(({ mxid, machining }) =>
      Boolean(line.mxid && mxid === line.mxid) || Boolean(line.dhid && String(machining.yjgmxid) === String(line.dhid)))
  }

  /** 更新成本: the costs of the lines become those of the goods in the warehouse that they came to. */
  async updateCost() {
    if (!await confirm(remindinfo.title, '此操作将更新调入仓的成本，是否继续?？')) return
    return this.act(async () => {
      const reply = await change('allotment_updateCost', { id: this.id }, new Wish())
      if (!done(reply)) return alert(remindinfo.titlegenerate, reply.error)
      toast('更新成功!')
      await this.initialize(this.id)
    })
  }

  get more(): MenuAction[] {
    const mayUpdate = this.showsCosts && this.order.lczt === '生效' && jurisdiction(billRight(this.kind, 'index:commit'))
    return [...super.more, ...mayUpdate ? [{ label: '更新成本', group: '其他' as const, run: this.updateCost }] : []]
  }
}
