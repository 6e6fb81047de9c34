import type { Requirements } from './requirements'

/** Between two reviews a bill is still open, but only in part. */
export const underReview = '财务审核'

/** The steps of a bill that is reviewed by the warehouse first, then by those who pay for it */
const reviewSteps = {
  wlsh: { label: '物流审核', from: '制订', to: underReview },
  cwsh: { label: '财务审核', from: underReview, to: '生效' },
  wlht: { label: '物流回退', from: underReview, to: '制订', takesBack: true },
  cwht: { label: '财务回退', from: '生效', to: underReview, takesBack: true },
}
export type ReviewOperation = keyof typeof reviewSteps

export interface ReviewStep {
  operation: ReviewOperation
  label: string
  from: string
  to: string
  takesBack?: boolean
  /** The permission code that allows it */
  right: string
}

/** The constants of one kind of bill. */
export interface BillKind extends Requirements {
  name: string
  /** The letters before its numbers */
  prefix: string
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
  save?: 'processing_save'
  del?: 'delete'
  /** The resource of its permission codes */
  rights: string
  /** 审批: the kind in the approval calls */
  bType?: number
  /** The actions whose rights ask for an approval and decide on it, where they aren't the usual ones */
  asks?: string
  decides?: string
  /** The action whose right allows a save, where it isn't the usual one */
  saves?: string
  /** 提交 and 回退: what stands before them in their rights, where it isn't `index`; nothing where that is empty */
  moves?: string
  /** The action whose right allows to open a bill from the list, and to delete it, where each hasn't its own */
  edits?: string
  /** The reviews that it passes instead of 提交, each with the action whose right allows it */
  reviews?: Partial<Record<ReviewOperation, string>>
  /** 附件: the kind of its attachments; unrelated kinds share some */
  billType?: number
  /** 短信: the kind of its SMS templates */
  ywdj?: number
  /** What reminds of its bills until they are effective: 提交 asks first. */
  reminder?: string
  /** Commit and rollback send the id under its own name instead of `ids` */
  sendsOwnId?: true
  /** The state of a bill that can still be changed; 制订 but for leads */
  draft?: string
  /** The directory of the same bills without money on the screen, or with it: a call by id finds either. */
  twin?: string
}

/** The state in which a bill can be changed */
export const draftOf = ({ draft = '制订' }: BillKind) => draft

/** What every measurement needs */
const measured = 'yyrq 预约日期, clrq 测量日期, cly 测量员, khbm 客户编码'
/** What whoever works at a customer's needs */
const served = 'khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址, xsqd 销售渠道'

