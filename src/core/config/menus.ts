/**
 * Holds the app's menus as a table of headings, groups and entries, and an index of the entries by
 * name. The table is written as short rows, which `items` expands into full entries with page
 * addresses while the module loads. The index is then built once by flattening the three levels,
 * so it shares its entry objects with the table, but an entry added to the table later wouldn't
 * appear in it. Entries keep the order in which their rows are written, both within a group and in
 * the index.
 */
export interface MenuItem {
  /**
   * Serves as the key of `menuinfo`, so it has to be unique across all groups and not just within
   * its own: a `Map` built from pairs keeps the last of two equal keys and drops the earlier one
   * without an error. The address couldn't take its place as a key, because some entries share a
   * page. For bills, the name and `rights` are the same as in the table of bill kinds, so that a
   * change to one table has to be repeated in the other.
   */
  name: string
  /** The right that opens it is "upms:", this resource and ":read" */
  rights: string
  /**
   * Not unique: 调拨单 and 成本调拨单 both open `/pages/allotment/allotment_list`, under the rights
   * `allotment` and `allotmentCost`, so the address alone doesn't tell which entry was chosen or
   * which right applies. Nor can it be worked out from the directory, since the page names follow
   * no single rule: compare `dinhuo/dinhuo`, `delivery/delivery_list`,
   * `purchasereturn/return_list` and `union/list`. The type asks for the `/pages/` in front and a
   * further slash after it, but it can't check that such a page exists.
   */
  url: `/pages/${string}/${string}`
  /** The page that creates a new record */
  add?: `/pages/${string}/${string}`
  /**
   * Text for people, from which nothing here is derived, so it can be reworded freely. It helps
   * most where entries share a page: 订货数量跟踪查询 and 订货金额跟踪查询 both lead to `xhstatement/order_track`,
   * and their descriptions say that one follows the delivery of an order and the other its
   * payment.
   */
  describe: string
}

/**
 * One entry in short form, told apart by position alone. Both addresses leave out the leading
 * `/pages/`, which `items` puts in front; writing it here would double it. An entry without a page
 * for new records still needs an empty string in fourth place, as in the row of 打卡, because the
 * description comes after it. The compiler notices a missing column, since the tuple has a fixed
 * length, but not two swapped ones, since all five are plain strings.
 */
type Row = [name: string, rights: string, url: string, add: string, describe: string]

/**
 * Expands rows into entries in the same order. The row of 订货单 becomes the address
 * `/pages/dinhuo/dinhuo` with `/pages/dinhuo/add_order` for new records, and its resource
 * `orderForm` means that `upms:orderForm:read` opens it. An empty `add` turns into undefined and
 * not into a bare `/pages/`, so a caller can test the value; the key itself is still present, so
 * testing with `in` would be true for every entry. The cast is needed because a plain string
 * doesn't prove the second slash that `MenuItem` asks for, so a row that forgets its directory
 * still compiles.
 */
const items = (...rows: Row[]): MenuItem[] => rows.map(([name, rights, url, add, describe]) => ({
  name, rights, describe, url: `/pages/${url}` as const, add: add ? `/pages/${add}` as const : undefined,
}) as MenuItem)

