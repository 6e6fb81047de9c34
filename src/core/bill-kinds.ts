/** The constants of one kind of bill. */
export interface BillKind {
  /**
   * The Chinese name, different for each kind, whereas `header`, `bType` and `billType` repeat
   * between kinds. The menus list each kind under this same name with the same `rights` resource,
   * so a rename has to be made in both tables.
   */
  name: string
  /** The address of its editor */
  editor: `/pages/${string}/${string}`
  /** The field of the editor that holds the bill's header */
  header: string
  /** The field of the header that holds the bill's id */
  id: string
  /** Its endpoints begin with this word */
  endpoint: string
  /** The endpoints that are named otherwise */
  list?: 'dihuo_list' | 'costdihuo_list'
  /**
   * A whole endpoint, which `billEndpoint` returns as it stands. The processing kind needs it
   * because its endpoints begin with `process`, which would otherwise give `process_save`.
   */
  save?: 'processing_save'
  /**
   * Unlike `list` and `save`, this is only the ending after the endpoint word: `dinhuo` deletes
   * through `dihou_delete`, while `charge`, which leaves the field out, deletes through
   * `charge_del`.
   */
  del?: 'delete'
  /** The resource of its permission codes */
  rights: string
  /** 审批: the kind in the approval calls */
  bType?: number
  /** The actions whose rights ask for an approval and decide on it, where they aren't the usual ones */
  asks?: string
  /**
   * Holds what follows the resource in the permission code and may have one part or two: `approve`
   * gives `upms:construction:approve`, `approve:audit` gives `upms:finish:approve:audit`. It falls
   * back independently of `asks`: `sales` names its own action for asking but is decided on by the
   * usual one.
   */
  decides?: string
  /** The action whose right allows a save, where it isn't the usual one */
  saves?: string
  /** 附件: the kind of its attachments; unrelated kinds share some */
  billType?: number
  /** 短信: the kind of its SMS templates */
  ywdj?: number
  /** Commit and rollback send the id under its own name instead of `ids` */
  sendsOwnId?: true
}

