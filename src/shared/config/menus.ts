/**
 * Holds the menu tree as data and offers it in two forms: nested by catalogue and group, and flat
 * by name. `items` turns terse tuples into full entries, and `menus` arranges these under their
 * catalogues. `menuinfo` then flattens the groups of each catalogue and copies onto every entry
 * the tint that `catalogueicon` gives that catalogue. A new catalogue therefore has to be added to
 * both tables: without its line in `catalogueicon`, reading the tint throws while the module
 * loads. All of this is computed once at load, so `menuinfo` has to stand below the two tables
 * that it reads.
 */
export interface MenuItem {
  /**
   * This is also the key of the entry in `menuinfo`, so it has to be unique across all catalogues
   * and not just within its group: of two entries with the same name, the later one would replace
   * the earlier in that map without an error, while `menus` would still hold both. Renaming an
   * entry changes the key under which it is found there. Group names do not count, because
   * flattening drops them: 商品档案 is both a group and an entry under 档案, and only the entry becomes
   * a key, with the tint "warn" of its catalogue.
   */
  name: string
  /** The right that opens it is "upms:", this resource and ":read" */
  rights: string
  /** Its picture, by its name among the icons */
  icon: string
  /**
   * The type checks the "/pages/" prefix and one more slash, not that such a page exists. A url
   * does not identify an entry, since several share one: 订货数量跟踪查询 and 订货金额跟踪查询 both lead to
   * "/pages/xhstatement/order_track" and differ in name, rights and description. The second part
   * of the path matters beyond navigation, because `directoryOf` in the line configuration reads
   * it: "/pages/dinhuo/dinhuo" splits into "", "pages", "dinhuo" and "dinhuo", the element at
   * index 2 is "dinhuo", and `ordertypeOf` makes line kind 1 of it. Moving a page to another
   * directory can therefore change its line kind.
   */
  url: `/pages/${string}/${string}`
  /** The page that creates a new record */
  add?: `/pages/${string}/${string}`
  /**
   * A short line in Chinese about what the entry is for. Each row has to give one, since it is the
   * last element of the tuple and not optional. It matters most where entries share a page:
   * 订货数量跟踪查询 says how far an order is delivered and 订货金额跟踪查询 how far it is paid, though both open
   * the same url. Neither `items` nor `menuinfo` derives anything from it; they only carry it
   * along. Its wording can therefore change without touching keys, permission codes or paths here,
   * which is not so for the name, the rights or the url.
   */
  describe: string
}

/**
 * A page as the rows write it, without "/pages/", which `items` puts in front: "dinhuo/dinhuo"
 * becomes "/pages/dinhuo/dinhuo". A path without any slash does not compile, but the pattern
 * catches little else, because each `string` may be empty or hold further slashes.
 * "/dinhuo/dinhuo" would pass and become "/pages//dinhuo/dinhuo", whose directory reads as empty
 * text, and "pages/dinhuo/dinhuo" would get the prefix twice. So begin with the directory itself.
 * A query may follow, as in "purchasereturn/add_return?type=1"; it is part of the second `string`
 * and stays in the finished path unchanged.
 */
type Path = `${string}/${string}`
/**
 * The order of the elements carries the meaning; the labels are only documentation. The first
 * three are all plain strings, so the compiler does not notice when they are swapped: with rights
 * and icon exchanged, 送货类别 would ask for the right "upms:label-o:read" and look for a picture
 * named "dispatchType". The two paths can be exchanged just as silently when both are given. An
 * entry without a page for new records writes '' in the fifth place and may not leave it out,
 * because the description has to stay sixth. Keep the letter case of the rights too, as in
 * "Invent", since they become part of a permission code.
 */
type Row = [name: string, rights: string, icon: string, url: Path, add: Path | '', describe: string]

/**
 * Keeps the rows in the order given, so their order in the table is their order in the group. The
 * test of `add` is needed because '' with the prefix would become "/pages/", which is truthy and
 * would look like a page. Thus 送货类别 with '' gets `add: undefined`, while 订货单 with
 * "dinhuo/add_order" gets "/pages/dinhuo/add_order". The rest parameter lets each array literal be
 * checked as a `Row`, so a missing element fails to compile. As a `const` arrow function it has to
 * stand above `menus`, which calls it while the module loads; below it, the call would throw a
 * ReferenceError.
 */