/** All kinds of bills by the directory of their pages; the app and the sample back end both read it. */
const kinds = {
  dinhuo: {
    name: '订货单', twin: 'costdinhuo', prefix: 'DH', editor: '/pages/dinhuo/add_order', header: 'order', id: 'orderId',
    endpoint: 'dihou', list: 'dihuo_list', del: 'delete', rights: 'orderForm', bType: 1, billType: 30, ywdj: 2, sendsOwnId: true,
    required: 'kdrq 开单日期, dhyj 订货依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址, xsbm 销售部门',
  },
  costdinhuo: {
    name: '成本订货单', twin: 'dinhuo', prefix: 'CD', editor: '/pages/costdinhuo/add_costdinhuo', header: 'order', id: 'orderId',
    endpoint: 'costdihou', list: 'costdihuo_list', del: 'delete', rights: 'orderCost', bType: 1, billType: 30, ywdj: 2, sendsOwnId: true,
  },
  history: {
    name: '历史单据', prefix: 'LS', editor: '/pages/history/add_history', header: 'order', id: 'listId',
    endpoint: 'history', rights: 'history',
    required: 'khbm 客户编码, khmc 客户名称, shdz 送货地址?',
  },
  delivery: {
    name: '出库单', twin: 'amountdelivery', prefix: 'CK', editor: '/pages/delivery/add_delivery', header: 'order', id: 'deliveryId',
    endpoint: 'delivery', del: 'delete', rights: 'deliveryOrder', bType: 2, billType: 10, ywdj: 4, sendsOwnId: true,
    required: 'kdrq 开单日期, ckyj 出库依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址, xsbm 销售部门',
  },
  amountdelivery: {
    name: '数量出库单', twin: 'delivery', prefix: 'SC', editor: '/pages/amountdelivery/add_amountdelivery', header: 'order', id: 'deliveryId',
    endpoint: 'amountdelivery', del: 'delete', rights: 'deliveryOrderNumber', bType: 2, billType: 10, ywdj: 4, sendsOwnId: true,
  },
  receivables: {
    name: '收款单', prefix: 'SK', editor: '/pages/receivables/add_receivables', header: 'order', id: 'receivablesId',
    endpoint: 'receivables', rights: 'receivablesForm', bType: 7, billType: 50, ywdj: 7,
    required: 'kdrq 开单日期, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?',
  },
  advancereceived: {
    name: '预收款单', prefix: 'YS', editor: '/pages/advancereceived/add_advancereceived', header: 'order', id: 'paymentId',
    endpoint: 'advancereceived', del: 'delete', rights: 'paymentForm', bType: 5, billType: 40, ywdj: 3, sendsOwnId: true,
    required: 'kdrq 开单日期, skyj 预收依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?',
  },
  charge: {
    name: '应收冲销单', prefix: 'CX', editor: '/pages/charge/add_charge', header: 'order', id: 'chargeId',
    endpoint: 'charge', rights: 'charge', bType: 18, asks: 'update:sendapprove', billType: 440,
  },
  allocation: {
    name: '资金调拨单', prefix: 'ZJ', editor: '/pages/allocation/add_allocation', header: 'order', id: 'allocationId',
    endpoint: 'allocation', rights: 'allocation', bType: 9, billType: 460,
  },
  requisition: {
    name: '请购单', prefix: 'QG', editor: '/pages/requisition/add_requisition', header: 'order', id: 'requisitionId',
    endpoint: 'requisition', rights: 'requisition', bType: 14, billType: 80,
  },
  purchase: {
    name: '采购单', prefix: 'CG', editor: '/pages/purchase/add_purchase', header: 'purchase', id: 'purchaseId',
    endpoint: 'purchase', rights: 'purchase', bType: 3, billType: 60, ywdj: 5,
    required: 'gysbm 供应商编码',
  },
  purchasereturn: {
    name: '采购退货单', twin: 'purchasereturnNumber', prefix: 'CT', editor: '/pages/purchasereturn/add_return', header: 'order', id: 'returnId',
    endpoint: 'purchase_return', rights: 'purchasereturn', billType: 390,
    required: 'gysbm 供应商编码',
  },
  /** The same bills, shown without money to those who deal with quantities only */
  purchasereturnNumber: {
    name: '数量采购退货单', twin: 'purchasereturn', prefix: 'CT', editor: '/pages/purchasereturn/add_return?type=1', header: 'order', id: 'returnId',
    endpoint: 'purchase_return', rights: 'purchasereturnNumber', billType: 390,
    required: 'gysbm 供应商编码',
  },
  entrybank: {
    name: '入库单', twin: 'amountentrybank', prefix: 'RK', editor: '/pages/entrybank/add_entrybank', header: 'bills', id: 'storageId',
    endpoint: 'entrepot', del: 'delete', rights: 'storage', billType: 70,
    reviews: { wlsh: 'create:logisticsAudit', cwsh: 'create:financeAudit', wlht: 'create:logisticsBack', cwht: 'create:financeBack' },
    required: 'kdrq 开单日期, gysbm 供应商编码, rkyj 入库依据',
  },
  amountentrybank: {
    name: '数量入库单', twin: 'entrybank', prefix: 'SR', editor: '/pages/amountentrybank/add_amountentrybank', header: 'bills', id: 'storageId',
    endpoint: 'amountentrepot', del: 'delete', rights: 'numberStorage', saves: 'index:save', billType: 70,
    reviews: { wlsh: 'index:commit', wlht: 'index:rollback' },
  },
  processing: {
    name: '加工结算单', prefix: 'JG', editor: '/pages/processing/add_process', header: 'order', id: 'statementId',
    endpoint: 'process', save: 'processing_save', rights: 'process', moves: 'create', bType: 30, billType: 490,
    required: 'kdrq 开单日期, dwbm 单位编码',
  },
  yixiang: {
    name: '意向客户', draft: '跟踪', prefix: 'YX', editor: '/pages/yixiang/add_customer', header: 'bills', id: 'customerId',
    endpoint: 'yixiang', del: 'delete', rights: 'intenttional', billType: 100, ywdj: 1, sendsOwnId: true,
    required: 'khly 客户来源, khmc 客户名称, lxdh 联系电话, shdz 送货地址, xsqd 销售渠道',
  },
  installation: {
    name: '安装单', prefix: 'AZ', editor: '/pages/installation/add_installation', header: 'installation', id: 'installationId',
    endpoint: 'installation', rights: 'installation', bType: 10, billType: 300, ywdj: 9, required: served,
  },
  maintenance: {
    name: '维修单', prefix: 'WX', editor: '/pages/maintenance/add_maintenance', header: 'maintenance', id: 'maintenanceId',
    endpoint: 'maintenance', rights: 'maintenance', bType: 13, billType: 110, ywdj: 10, required: served,
  },
  construction: {
    name: '施工结算单', prefix: 'SG', editor: '/pages/construction/add_construction', header: 'order', id: 'id',
    endpoint: 'construction', rights: 'construction', bType: 28, asks: 'sendAudit', decides: 'approve', saves: 'save', moves: '', edits: 'edit',
    billType: 480,
    required: 'kdrq 开单日期, khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址, ssgf 应收施工费, sgftc 施工费提成, fsgf 应付施工费, sgsf 施工师傅',
    numbers: 'ssgf 应收施工费, sgftc 施工费提成, fsgf 应付施工费, fqtf 应付其他费',
  },
  finish: {
    name: '完工单', prefix: 'WG', editor: '/pages/finish/add_finish', header: 'order', id: 'id',
    endpoint: 'finish', rights: 'finish', bType: 26, asks: 'create:sendAudit', decides: 'approve:audit', billType: 450,
    required: 'khbm 客户编码',
  },
  leave: {
    name: '请假条', prefix: 'QJ', editor: '/pages/leave/add_leave', header: 'teaminfo', id: 'leaveId',
    endpoint: 'leave', rights: 'leave', bType: 20, asks: 'index:sendAudit', decides: 'index:audit',
    saves: 'index:save', billType: 290,
    required: 'qjlx 请假类型, kssj 开始时间, jssj 结束时间, qjts 请假天数',
  },
  returndetail: {
    name: '销售退货单', twin: 'amountreturndetail', prefix: 'TH', editor: '/pages/returndetail/add_returndetail', header: 'order', id: 'returnId',
    endpoint: 'returndetail', del: 'delete', rights: 'returnForm', bType: 6, billType: 210,
    required: 'kdrq 开单日期, thyj 退货依据, khbm 客户编码, khmc 客户名称, lxdh 联系电话, xsqd 销售渠道, shdz 送货地址?, xsbm 销售部门',
  },
  amountreturndetail: {
    name: '数量销售退货单', twin: 'returndetail', prefix: 'ST', editor: '/pages/amountreturndetail/add_amountreturndetail', header: 'order', id: 'returnId',
    endpoint: 'amountreturndetail', del: 'delete', rights: 'returnFormNumber', bType: 6, billType: 210,
  },
  allotment: {
    name: '调拨单', twin: 'allotmentCost', prefix: 'DB', editor: '/pages/allotment/add_allotment', header: 'order', id: 'allotId',
    endpoint: 'allotment', rights: 'allotment', bType: 12, billType: 440,
  },
  /** The same bills, shown with what the goods cost */
  allotmentCost: {
    name: '成本调拨单', twin: 'allotment', prefix: 'DB', editor: '/pages/allotment/add_allotment?type=1', header: 'order', id: 'allotId',
    endpoint: 'allotment', rights: 'allotmentCost', bType: 12, billType: 440,
  },
  dispatch: {
    name: '派车送货单', prefix: 'PC', editor: '/pages/dispatch/add_dispatch', header: 'order', id: 'dispatchId',
    endpoint: 'dispatch', rights: 'dispatchForm', bType: 27, billType: 470, ywdj: 8,
    required: 'yyrq 预约日期, sjbm 司机编码',
  },
  invent: {
    name: '盘点单', twin: 'amountinvent', prefix: 'PD', editor: '/pages/invent/add_invent', header: 'inventory', id: 'inventoryId',
    endpoint: 'invent', rights: 'Invent', bType: 8, billType: 360,
    required: 'zrbm 责任部门',
  },
  amountinvent: {
    name: '数量盘点单', twin: 'invent', prefix: 'SP', editor: '/pages/amountinvent/add_invent', header: 'inventory', id: 'inventoryId',
    endpoint: 'invent', rights: 'InventNumber', bType: 8, billType: 360,
    required: 'zrbm 责任部门',
  },
  scrap: {
    name: '报废单', prefix: 'BF', editor: '/pages/scrap/add_scrap', header: 'order', id: 'scrapId',
    endpoint: 'scrap', rights: 'scrap', bType: 11, billType: 90,
    required: 'sqbm 申请部门',
  },
  payment: {
    name: '付款单', prefix: 'FK', editor: '/pages/payment/add_payment', header: 'order', id: 'paymentId',
    endpoint: 'payment', rights: 'payment', bType: 16, billType: 400,
    required: 'gysbm 供应商编码',
  },
  prepayment: {
    name: '预付款单', prefix: 'YF', editor: '/pages/prepayment/add_prepayment', header: 'order', id: 'prepaymentId',
    endpoint: 'prepayment', rights: 'prepayment', bType: 15, billType: 370, ywdj: 6,
    required: 'gysbm 供应商编码',
  },
  writeoff: {
    name: '应付冲销单', prefix: 'FC', editor: '/pages/writeoff/add_writeoff', header: 'order', id: 'writeoffId',
    endpoint: 'writeoff', rights: 'writeoff', bType: 25, asks: 'update:sendapprove', billType: 410,
  },
  ceramic: {
    name: '瓷砖测量单', prefix: 'CZ', editor: '/pages/ceramic/add_ceramic', header: 'doorindustry', id: 'ceramictileId',
    endpoint: 'ceramic', rights: 'ceramic', billType: 320, required: measured,
  },
  doorindustry: {
    name: '门业测量单', prefix: 'MY', editor: '/pages/doorindustry/add_doorindustry', header: 'doorindustry', id: 'measurementId',
    endpoint: 'doorindustry', rights: 'doorIndustry', billType: 20, required: measured,
  },
  floor: {
    name: '地板测量单', prefix: 'DC', editor: '/pages/floor/add_floor', header: 'order', id: 'measurementId',
    endpoint: 'floor', rights: 'floor', billType: 340, required: measured,
  },
  interview: {
    name: '回访单', prefix: 'HF', editor: '/pages/interview/add_interview', header: 'interview', id: 'interviewId',
    endpoint: 'interview', rights: 'interviewSheet', billType: 310, ywdj: 11, reminder: '售后回访提醒',
    required: 'khbm 客户编码, shdz 送货地址?',
  },
  aftersaleservice: {
    name: '服务单', prefix: 'FW', editor: '/pages/aftersaleservice/add_aftersaleservice', header: 'aftersaleservice', id: 'aftersaleserviceId',
    endpoint: 'aftersaleservice', rights: 'aftersaleService', bType: 29, billType: 420, reminder: '售后服务提醒',
    required: 'fwzy 服务专员, khbm 客户编码, shdz 送货地址',
  },
  group: {
    name: '套餐价格', prefix: 'TC', editor: '/pages/group/add_group', header: 'order', id: 'groupId',
    endpoint: 'group', rights: 'groupPrice',
  },
  promotion: {
    name: '促销价格', prefix: 'CJ', editor: '/pages/promotion/add_promotion', header: 'order', id: 'priceId',
    endpoint: 'promotion', rights: 'promotionPrice',
  },
  royalty: {
    name: '提成方案', prefix: 'TF', editor: '/pages/royalty/add_royalty', header: 'order', id: 'royaltyId',
    endpoint: 'royalty', rights: 'royalty',
  },
  expend: {
    name: '其他支出单', prefix: 'QZ', editor: '/pages/expend/add_expend', header: 'order', id: 'expendId',
    endpoint: 'expend', rights: 'expend', bType: 17, billType: 180,
  },
  income: {
    name: '其他收入单', prefix: 'QS', editor: '/pages/income/add_income', header: 'order', id: 'incomeId',
    endpoint: 'income', rights: 'income', billType: 170,
  },
  prepaid: {
    name: '待摊费用', prefix: 'DT', editor: '/pages/prepaid/add_prepaid', header: 'order', id: 'prepaidId',
    endpoint: 'prepaid', rights: 'prepaid',
  },
  cost: {
    name: '费用申请单', prefix: 'FY', editor: '/pages/cost/add_cost', header: 'order', id: 'costId',
    endpoint: 'cost', rights: 'cost', bType: 4, billType: 200,
  },
  reimburse: {
    name: '报销单', prefix: 'BX', editor: '/pages/reimburse/add_reimburse', header: 'order', id: 'reimburseId',
    endpoint: 'reimburse', rights: 'reimburse', bType: 19, asks: 'index:sendapprove', decides: 'index:approveAction',
    saves: 'index:save', billType: 190,
  },
  expense: {
    name: '业务费用单', prefix: 'YW', editor: '/pages/expense/add_expense', header: 'order', id: 'id',
    endpoint: 'expense', del: 'delete', rights: 'expense', bType: 32, asks: 'update:sendAudit', decides: 'approve:audit',
    // Nobody enters these bills: who may open one from its list keeps its files.
    saves: 'index:edit', billType: 500,
  },
  report: {
    name: '业务报备单', prefix: 'BB', editor: '/pages/report/add_report', header: 'order', id: 'id',
    endpoint: 'report', del: 'delete', rights: 'report', bType: 31, asks: 'update:sendAudit', decides: 'approve:audit', billType: 500,
    required: 'khbm 客户编码, hbbm 伙伴编码',
  },
  sales: {
    name: '销售目标', prefix: 'MB', editor: '/pages/sales/add_sales', header: 'order', id: 'id',
    endpoint: 'sales', rights: 'sales', bType: 24, asks: 'index:sendapprove',
  },
  fenxiao: {
    name: '分销订单', prefix: 'FX', editor: '/pages/fenxiao/add_fenxiao', header: 'order', id: 'distributionId',
    endpoint: 'fenxiao', del: 'delete', rights: 'distributionOrder', billType: 160,
    required: 'kdrq 开单日期, khbm 客户编码, khmc 客户名称, lxdh 联系电话, shdz 送货地址?',
  },
} as const satisfies Record<string, BillKind>