/** All kinds of bills by the directory of their pages; the app and the sample back end both read it. */
const kinds = {
  dinhuo: {
    name: '订货单', editor: '/pages/dinhuo/add_order', header: 'order', id: 'orderId',
    endpoint: 'dihou', list: 'dihuo_list', del: 'delete', rights: 'orderForm', bType: 1, billType: 30, ywdj: 2, sendsOwnId: true,
  },
  costdinhuo: {
    name: '成本订货单', editor: '/pages/costdinhuo/add_costdinhuo', header: 'order', id: 'orderId',
    endpoint: 'costdihou', list: 'costdihuo_list', del: 'delete', rights: 'orderCost', bType: 1, billType: 30, ywdj: 2, sendsOwnId: true,
  },
  history: {
    name: '历史单据', editor: '/pages/history/add_history', header: 'order', id: 'listId',
    endpoint: 'history', rights: 'history',
  },
  delivery: {
    name: '出库单', editor: '/pages/delivery/add_delivery', header: 'order', id: 'deliveryId',
    endpoint: 'delivery', del: 'delete', rights: 'deliveryOrder', bType: 2, billType: 10, ywdj: 4, sendsOwnId: true,
  },
  amountdelivery: {
    name: '数量出库单', editor: '/pages/amountdelivery/add_amountdelivery', header: 'order', id: 'deliveryId',
    endpoint: 'amountdelivery', del: 'delete', rights: 'deliveryOrderNumber', bType: 2, billType: 10, ywdj: 4, sendsOwnId: true,
  },
  receivables: {
    name: '收款单', editor: '/pages/receivables/add_receivables', header: 'order', id: 'receivablesId',
    endpoint: 'receivables', rights: 'receivablesForm', bType: 7, billType: 50, ywdj: 7,
  },
  advancereceived: {
    name: '预收款单', editor: '/pages/advancereceived/add_advancereceived', header: 'order', id: 'paymentId',
    endpoint: 'advancereceived', del: 'delete', rights: 'paymentForm', bType: 5, billType: 40, ywdj: 3, sendsOwnId: true,
  },
  charge: {
    name: '应收冲销单', editor: '/pages/charge/add_charge', header: 'order', id: 'chargeId',
    endpoint: 'charge', rights: 'charge', bType: 18, asks: 'update:sendapprove', billType: 440,
  },
  allocation: {
    name: '资金调拨单', editor: '/pages/allocation/add_allocation', header: 'order', id: 'allocationId',
    endpoint: 'allocation', rights: 'allocation', bType: 9, billType: 460,
  },
  requisition: {
    name: '请购单', editor: '/pages/requisition/add_requisition', header: 'order', id: 'requisitionId',
    endpoint: 'requisition', rights: 'requisition', bType: 14, billType: 80,
  },
  purchase: {
    name: '采购单', editor: '/pages/purchase/add_purchase', header: 'purchase', id: 'purchaseId',
    endpoint: 'purchase', rights: 'purchase', bType: 3, billType: 60, ywdj: 5,
  },
  purchasereturn: {
    name: '采购退货单', editor: '/pages/purchasereturn/add_return', header: 'order', id: 'returnId',
    endpoint: 'purchase_return', rights: 'purchasereturn', billType: 390,
  },
  entrybank: {
    name: '入库单', editor: '/pages/entrybank/add_entrybank', header: 'bills', id: 'storageId',
    endpoint: 'entrepot', del: 'delete', rights: 'storage', billType: 70,
  },
  amountentrybank: {
    name: '数量入库单', editor: '/pages/amountentrybank/add_amountentrybank', header: 'bills', id: 'storageId',
    endpoint: 'amountentrepot', del: 'delete', rights: 'numberStorage', billType: 70,
  },
  processing: {
    name: '加工结算单', editor: '/pages/processing/add_process', header: 'order', id: 'statementId',
    endpoint: 'process', save: 'processing_save', rights: 'process', bType: 30, billType: 490,
  },
  yixiang: {
    name: '意向客户', editor: '/pages/yixiang/add_customer', header: 'bills', id: 'customerId',
    endpoint: 'yixiang', del: 'delete', rights: 'intenttional', billType: 100, ywdj: 1, sendsOwnId: true,
  },
  installation: {
    name: '安装单', editor: '/pages/installation/add_installation', header: 'installation', id: 'installationId',
    endpoint: 'installation', rights: 'installation', bType: 10, billType: 300, ywdj: 9,
  },
  maintenance: {
    name: '维修单', editor: '/pages/maintenance/add_maintenance', header: 'maintenance', id: 'maintenanceId',
    endpoint: 'maintenance', rights: 'maintenance', bType: 13, billType: 110, ywdj: 10,
  },
  construction: {
    name: '施工结算单', editor: '/pages/construction/add_construction', header: 'order', id: 'id',
    endpoint: 'construction', rights: 'construction', bType: 28, asks: 'sendAudit', decides: 'approve', billType: 480,
  },
  finish: {
    name: '完工单', editor: '/pages/finish/add_finish', header: 'order', id: 'id',
    endpoint: 'finish', rights: 'finish', bType: 26, asks: 'create:sendAudit', decides: 'approve:audit', billType: 450,
  },
  leave: {
    name: '请假条', editor: '/pages/leave/add_leave', header: 'teaminfo', id: 'leaveId',
    endpoint: 'leave', rights: 'leave', bType: 20, asks: 'index:sendAudit', decides: 'index:audit',
    saves: 'index:save', billType: 290,
  },
  returndetail: {
    name: '销售退货单', editor: '/pages/returndetail/add_returndetail', header: 'order', id: 'returnId',
    endpoint: 'returndetail', del: 'delete', rights: 'returnForm', bType: 6, billType: 210,
  },
  amountreturndetail: {
    name: '数量销售退货单', editor: '/pages/amountreturndetail/add_amountreturndetail', header: 'order', id: 'returnId',
    endpoint: 'amountreturndetail', del: 'delete', rights: 'returnFormNumber', bType: 6, billType: 210,
  },
  allotment: {
    name: '调拨单', editor: '/pages/allotment/add_allotment', header: 'order', id: 'allotId',
    endpoint: 'allotment', rights: 'allotment', bType: 12, billType: 440,
  },
  dispatch: {
    name: '派车送货单', editor: '/pages/dispatch/add_dispatch', header: 'order', id: 'dispatchId',
    endpoint: 'dispatch', rights: 'dispatchForm', bType: 27, billType: 470, ywdj: 8,
  },
  invent: {
    name: '盘点单', editor: '/pages/invent/add_invent', header: 'inventory', id: 'inventoryId',
    endpoint: 'invent', rights: 'Invent', bType: 8, billType: 360,
  },
  amountinvent: {
    name: '数量盘点单', editor: '/pages/amountinvent/add_invent', header: 'inventory', id: 'inventoryId',
    endpoint: 'invent', rights: 'InventNumber', bType: 8, billType: 360,
  },
  scrap: {
    name: '报废单', editor: '/pages/scrap/add_scrap', header: 'order', id: 'scrapId',
    endpoint: 'scrap', rights: 'scrap', bType: 11, billType: 90,
  },
  payment: {
    name: '付款单', editor: '/pages/payment/add_payment', header: 'order', id: 'paymentId',
    endpoint: 'payment', rights: 'payment', bType: 16, billType: 400,
  },
  prepayment: {
    name: '预付款单', editor: '/pages/prepayment/add_prepayment', header: 'order', id: 'prepaymentId',
    endpoint: 'prepayment', rights: 'prepayment', bType: 15, billType: 370, ywdj: 6,
  },
  writeoff: {
    name: '应付冲销单', editor: '/pages/writeoff/add_writeoff', header: 'order', id: 'writeoffId',
    endpoint: 'writeoff', rights: 'writeoff', bType: 25, asks: 'update:sendapprove', billType: 410,
  },
  ceramic: {
    name: '瓷砖测量单', editor: '/pages/ceramic/add_ceramic', header: 'doorindustry', id: 'ceramictileId',
    endpoint: 'ceramic', rights: 'ceramic', billType: 320,
  },
  doorindustry: {
    name: '门业测量单', editor: '/pages/doorindustry/add_doorindustry', header: 'doorindustry', id: 'measurementId',
    endpoint: 'doorindustry', rights: 'doorIndustry', billType: 20,
  },
  floor: {
    name: '地板测量单', editor: '/pages/floor/add_floor', header: 'order', id: 'measurementId',
    endpoint: 'floor', rights: 'floor', billType: 340,
  },
  interview: {
    name: '回访单', editor: '/pages/interview/add_interview', header: 'interview', id: 'interviewId',
    endpoint: 'interview', rights: 'interviewSheet', billType: 310, ywdj: 11,
  },
  aftersaleservice: {
    name: '服务单', editor: '/pages/aftersaleservice/add_aftersaleservice', header: 'aftersaleservice', id: 'aftersaleserviceId',
    endpoint: 'aftersaleservice', rights: 'aftersaleService', bType: 29, billType: 420,
  },
  group: {
    name: '套餐价格', editor: '/pages/group/add_group', header: 'order', id: 'groupId',
    endpoint: 'group', rights: 'groupPrice',
  },
  promotion: {
    name: '促销价格', editor: '/pages/promotion/add_promotion', header: 'order', id: 'priceId',
    endpoint: 'promotion', rights: 'promotionPrice',
  },
  royalty: {
    name: '提成方案', editor: '/pages/royalty/add_royalty', header: 'order', id: 'royaltyId',
    endpoint: 'royalty', rights: 'royalty',
  },
  expend: {
    name: '其他支出单', editor: '/pages/expend/add_expend', header: 'order', id: 'expendId',
    endpoint: 'expend', rights: 'expend', bType: 17, billType: 180,
  },
  income: {
    name: '其他收入单', editor: '/pages/income/add_income', header: 'order', id: 'incomeId',
    endpoint: 'income', rights: 'income', billType: 170,
  },
  prepaid: {
    name: '待摊费用', editor: '/pages/prepaid/add_prepaid', header: 'order', id: 'prepaidId',
    endpoint: 'prepaid', rights: 'prepaid',
  },
  cost: {
    name: '费用申请单', editor: '/pages/cost/add_cost', header: 'order', id: 'costId',
    endpoint: 'cost', rights: 'cost', bType: 4, billType: 200,
  },
  reimburse: {
    name: '报销单', editor: '/pages/reimburse/add_reimburse', header: 'order', id: 'reimburseId',
    endpoint: 'reimburse', rights: 'reimburse', bType: 19, asks: 'index:sendapprove', decides: 'index:approveAction', billType: 190,
  },
  expense: {
    name: '业务费用单', editor: '/pages/expense/add_expense', header: 'order', id: 'id',
    endpoint: 'expense', del: 'delete', rights: 'expense', bType: 32, asks: 'update:sendAudit', decides: 'approve:audit', billType: 500,
  },
  report: {
    name: '业务报备单', editor: '/pages/report/add_report', header: 'order', id: 'id',
    endpoint: 'report', del: 'delete', rights: 'report', bType: 31, asks: 'update:sendAudit', decides: 'approve:audit', billType: 500,
  },
  sales: {
    name: '销售目标', editor: '/pages/sales/add_sales', header: 'order', id: 'id',
    endpoint: 'sales', rights: 'sales', bType: 24, asks: 'index:sendapprove',
  },
  fenxiao: {
    name: '分销订单', editor: '/pages/fenxiao/add_fenxiao', header: 'order', id: 'distributionId',
    endpoint: 'fenxiao', del: 'delete', rights: 'distributionOrder', billType: 160,
  },
} as const satisfies Record<string, BillKind>

