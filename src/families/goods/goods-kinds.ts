import { ordertype } from '@/shared/config/lines'

/** How the goods chooser behaves for a kind of lines */
interface GoodsKind {
  /** The price on a row; left out for kinds whose rows show none */
  price?: 'ybzdj' | 'ckjj'
  /** The basket shows its amount. */
  amount: boolean
  /** Money is hidden from those who hold this right, but for the administrator. */
  hiddenBy?: string
  /** Goods and prices don't depend on the opener at all. */
  alone?: true
  /** What goes along of the opener's header, by the name under which it is sent */
  header?: { lx?: string, yj?: string }
  /** Prices depend on the place of delivery. */
  place?: true
  /** The only attribute of goods that can be chosen */
  attribute?: string
  /** The block of the opener that gets the lines */
  lines?: 'partdetail'
}

const usual: GoodsKind = { price: 'ybzdj', amount: true }
const purchase: GoodsKind = { price: 'ckjj', amount: true }
const quantityOnly: GoodsKind = { amount: false }
const order: GoodsKind = { ...usual, header: { lx: 'ddlx', yj: 'dhyj' }, place: true }

const kinds: Record<number, GoodsKind> = {
  [ordertype.dinhuo]: order,
  [ordertype.costdinhuo]: order,
  [ordertype.yixiang]: { ...usual, alone: true },
  [ordertype.fenxiao]: { ...usual, place: true, hiddenBy: 'upms:distributionOrder:money' },
  [ordertype.purchase]: purchase,
  [ordertype.requisition]: purchase,
  [ordertype.purchasereturn]: purchase,
  [ordertype.entrybank]: purchase,
  [ordertype.delivery]: { ...usual, header: { yj: 'ckyj' }, place: true },
  [ordertype.returndetail]: { ...usual, place: true },
  [ordertype.amountdelivery]: { ...quantityOnly, header: { yj: 'ckyj' }, place: true },
  [ordertype.amountreturndetail]: { ...quantityOnly, place: true },
  [ordertype.goodsrecord]: { ...quantityOnly, attribute: '常规商品' },
  [ordertype.installation]: { amount: true },
  [ordertype.amountentrybank]: quantityOnly,
  [ordertype.amountinvent]: quantityOnly,
  [ordertype.allotment]: quantityOnly,
  [ordertype.purchasereturnNumber]: quantityOnly,
  [ordertype.scrap]: quantityOnly,
  [ordertype.maintenanceParts]: { ...usual, lines: 'partdetail' },
  [ordertype.promotion]: { ...usual, amount: false },
}

export const goodsKind = (type: number): GoodsKind => kinds[type] ?? usual