export type BillDirectory = keyof typeof kinds
type EndpointWord = (typeof kinds)[BillDirectory]['endpoint']

export const billKinds: Record<BillDirectory, BillKind> = kinds

export type BillOperation = 'list' | 'infobyid' | 'save' | 'commit' | 'rollback' | 'del'
export type BillEndpoint = `${EndpointWord}_${BillOperation | ReviewOperation | 'delete'}` | 'dihuo_list' | 'costdihuo_list' | 'processing_save'

/** The endpoint of a kind for one of the operations that all kinds have. */
export function billEndpoint(kind: BillKind, operation: BillOperation | ReviewOperation): BillEndpoint {
  if (operation === 'list' && kind.list) return kind.list
  if (operation === 'save' && kind.save) return kind.save
  return `${kind.endpoint}_${operation === 'del' ? kind.del ?? 'del' : operation}` as BillEndpoint
}

/** The permission code of an action on a kind of bill. */
export const billRight = (kind: BillKind, action: string) => `upms:${kind.rights}:${action}`
export const askRight = (kind: BillKind) => billRight(kind, kind.asks ?? 'create:sendapprove')
export const saveRight = (kind: BillKind) => billRight(kind, kind.saves ?? 'create:save')
export const moveRight = (kind: BillKind, operation: 'commit' | 'rollback') => billRight(kind, [kind.moves ?? 'index', operation].filter(Boolean).join(':'))
export const editRight = (kind: BillKind, action: 'edit' | 'delete') => billRight(kind, kind.edits ?? `index:${action}`)
export const decideRight = (kind: BillKind) => billRight(kind, kind.decides ?? 'update:approveAction')

/** A kind and its twin: the right to deal with one of them holds for the other. */
export const withTwin = (kind: BillKind): BillKind[] => kind.twin ? [kind, billKinds[kind.twin as BillDirectory]] : [kind]

/** The reviews of a kind, those that lead on first */
export const reviewsOf = (kind: BillKind): ReviewStep[] => (Object.keys(reviewSteps) as ReviewOperation[])
  .filter((operation) => kind.reviews?.[operation])
  .map((operation) => ({ operation, ...reviewSteps[operation], right: billRight(kind, kind.reviews![operation]!) }))

/** 提交 and 回退 name the bill by `ids` or by its own id field. */
export const billReference = (kind: BillKind, id: string | number) => ({ [kind.sendsOwnId ? kind.id : 'ids']: id })