const items = (...rows: Row[]): MenuItem[] => rows.map(([name, rights, icon, url, add, describe]) => ({
  name, rights, icon, describe, url: `/pages/${url}`, add: add ? `/pages/${add}` : undefined,
}))

/** All menus in three levels. An entry shows once its page is built; the sample company's rights come from the same table. */
export const menus: Record<string, Record<string, MenuItem[]>> = {
  销售: {
    销售单据: items(
      ['订货单', 'orderForm', 'orders-o', 'dinhuo/dinhuo', 'dinhuo/add_order', '客户订货、定金与交货进度'],
      ['成本订货单', 'orderCost', 'orders-o', 'costdinhuo/costdinhuo_list', 'costdinhuo/add_costdinhuo', '带成本与毛利的订货'],
      ['出库单', 'deliveryOrder', 'logistics', 'delivery/delivery_list', 'delivery/add_delivery', '按订单出库送货'],
      ['数量出库单', 'deliveryOrderNumber', 'logistics', 'amountdelivery/amountdelivery_list', 'amountdelivery/add_amountdelivery', '只记数量的出库'],
      ['销售退货单', 'returnForm', 'revoke', 'returndetail/returndetail_list', 'returndetail/add_returndetail', '客户退货与退款'],
      ['数量销售退货单', 'returnFormNumber', 'revoke', 'amountreturndetail/amountreturndetail_list', 'amountreturndetail/add_amountreturndetail', '只记数量的退货'],
      ['历史单据', 'history', 'browsing-history-o', 'history/history_list', 'history/add_history', '启用系统前的旧单据'],
      ['派车送货单', 'dispatchForm', 'free-postage', 'dispatch/dispatch_list', 'dispatch/add_dispatch', '合并出库单安排车次'],
      ['送货类别', 'dispatchType', 'label-o', 'dispatchtype/dispatchtype_list', '', '送货方式与运费单价'],
      ['业务报备单', 'report', 'flag-o', 'report/report_list', 'report/add_report', '工程与渠道业务报备'],
    ),
    客户管理: items(
      ['意向客户', 'intenttional', 'like-o', 'yixiang/yixiang', 'yixiang/add_customer', '跟进进店与渠道线索'],
      ['客户档案', 'customer', 'friends-o', 'clientrecord/clientrecord_list', 'clientrecord/add_clientrecord', '客户、地址与往来余额'],
      ['回访单', 'interviewSheet', 'phone-o', 'interview/interview_list', 'interview/add_interview', '售后回访与满意度'],
      ['客户生日提醒', 'customerBirthday', 'birthday-cake-o', 'clientrecord/clientrecord_birthday', '', '送上生日问候'],
      ['客户未下单提醒', 'customerOrder', 'bell', 'clientrecord/clientrecord_order', '', '很久没有下单的客户'],
      ['意向客户跟踪提醒', 'customerTrack', 'phone-circle-o', 'xhstatement/customer_track', '', '该跟进的意向客户'],
      ['意向客户到期提醒', 'customerDue', 'clock-o', 'xhstatement/customer_due', '', '报备快到期的意向客户'],
    ),
    联盟: items(
      ['联盟成员', 'unionMember', 'cluster-o', 'union/list', '', '一起共享客户的商家'],
      ['联盟客户', 'unionSheet', 'share-o', 'union/sheet', '', '成员之间共享的客户'],
      ['联盟客户共享分析', 'unionAnalysis', 'chart-trending-o', 'union/analysis', '', '谁共享了多少客户'],
    ),
    现场测量: items(
      ['瓷砖测量单', 'ceramic', 'expand-o', 'ceramic/ceramic_list', 'ceramic/add_ceramic', '量房并计算瓷砖用量'],
      ['地板测量单', 'floor', 'expand-o', 'floor/floor_list', 'floor/add_floor', '量房并计算地板用量'],
      ['门业测量单', 'doorIndustry', 'wap-home-o', 'doorindustry/doorindustry_list', 'doorindustry/add_doorindustry', '门洞尺寸与下单尺寸'],
    ),
    价格管理: items(
      ['套餐价格', 'groupPrice', 'gift-o', 'group/group_list', 'group/add_group', '成套商品的优惠价'],
      ['促销价格', 'promotionPrice', 'hot-sale-o', 'promotion/promotion_list', 'promotion/add_promotion', '限时促销价'],
      ['标准价格', 'standardprice', 'label-o', 'standardprice/standardprice_list', 'standardprice/add_standardprice', '各等级的标准售价'],
      ['提成方案', 'royalty', 'medal-o', 'royalty/royalty_list', 'royalty/add_royalty', '导购与业务提成'],
    ),
    销售查询: items(
      ['销售价格查询', 'marketPrice', 'search', 'xhstatement/market_price', '', '商品最近的成交价'],
      ['标准单价查询', 'standardUnitPrice', 'label-o', 'xhstatement/standard_price', '', '商品在各机构的标准单价'],
      ['考核价格查询', 'examinePrice', 'certificate', 'xhstatement/examine_price', '', '家装单价与考核单价'],
      ['销售汇总统计', 'saleSummary', 'bar-chart-o', 'xhstatement/sale_summary', '', '按商品汇总销量与金额'],
      ['商品销售排行榜', 'salesRanking', 'award-o', 'xhstatement/sales_ranking', '', '哪些商品卖得好'],
      ['商品分时排行榜', 'timesRanking', 'clock-o', 'xhstatement/times_ranking', '', '按周、月、季、年看销量'],
      ['订单送货提醒', 'orderReminder', 'underway-o', 'xhstatement/order_reminder', '', '快到交货日的订单'],
      ['库存占货超期提醒', 'occupyReminder', 'lock', 'xhstatement/occupy_reminder', '', '占货太久的订单'],
      ['未派车提醒', 'notDispatch', 'free-postage', 'xhstatement/not_dispatch', '', '还没有安排车次的单据'],
      ['订货数量跟踪查询', 'orderTrack', 'guide-o', 'xhstatement/order_track', '', '订单交货到哪一步'],
      ['订货金额跟踪查询', 'orderTrackMoney', 'guide-o', 'xhstatement/order_track', '', '订单收款到哪一步'],
      ['订单欠款查询', 'orderArrears', 'warning-o', 'xhstatement/order_arrears', '', '每张订单还欠多少'],
    ),
  },
  采购: {
    采购单据: items(
      ['请购单', 'requisition', 'comment-o', 'requisition/requisition_list', 'requisition/add_requisition', '向采购提出需求'],
      ['采购单', 'purchase', 'shopping-cart-o', 'purchase/purchase_list', 'purchase/add_purchase', '向供应商下单'],
      ['采购退货单', 'purchasereturn', 'revoke', 'purchasereturn/return_list', 'purchasereturn/add_return', '退回供应商'],
      ['数量采购退货单', 'purchasereturnNumber', 'revoke', 'purchasereturn/return_list', 'purchasereturn/add_return?type=1', '只记数量的采购退货'],
    ),
    采购查询: items(
      ['采购未到货查询', 'purchaseNotReceived', 'underway-o', 'jhstatement/purchase_not_received', '', '已下单未到货的商品'],
      ['采购到货提醒', 'purchaseRemind', 'clock-o', 'jhstatement/purchase_remind', '', '快到货的采购单'],
      ['智能采购提醒', 'smartPurchase', 'bulb-o', 'jhstatement/smart_purchase', '', '该补哪些货、补多少'],
      ['采购跟踪查询', 'purchaseTracking', 'guide-o', 'jhstatement/purchase_tracking', '', '采购到货到哪一步'],
      ['请购跟踪查询', 'requisitionTracking', 'guide-o', 'jhstatement/requisition_tracking', '', '请购采购到哪一步'],
      ['采购汇总统计', 'purchaseSummary', 'bar-chart-o', 'jhstatement/purchase_summary', '', '按商品汇总采购'],
      ['入库费用统计', 'storageFee', 'bill-o', 'jhstatement/storage_fee', '', '运费、装卸费与其他费用'],
      ['应付欠款提醒', 'arrearsDue', 'warning-o', 'jhstatement/arrears_due', '', '还欠供应商多少'],
      ['应付对账', 'payable', 'balance-list-o', 'jhstatement/payable', '', '与供应商对账'],
    ),
  },
  仓库: {
    仓库单据: items(
      ['入库单', 'storage', 'tosend', 'entrybank/entrybank_list', 'entrybank/add_entrybank', '采购到货入库与费用分摊'],
      ['数量入库单', 'numberStorage', 'tosend', 'amountentrybank/amountentrybank_list', 'amountentrybank/add_amountentrybank', '只记数量的入库'],
      ['调拨单', 'allotment', 'exchange', 'allotment/allotment_list', 'allotment/add_allotment', '仓库之间调货'],
      ['成本调拨单', 'allotmentCost', 'exchange', 'allotment/allotment_list', 'allotment/add_allotment?type=1', '带成本的调货'],
      ['盘点单', 'Invent', 'todo-list-o', 'invent/invent_list', 'invent/add_invent', '账面与实物核对'],
      ['数量盘点单', 'InventNumber', 'todo-list-o', 'amountinvent/invent_list', 'amountinvent/add_invent', '只核对数量'],
      ['报废单', 'scrap', 'delete-o', 'scrap/scrap_list', 'scrap/add_scrap', '破损与报废'],
      ['加工结算单', 'process', 'peer-pay', 'processing/process_list', 'processing/add_process', '与加工厂结算'],
      ['月度结转', 'frozen', 'calendar-o', 'frozen/frozen_list', '', '每月库存结转'],
    ),
    库存查询: items(
      ['库存汇总查询', 'inventorySummary', 'shop-collect-o', 'chstatement/inventory_summary', '', '可售、占用与在途'],
      ['同盟仓汇总查询', 'inventoryAlliance', 'cluster-o', 'chstatement/inventory_alliance', '', '同盟商家的库存'],
      ['库存余额查询', 'inventoryBalance', 'bag-o', 'chstatement/balance', '', '各仓库结存'],
      ['数量库存台账', 'inventoryLedger', 'records-o', 'chstatement/inventory_ledger', '', '收发存数量'],
      ['金额库存台账', 'amountLedger', 'records-o', 'chstatement/amount_ledger', '', '收发存金额'],
      ['仓库缺货提醒', 'outStock', 'warn-o', 'chstatement/out_stock', '', '订单缺多少货'],
      ['安全库存提醒', 'safetyStock', 'shield-o', 'chstatement/safety_stock', '', '低于安全库存的商品'],
      ['小色号预警提醒', 'batchWarning', 'bell', 'chstatement/batch_warning', '', '尾货与零散批次'],
      ['呆滞商品提醒', 'dullGoods', 'pause-circle-o', 'chstatement/dull_goods', '', '久未动销的商品'],
      ['保质到期提醒', 'expiredGoods', 'clock-o', 'chstatement/expired_goods', '', '临近保质期的商品'],
      ['加工未调拨提醒', 'unallocated', 'info-o', 'chstatement/unallocated_reminder', '', '还没有配货的订单'],
    ),
  },
  财务: {
    收款: items(
      ['收款单', 'receivablesForm', 'cash-o', 'receivables/receivables_list', 'receivables/add_receivables', '客户付款与核销'],
      ['预收款单', 'paymentForm', 'gold-coin-o', 'advancereceived/advancereceived_list', 'advancereceived/add_advancereceived', '定金与预存款'],
      ['应收冲销单', 'charge', 'completed-o', 'charge/charge_list', 'charge/add_charge', '应收互相冲抵'],
      ['其他收入单', 'income', 'add-square', 'income/income_list', 'income/add_income', '销售以外的收入'],
    ),
    付款: items(
      ['付款单', 'payment', 'paid', 'payment/payment_list', 'payment/add_payment', '支付供应商货款'],
      ['预付款单', 'prepayment', 'pending-payment', 'prepayment/prepayment_list', 'prepayment/add_prepayment', '预付供应商'],
      ['应付冲销单', 'writeoff', 'completed-o', 'writeoff/writeoff_list', 'writeoff/add_writeoff', '应付互相冲抵'],
      ['其他支出单', 'expend', 'cash-back-record-o', 'expend/expend_list', 'expend/add_expend', '日常费用支出'],
      ['待摊费用', 'prepaid', 'calendar-o', 'prepaid/prepaid_list', 'prepaid/add_prepaid', '分月摊销的费用'],
      ['费用申请单', 'cost', 'edit', 'cost/cost_list', 'cost/add_cost', '花钱之前先申请'],
      ['报销单', 'reimburse', 'bill-o', 'reimburse/reimburse_list', 'reimburse/add_reimburse', '垫付费用报销'],
      ['业务费用单', 'expense', 'discount-o', 'expense/expense_list', '', '返点与业务费用'],
      ['费用类别', 'costType', 'apps-o', 'costtype/costtype_list', '', '支出与收入的分类'],
    ),
    资金: items(
      ['结算账户', 'settleAccounts', 'card', 'account/account_list', 'account/add_account', '现金、银行与扫码账户'],
      ['资金调拨单', 'allocation', 'exchange', 'allocation/allocation_list', 'allocation/add_allocation', '账户之间转账'],
      ['资金流水账', 'capital', 'bars', 'cwstatement/capital', '', '每个账户的进出'],
      ['收银交款提醒', 'reminderPayment', 'cashier-o', 'cwstatement/reminder_payment', '', '还没有交账的收款'],
    ),
    往来: items(
      ['应收欠款提醒', 'reminderReceivables', 'warning-o', 'xhstatement/reminder_receivables', '', '货已出库，客户还欠多少'],
      ['应收对账', 'reconciliation', 'balance-list-o', 'xhstatement/reconciliation', '', '与客户对账'],
      ['客户余额查询', 'customerBalance', 'balance-o', 'clientrecord/balance', '', '客户订的货付清了没有'],
    ),
  },
  服务: {
    服务单据: items(
      ['安装单', 'installation', 'setting-o', 'installation/installation_list', 'installation/add_installation', '安排师傅上门安装'],
      ['维修单', 'maintenance', 'after-sale', 'maintenance/maintenance_list', 'maintenance/add_maintenance', '维修与更换配件'],
      ['完工单', 'finish', 'certificate', 'finish/finish_list', 'finish/add_finish', '客户验收完工'],
      ['施工结算单', 'construction', 'peer-pay', 'construction/construction_list', 'construction/add_construction', '与施工师傅结算'],
      ['服务单', 'aftersaleService', 'service-o', 'aftersaleservice/aftersaleservice_list', 'aftersaleservice/add_aftersaleservice', '售后问题与处理记录'],
      ['售后服务提醒', 'serviceWarn', 'bell', 'aftersaleservicewarn/servicewarn', '', '快到期的售后服务'],
      ['售后类别', 'aftersaleType', 'apps-o', 'aftersaleType/aftersaleType_list', '', '售后问题的分类'],
    ),
  },
  分销: {
    分销业务: items(
      ['分销订单', 'distributionOrder', 'orders-o', 'fenxiao/fenxiao_list', '', '分销商下的订单'],
      ['查价格', 'FenxiaoCJG', 'label-o', 'fenxiao/check_price', '', '分销商的进货价'],
      ['查套餐', 'FenxiaoCTC', 'gift-o', 'fxstatement/group_price', '', '可以订的套餐'],
      ['查库存', 'FenxiaoCKC', 'shop-collect-o', 'fxstatement/check_inventory', '', '总仓现在有多少货'],
      ['查发货', 'FenxiaoCFH', 'logistics', 'fxstatement/shipments', '', '订单发到哪一步'],
      ['分销对账', 'FenxiaoDZ', 'balance-list-o', 'fxstatement/check_account', '', '与总部对账'],
      ['分销商余额', 'distributorBalance', 'balance-o', 'fxstatement/balance', '', '分销商订的货付清了没有'],
    ),
  },
  经营: {
    目标与公告: items(
      ['销售目标', 'sales', 'aim', 'sales/sales_list', 'sales/add_sales', '个人与门店的目标'],
      ['公告', 'announcement', 'bullhorn-o', 'news/news_list', 'news/add_news', '公司通知'],
    ),
    经营分析: items(
      ['老板看板', 'boss', 'chart-trending-o', 'xsstatement/boss', '', '账户、库存与往来余额'],
      ['销售日报', 'daily', 'notes-o', 'xsstatement/daily', '', '每天的订货、出库与收款'],
      ['销售业绩', 'performance', 'medal-o', 'xsstatement/performance', '', '部门与个人的净业绩'],
      ['销售一览表', 'salesOverview', 'bar-chart-o', 'xsstatement/sales', '', '从部门看到每位客户'],
      ['经营利润', 'operate', 'balance-o', 'xsstatement/operate', '', '收入、成本与费用'],
      ['销售利润', 'profit', 'diamond-o', 'xsstatement/profit', '', '按客户、商品与人员看毛利'],
    ),
  },
  档案: {
    商品档案: items(
      ['商品档案', 'goods', 'goods-collect-o', 'goodsrecord/goodsrecord_list', 'goodsrecord/add_goodsrecord', '规格、包装与价格'],
      ['品牌档案', 'goodsBrand', 'gem-o', 'brandrecord/brand_list', 'brandrecord/add_brand', '经营的品牌'],
      ['仓库档案', 'warehouse', 'wap-home-o', 'entrepot/entrepot_list', 'entrepot/add_entrepot', '仓库与仓位'],
    ),
    往来档案: items(
      ['供应商档案', 'provider', 'shop-o', 'supplierrecord/supplierrecord_list', 'supplierrecord/add_supplierrecord', '厂家与供货商'],
      ['其他往来单位', 'otherTrader', 'manager-o', 'othertraderrecord/othertrader_list', 'othertraderrecord/add_othertrader', '物流、装卸与加工厂'],
      ['小区档案', 'archive', 'location-o', 'regionrecord/region_list', 'regionrecord/add_region', '楼盘与小区'],
      ['员工档案', 'employ', 'idcard', 'staffrecord/staff_list', 'staffrecord/add_staff', '同事与岗位'],
      ['员工生日提醒', 'employBirthday', 'birthday-cake-o', 'staffrecord/staff_birthday', '', '同事的生日'],
    ),
    参数维护: items(
      ['商品类别', 'goodsType', 'apps-o', 'goodstype/goodstype_list', 'goodstype/goodstype_list?type=1', '商品分类'],
      ['加工类别', 'processType', 'font-o', 'process/process_list', 'process/process_list?type=1', '加工项目与价格'],
      ['使用位置', 'usePosition', 'aim', 'position/position_list', 'position/position_list?type=1', '客厅、厨房与卫生间'],
      ['公共参数', 'publicParams', 'setting-o', 'entrepot/param_list', 'entrepot/param_list?type=1', '渠道、等级等选项'],
    ),
  },
  目标: {
    办公: items(
      ['任务交办', 'task', 'todo-list-o', 'task/task_list', 'task/add_task', '交办与跟进任务'],
      ['工作计划', 'plan', 'calendar-o', 'plan/plan_list', 'plan/add_plan', '周计划与月计划'],
      ['工作日志', 'journal', 'notes-o', 'journal/journal_list', 'journal/add_journal', '每天的工作记录'],
    ),
    考勤: items(
      ['打卡', 'attendance', 'clock-o', 'attendance/clock', '', '上下班打卡'],
      ['请假条', 'leave', 'umbrella-circle', 'leave/leave_list', 'leave/add_leave', '请假与审批'],
      ['考勤组', 'attendanceGroup', 'friends-o', 'attendancegroup/attendancegroup_list', '', '班次、地点与成员'],
    ),
  },
}

/** The colours of the theme that tell the menus apart */
type Tint = 'accent' | 'pending' | 'warn' | 'done' | 'draft'

/** The pictures of the top menus; their entries share the colour. */
export const catalogueicon: Record<string, { icon: string, tint: Tint }> = {
  销售: { icon: 'cart-o', tint: 'accent' },
  采购: { icon: 'bag-o', tint: 'pending' },
  仓库: { icon: 'shop-o', tint: 'warn' },
  财务: { icon: 'gold-coin-o', tint: 'done' },
  服务: { icon: 'service-o', tint: 'draft' },
  分销: { icon: 'cluster-o', tint: 'pending' },
  经营: { icon: 'chart-trending-o', tint: 'accent' },
  档案: { icon: 'idcard', tint: 'warn' },
  目标: { icon: 'aim', tint: 'draft' },
}

/** Every menu entry by its name */
export const menuinfo = new Map(Object.entries(menus).flatMap(([catalogue, groups]) =>
  Object.values(groups).flat().map((item) => [item.name, { ...item, tint: catalogueicon[catalogue].tint }])))