/**
 * Taken from the keys of the table, so a new entry joins the union by itself and any `Record` over
 * this type then demands it too. A key equals the directory in the editor's address but not always
 * the endpoint word: `entrybank` calls `entrepot`.
 */
export type BillDirectory = keyof typeof kinds
/**
 * The endpoint words as literal types. They survive only because the table is declared `as const
 * satisfies`; annotating it as a `Record` of `BillKind` would widen them to `string` and
 * `BillEndpoint` would stop catching misspelt words. `invent` and `amountinvent` share one word,
 * so an endpoint doesn't always tell which kind it serves.
 */
type Prefix = (typeof kinds)[BillDirectory]['endpoint']

/**
 * The same object under a wider type. On the literal type, reading an optional field such as
 * `saves` from an arbitrary kind wouldn't compile, because most entries lack it; here it reads as
 * undefined. Nothing is copied, so entries can be compared by identity, as the test of bill jumps
 * does.
 */
export const billKinds: Record<BillDirectory, BillKind> = kinds

/**
 * The operations as callers name them. `del` is the caller's word even for kinds whose endpoint
 * ends in `delete`; `billEndpoint` translates it, so callers needn't know which ending a kind
 * uses.
 */
export type BillOperation = 'list' | 'infobyid' | 'save' | 'commit' | 'rollback' | 'del'
/**
 * Combines each endpoint word with each ending, so it also admits names that `billEndpoint`
 * doesn't produce, such as `charge_delete`. The three names at the end don't fit the pattern,
 * because their first word is no kind's `endpoint`. A further exception of that sort has to be
 * added here as well as to the field in `BillKind`.
 */
