// The choices that the server expects in its own words

// 流程: the effective state is second in `dhlcztinfo`, other pages count on it.
export const dhlcztinfo = ['制订', '生效', '待审批']
export const azlcinfo = dhlcztinfo
export const rklcztinfo = ['制订', '待审批', '财务审核', '生效']
export const yxlcztinfo = ['跟踪', '生效']

export const ckztinfo = ['未出库', '部分出库', '全部出库']
export const rkztinfo = ['未入库', '部分入库', '全部入库', '全部取消']
export const skztinfo = ['未收款', '部分收款', '全部收款']
export const tkztinfo = ['未退款', '部分退款', '全部退款']
export const fkztinfo = ['未付款', '部分付款', '全部付款']
export const hexiaoinfo = ['未核销', '部分核销', '全部核销']
export const azzfinfo = ['未支付', '部分支付', '全部支付']
export const pcztinfo = ['未派车', '部分派车', '全部派车']

export const ddlxinfo = ['新订', '补货', '取消']
export const newddlxinfo = ['新订', '补货']
export const dhyjinfo = ['手工录入', '预收款单', '意向客户', '分销订单', '采购单', '维修单']
export const ckyjinfo = ['手工录入', '订货出库', '补货出库']
export const tkyjinfo = ['手工录入', '出库单号']
export const rkyjinfo = ['手工录入', '采购单号']
export const skyjinfoxz = ['手工录入', '订货单号']

/** 预付款依据 */
export const yfyjinfo = ['手工录入', '采购单号']

/** 测量依据: an order for which somebody measures, or none */
export const clyj_info = ['订货单号', '手工录入']

/** 安装依据: what was delivered, or goods that are entered by hand */
export const azyj_info = ['出库单号', '手工录入']

/** 维修依据: nothing, the installation that is repaired, or an earlier repair */
export const wxyj_info = ['手工录入', '安装单号', '维修单号'] as const

/** 类型 of service categories */
export const serviceClasses = ['安装类别', '维修类别']

/** 派车依据: what a delivery trip takes along */
export const pcyjinfo = ['依据出库', '依据退货', '依据出库退货', '依据调拨', '依据其他'] as const

/** 类别 of income and expense categories */
export const categoryClasses = ['资产类', '负债类', '收入类', '支出类'] as const
export type CategoryClass = (typeof categoryClasses)[number]

/** 调拨类型 of a fund transfer: the receipts of a cashier, or any other money */
export const dblx_info = ['收银交款', '资金调拨']

// 跟踪: 成交 and 失败 stand third and fourth.
export const yxtail = ['跟进中', '已报价', '成交', '失败']

export const fxaccept = ['未受理', '已受理']
export const fxlcztinfo = ['制订', '生效']

/** 属性: the choices of the goods filter. */
export const goodsnature = ['常规商品', '非标商品', '套件商品']

/** 余额条件 of reports on debts */
export const balanceConditions = ['大于0', '等于0', '小于0', '不等于0']