/** The menus that the app has pages for, in three levels; the sample company's rights are built from the same table. */
export const menus: Record<string, Record<string, MenuItem[]>> = {
  销售: {
    销售单据: items(
      ['订货单', 'orderForm', 'dinhuo/dinhuo', 'dinhuo/add_order', '客户订货、定金与交货进度'],
      ['成本订货单', 'orderCost', 'costdinhuo/costdinhuo_list', 'costdinhuo/add_costdinhuo', '带成本与毛利的订货'],
      ['出库单', 'deliveryOrder', 'delivery/delivery_list', 'delivery/add_delivery', '按订单出库送货'],
      ['数量出库单', 'deliveryOrderNumber', 'amountdelivery/amountdelivery_list', 'amountdelivery/add_amountdelivery', '只记数量的出库'],
      ['销售退货单', 'returnForm', 'returndetail/returndetail_list', 'returndetail/add_returndetail', '客户退货与退款'],
      ['数量销售退货单', 'returnFormNumber', 'amountreturndetail/amountreturndetail_list', 'amountreturndetail/add_amountreturndetail', '只记数量的退货'],
      ['历史单据', 'history', 'history/history_list', 'history/add_history', '启用系统前的旧单据'],
      ['派车送货单', 'dispatchForm', 'dispatch/dispatch_list', 'dispatch/add_dispatch', '合并出库单安排车次'],
      ['业务报备单', 'report', 'report/report_list', 'report/add_report', '工程与渠道业务报备'],
    ),
    客户管理: items(
      ['意向客户', 'intenttional', 'yixiang/yixiang', 'yixiang/add_customer', '跟进进店与渠道线索'],
      ['客户档案', 'customer', 'clientrecord/clientrecord_list', 'clientrecord/add_clientrecord', '客户、地址与往来余额'],
      ['回访单', 'interviewSheet', 'interview/interview_list', 'interview/add_interview', '售后回访与满意度'],
      ['同盟', 'unionSheet', 'union/list', '', '同盟商家与共享客户'],
    ),
    现场测量: items(
      ['瓷砖测量单', 'ceramic', 'ceramic/ceramic_list', 'ceramic/add_ceramic', '量房并计算瓷砖用量'],
      ['地板测量单', 'floor', 'floor/floor_list', 'floor/add_floor', '量房并计算地板用量'],
      ['门业测量单', 'doorIndustry', 'doorindustry/doorindustry_list', 'doorindustry/add_doorindustry', '门洞尺寸与下单尺寸'],
    ),
    价格管理: items(
      ['套餐价格', 'groupPrice', 'group/group_list', 'group/add_group', '成套商品的优惠价'],
      ['促销价格', 'promotionPrice', 'promotion/promotion_list', 'promotion/add_promotion', '限时促销价'],
      ['标准价格', 'standardprice', 'standardprice/standardprice_list', 'standardprice/add_standardprice', '各等级的标准售价'],
      ['提成方案', 'royalty', 'royalty/royalty_list', 'royalty/add_royalty', '导购与业务提成'],
    ),
    销售查询: items(
      ['销售价格查询', 'marketPrice', 'xhstatement/market_price', '', '商品最近的成交价'],
      ['销售汇总统计', 'saleSummary', 'xhstatement/sale_summary', '', '按商品汇总销量与金额'],
      ['商品销售排行榜', 'salesRanking', 'xhstatement/sales_ranking', '', '哪些商品卖得好'],
      ['订货交货提醒', 'orderReminder', 'xhstatement/order_reminder', '', '快到交货日的订单'],
      ['订货数量跟踪查询', 'orderTrack', 'xhstatement/order_track', '', '订单交货到哪一步'],
      ['订货金额跟踪查询', 'orderTrackMoney', 'xhstatement/order_track', '', '订单收款到哪一步'],
    ),
  },
  采购: {
    采购单据: items(
      ['请购单', 'requisition', 'requisition/requisition_list', 'requisition/add_requisition', '向采购提出需求'],
      ['采购单', 'purchase', 'purchase/purchase_list', 'purchase/add_purchase', '向供应商下单'],
      ['采购退货单', 'purchasereturn', 'purchasereturn/return_list', 'purchasereturn/add_return', '退回供应商'],
      ['数量采购退货单', 'purchasereturnNumber', 'purchasereturn/return_list', 'purchasereturn/add_return', '只记数量的采购退货'],
    ),
    采购查询: items(
      ['采购未到货查询', 'purchaseNotReceived', 'jhstatement/purchase_not_received', '', '已下单未到货的商品'],
      ['采购到货提醒', 'purchaseRemind', 'jhstatement/purchase_remind', '', '快到货的采购单'],
      ['采购汇总统计', 'purchaseSummary', 'jhstatement/purchase_summary', '', '按商品汇总采购'],
      ['应付对账', 'payable', 'jhstatement/payable', '', '与供应商对账'],
    ),
  },
  仓库: {
    仓库单据: items(
      ['入库单', 'storage', 'entrybank/entrybank_list', 'entrybank/add_entrybank', '采购到货入库与费用分摊'],
      ['数量入库单', 'numberStorage', 'amountentrybank/amountentrybank_list', 'amountentrybank/add_amountentrybank', '只记数量的入库'],
      ['调拨单', 'allotment', 'allotment/allotment_list', 'allotment/add_allotment', '仓库之间调货'],
      ['成本调拨单', 'allotmentCost', 'allotment/allotment_list', 'allotment/add_allotment', '带成本的调货'],
      ['盘点单', 'Invent', 'invent/invent_list', 'invent/add_invent', '账面与实物核对'],
      ['数量盘点单', 'InventNumber', 'amountinvent/invent_list', 'amountinvent/add_invent', '只核对数量'],
      ['报废单', 'scrap', 'scrap/scrap_list', 'scrap/add_scrap', '破损与报废'],
      ['加工结算单', 'process', 'processing/process_list', 'processing/add_process', '与加工厂结算'],
      ['月结存', 'frozen', 'frozen/frozen_list', '', '每月库存结转'],
    ),
    库存查询: items(
      ['库存汇总查询', 'inventorySummary', 'chstatement/inventory_summary', '', '可售、占用与在途'],
      ['同盟仓汇总查询', 'inventoryAlliance', 'chstatement/inventory_alliance', '', '同盟商家的库存'],
      ['库存余额查询', 'inventoryBalance', 'chstatement/balance', '', '各仓库结存'],
      ['数量库存台账', 'inventoryLedger', 'chstatement/inventory_ledger', '', '收发存数量'],
      ['金额库存台账', 'amountLedger', 'chstatement/amount_ledger', '', '收发存金额'],
      ['缺货提醒', 'outStock', 'chstatement/out_stock', '', '订单缺多少货'],
      ['安全库存提醒', 'safetyStock', 'chstatement/safety_stock', '', '低于安全库存的商品'],
      ['批次预警', 'batchWarning', 'chstatement/batch_warning', '', '尾货与零散批次'],
      ['呆滞商品提醒', 'dullGoods', 'chstatement/dull_goods', '', '久未动销的商品'],
      ['过期商品提醒', 'expiredGoods', 'chstatement/expired_goods', '', '临近保质期的商品'],
      ['未配货提醒', 'unallocated', 'chstatement/unallocated_reminder', '', '还没有配货的订单'],
    ),
  },
  财务: {
    收款: items(
      ['收款单', 'receivablesForm', 'receivables/receivables_list', 'receivables/add_receivables', '客户付款与核销'],
      ['预收款单', 'paymentForm', 'advancereceived/advancereceived_list', 'advancereceived/add_advancereceived', '定金与预存款'],
      ['应收冲销单', 'charge', 'charge/charge_list', 'charge/add_charge', '应收互相冲抵'],
      ['其他收入单', 'income', 'income/income_list', 'income/add_income', '销售以外的收入'],
    ),
    付款: items(
      ['付款单', 'payment', 'payment/payment_list', 'payment/add_payment', '支付供应商货款'],
      ['预付款单', 'prepayment', 'prepayment/prepayment_list', 'prepayment/add_prepayment', '预付供应商'],
      ['应付冲销单', 'writeoff', 'writeoff/writeoff_list', 'writeoff/add_writeoff', '应付互相冲抵'],
      ['其他支出单', 'expend', 'expend/expend_list', 'expend/add_expend', '日常费用支出'],
      ['待摊费用', 'prepaid', 'prepaid/prepaid_list', 'prepaid/add_prepaid', '分月摊销的费用'],
      ['费用申请单', 'cost', 'cost/cost_list', 'cost/add_cost', '花钱之前先申请'],
      ['报销单', 'reimburse', 'reimburse/reimburse_list', 'reimburse/add_reimburse', '垫付费用报销'],
      ['业务费用单', 'expense', 'expense/expense_list', 'expense/add_expense', '返点与业务费用'],
    ),
    资金: items(
      ['结算账户', 'settleAccounts', 'account/account_list', 'account/add_account', '现金、银行与扫码账户'],
      ['资金调拨单', 'allocation', 'allocation/allocation_list', 'allocation/add_allocation', '账户之间转账'],
      ['资金流水账', 'capital', 'cwstatement/capital', '', '每个账户的进出'],
      ['收银交款提醒', 'reminderPayment', 'cwstatement/reminder_payment', '', '还没有交账的收款'],
    ),
    往来: items(
      ['应收欠款提醒', 'reminderReceivables', 'xhstatement/reminder_receivables', '', '哪些客户还欠款'],
      ['应收对账', 'reconciliation', 'xhstatement/reconciliation', '', '与客户对账'],
    ),
  },
  服务: {
    服务单据: items(
      ['安装单', 'installation', 'installation/installation_list', 'installation/add_installation', '安排师傅上门安装'],
      ['维修单', 'maintenance', 'maintenance/maintenance_list', 'maintenance/add_maintenance', '维修与更换配件'],
      ['完工单', 'finish', 'finish/finish_list', 'finish/add_finish', '客户验收完工'],
      ['施工结算单', 'construction', 'construction/construction_list', 'construction/add_construction', '与施工师傅结算'],
      ['服务单', 'aftersaleService', 'aftersaleservice/aftersaleservice_list', 'aftersaleservice/add_aftersaleservice', '售后问题与处理记录'],
    ),
  },
  分销: {
    分销业务: items(
      ['分销订单', 'distributionOrder', 'fenxiao/fenxiao_list', 'fenxiao/add_fenxiao', '分销商下的订单'],
      ['查价格', 'FenxiaoCJG', 'fenxiao/check_price', '', '分销商的进货价'],
      ['查套餐', 'FenxiaoCTC', 'fxstatement/group_price', '', '可以订的套餐'],
      ['查库存', 'FenxiaoCKC', 'fxstatement/check_inventory', '', '总仓现在有多少货'],
      ['查发货', 'FenxiaoCFH', 'fxstatement/shipments', '', '订单发到哪一步'],
      ['分销对账', 'FenxiaoDZ', 'fxstatement/check_account', '', '与总部对账'],
    ),
  },
  经营: {
    经营分析: items(
      ['老板看板', 'boss', 'xsstatement/boss', '', '今天的销售、收款与欠款'],
      ['经营利润', 'operate', 'xsstatement/operate', '', '收入、成本与费用'],
      ['销售利润', 'profit', 'xsstatement/profit', '', '按客户、商品与人员看毛利'],
    ),
  },
  档案: {
    商品档案: items(
      ['商品档案', 'goods', 'goodsrecord/goodsrecord_list', 'goodsrecord/add_goodsrecord', '规格、包装与价格'],
      ['品牌档案', 'goodsBrand', 'brandrecord/brand_list', 'brandrecord/add_brand', '经营的品牌'],
      ['仓库档案', 'warehouse', 'entrepot/entrepot_list', 'entrepot/add_entrepot', '仓库与仓位'],
    ),
    往来档案: items(
      ['供应商档案', 'provider', 'supplierrecord/supplierrecord_list', 'supplierrecord/add_supplierrecord', '厂家与供货商'],
      ['其他往来单位', 'otherTrader', 'othertraderrecord/othertrader_list', 'othertraderrecord/add_othertrader', '物流、装卸与加工厂'],
      ['小区档案', 'archive', 'regionrecord/region_list', 'regionrecord/add_region', '楼盘与小区'],
      ['员工档案', 'employ', 'staffrecord/staff_list', 'staffrecord/add_staff', '同事与岗位'],
    ),
    参数维护: items(
      ['商品类别', 'goodsType', 'goodstype/goodstype_list', '', '商品分类'],
      ['加工类别', 'processType', 'process/process_list', '', '加工项目与价格'],
      ['使用位置', 'usePosition', 'position/position_list', '', '客厅、厨房与卫生间'],
      ['公共参数', 'publicParams', 'entrepot/param_list', '', '渠道、等级等选项'],
    ),
  },
  目标: {
    办公: items(
      ['销售目标', 'sales', 'sales/sales_list', 'sales/add_sales', '个人与门店的目标'],
      ['任务交办', 'task', 'task/task_list', 'task/add_task', '交办与跟进任务'],
      ['工作计划', 'plan', 'plan/plan_list', 'plan/add_plan', '周计划与月计划'],
      ['工作日志', 'journal', 'journal/journal_list', 'journal/add_journal', '每天的工作记录'],
      ['公告', 'announcement', 'news/news_list', 'news/add_news', '公司通知'],
    ),
    考勤: items(
      ['打卡', 'attendance', 'attendance/clock', '', '上下班打卡'],
      ['请假条', 'leave', 'leave/leave_list', 'leave/add_leave', '请假与审批'],
      ['考勤组', 'attendanceGroup', 'attendancegroup/attendancegroup_list', '', '班次、地点与成员'],
    ),
  },
}

/** Every menu entry by its name. */
export const menuinfo = new Map(Object.values(menus).flatMap((groups) => Object.values(groups).flat()).map((item) => [item.name, item]))