export type BillEndpoint = `${Prefix}_${BillOperation | 'delete'}` | 'dihuo_list' | 'costdihuo_list' | 'processing_save'

/** The endpoint of a kind for one of the operations that all kinds have. */
export function billEndpoint(kind: BillKind, operation: BillOperation): BillEndpoint {
  // The exceptions come before the general rule and are returned whole. For `dinhuo` this gives
  // `dihuo_list`, where the rule below would build `dihou_list`; its other endpoints keep the
  // spelling `dihou`, so the two words aren't interchangeable.
  if (operation === 'list' && kind.list) return kind.list
  // Only the save is named differently: `processing` saves through `processing_save` but is still
  // read through `process_infobyid` and committed through `process_commit`.
  if (operation === 'save' && kind.save) return kind.save
  // Only `del` is translated; the other operations are their own ending. So `delivery` with `del`
  // gives `delivery_delete`, `leave` with `del` gives `leave_del`, and `leave` with `commit` gives
  // `leave_commit`. The cast is needed because `BillKind` types `endpoint` as a plain string,
  // which also means that the compiler can't vouch for the result.
  return `${kind.endpoint}_${operation === 'del' ? kind.del ?? 'del' : operation}` as BillEndpoint
}

/** The permission code of an action on a kind of bill. */
export const billRight = (kind: BillKind, action: string) => `upms:${kind.rights}:${action}`
/**
 * For `dinhuo` this gives `upms:orderForm:create:sendapprove`, for `charge`
 * `upms:charge:update:sendapprove`. A kind without a `bType`, such as `history`, gets a code as
 * well, so a code from here doesn't prove that the kind takes part in approvals.
 */
export const askRight = (kind: BillKind) => billRight(kind, kind.asks ?? 'create:sendapprove')
/**
 * Only `leave` departs from the usual action and gives `upms:leave:index:save`; `cost`, for one,
 * gives `upms:cost:create:save`. An override replaces the whole action, both parts of it, and not
 * just the word before the colon.
 */
export const saveRight = (kind: BillKind) => billRight(kind, kind.saves ?? 'create:save')
/**
 * For `reimburse` this gives `upms:reimburse:index:approveAction`, for `purchase` the usual
 * `upms:purchase:update:approveAction`. Asking and deciding are separate rights, so a user may
 * hold one without the other, and a kind that overrides `asks` doesn't thereby change this one:
 * `charge` is still decided on with `update:approveAction`.
 */
export const decideRight = (kind: BillKind) => billRight(kind, kind.decides ?? 'update:approveAction')

/** 提交 and 回退 name the bill by `ids` or by its own id field. */
export const billReference = (kind: BillKind, id: string | number) => ({ [kind.sendsOwnId ? kind.id : 'ids']: id })
