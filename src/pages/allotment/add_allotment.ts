import { billKinds, billRight } from '@/shared/bill-kinds'
import { remindinfo } from '@/shared/config/texts'
import { getNowDay } from '@/shared/dates'
import type { LoadedBill } from '@/shared/endpoints/bills'
import type { ProcessingEntry } from '@/shared/endpoints/processing'
import { fromServer, pairs } from '@/shared/field-maps'
import { blockOf } from '@/shared/header'
import type { Transfer } from '@/shared/kinds/allotment'
import { change, done, Wish } from '@/core/request'
import { jurisdiction, newHandler } from '@/core/session'
import type { MenuAction } from '@/families/bill/bill-editor'
import type { FollowUp } from '@/families/bill/generate'
import { GoodsBill } from '@/families/bill/goods-bill'
import { ProcessingLines, type ProcessedLine } from '@/families/bill/processing'
import { chooseWarehouse } from '@/families/choosers/goods'
import type { Values } from '@/families/editor/editor'
import { alert, confirm, toast } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { open } from '@/shell/stack'

/** The server's and the page's names of what is done to the goods. `yjgmxid` is the line of the order that they are for. */
const machinsinfo = pairs('rowno allotId=id mxid sywz jczbm jczgg jgqsl jgxq jghsl jglb jglbId jjdw jjsl jgdj jgje yjgmxid')

/** The two sides of a transfer, each with the fields of its warehouse and of the places in it */
export const sides = {
  out: { label: '调出仓库', id: 'dcbmId', code: 'dcbm', name: 'dcck', place: 'dccw', placeId: 'dccwId' },
  in: { label: '调入仓库', id: 'drbmId', code: 'drbm', name: 'drck', place: 'drcw', placeId: 'drcwId' },
} as const
type Side = (typeof sides)[keyof typeof sides]

/** 调拨单: goods that go from one warehouse to another, and what a workshop does to them there; with `type` 1 as 成本调拨单, with what they cost */
export default class AddTransfer extends GoodsBill {
  kind = billKinds.allotment
  protected fillsHandler = true
  protected basisField = 'dbyj'

  order = blockOf<Transfer>()({
    allotId: '', lczt: '制订', xtdh: '', zbdh: '', kdrq: getNowDay(), bz: '', jszt: '', dbyj: '手工录入', gldh: '',
    dcbmId: '', dcbm: '', dcck: '', drbmId: '', drbm: '', drck: '', dwbm: '', jgdw: '',
  })
  client = newHandler()
  machininginfo = new ProcessingLines(() => this.orderdetail.list, () => true)
  targets: FollowUp[] = [
    { name: '加工结算单', endpoint: 'allot_generateProcess', by: 'id', id: 'statementId', page: '/pages/processing/add_process', rereads: true },
  ]
  /** The warehouses when the page was last in front */
  private warehouses = { dcbm: '', drbm: '' }

  get isFromOrder() { return this.order.dbyj === '订货单号' }
  protected get offeredTargets() { return ['未结算', '部分结算'].includes(this.order.jszt) ? super.offeredTargets : [] }

  load(query: Query) {
    if (query.type === '1' && jurisdiction(billRight(billKinds.allotmentCost, 'read'))) this.kind = billKinds.allotmentCost
    return super.load(query)
  }

  protected fill(record: Values, data: Partial<LoadedBill<'allotment'>>) {
    super.fill(record, data)
    this.machininginfo.fill(data.machining?.map(this.processed) ?? [])
  }

  /** A saved entry, hung on a copy of its line. Where the server doesn't name that, it is the one for the same order, or the goods alone. */
  private processed(row: Values): ProcessedLine {
    const machining = fromServer(machinsinfo, row) as ProcessingEntry
    const { list } = this.orderdetail
    const line = list.find(({ mxid }) => String(mxid) === String(row.detailId)) ?? list.find(({ dhid }) => dhid && String(dhid) === String(machining.yjgmxid))
    const { jczbm: spbm, jczgg: spgg } = machining
    return { ...line ?? { spbm, spgg, spmc: list.find((one) => one.spbm === spbm)?.spmc }, machining }
  }

  protected slaves() { return { ...super.slaves(), machines: this.machininginfo.sent(machinsinfo) } }

  hide() {
    super.hide()
    const { dcbm, drbm } = this.order
    this.warehouses = { dcbm, drbm }
  }

  /** Places belong to a warehouse. */
  show() {
    super.show()
    for (const side of Object.values(sides)) if (this.order[side.code] !== this.warehouses[side.code]) this.dropPlaces(side)
  }

  private dropPlaces({ place, placeId }: Side) {
    for (const line of this.orderdetail.list) Object.assign(line, { [place]: '', [placeId]: '' })
  }

  chooseWarehouse({ label }: Side) { return chooseWarehouse(label, { qy: true }) }

  clearWarehouse(side: Side) {
    Object.assign(this.order, { [side.id]: '', [side.code]: '', [side.name]: '' })
    this.dropPlaces(side)
  }

  protected dropHanging() {
    super.dropHanging()
    this.order.gldh = ''
  }

  /** 关联单号: the lines of one order */
  chooseOrder() { return open('/pages/allotment/choose_dinhuo') }

  protected openGoods() {
    return this.isFromOrder ? open('/pages/allotment/choose_dinhuo_mx', { enterindex: 2 }) : super.openGoods()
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
    const mayUpdate = this.showsMoney && this.order.lczt === '生效' && jurisdiction(billRight(this.kind, 'index:commit'))
    return [...super.more, ...mayUpdate ? [{ label: '更新成本', group: '其他' as const, run: this.updateCost }] : []]
  }
}
