import { formatDate } from './dates'
import { fromServer, pairs, type Pair } from './field-maps'
import { listed } from './requirements'

/** The bills that take over amounts of others */
export type TakingKind = 'expend' | 'income' | 'prepaid'

/** Open amounts of other bills, from which rows of expenses, incomes and deferred expenses are made */
interface RelatedBills {
  /** The kind of bill that takes them over */
  into: TakingKind
  /** Where they stand among the others, and what they are called there */
  group: string
  label: string
  /** What a new row says of its source, and so how much of that is taken over: see `ydid` */
  fylb: string
  /** The amount as a whole, what is paid of it and what no saved bill holds yet; those with a label are shown. */
  amounts: [name: string, label?: string][]
  /** What it owes beyond what is paid, which is shown under this name */
  unpaid?: string
  /** Other facts that are shown */
  facts: [name: string, label: string][]
  /** The fields with whom it is about, their code, its day and its remark */
  party: string
  code: string
  day: string
  note: string
  /** Whom to call and where to go are told as well. */
  hasContact?: boolean
  /** How the fields of a listed amount are called in the new row; `ydid` is the id of the source. */
  map: Pair[]
  /** What every new row says */
  fixed: Record<string, string>
}

const customer = 'khbm khmc shdz'
const department = 'xsbm=ftbm xsbmId=ftbmId'
const salespeople = `${department} ywy=ftywy ywygh dgy=ftdgy dgygh`

interface Given extends Partial<Pick<RelatedBills, 'unpaid' | 'day' | 'note' | 'hasContact' | 'fixed'>> {
  amounts: string
  facts?: string
  /** The card says who: the fields of the name and the code */
  who: string
  map: string
}

function related(into: TakingKind, group: string, label: string, fylb: string, { who, amounts, facts, map, day = 'kdrq', note = 'bz', fixed = {}, ...more }: Given): RelatedBills {
  const [party, code] = who.split(' ')
  return { into, group, label, fylb, party, code, day, note, fixed, amounts: listed(amounts), facts: listed(facts), map: pairs(map), ...more }
}

/** A cost that goes to a firm: what it is called on its bill and in the rows that pay it, whom it is owed to, and the fields of its amounts */
type FirmCost = [name: string, fylb: string, code: string, firm: string, total: string, paid: string, open: string]

const ofStockIn = (...[name, fylb, code, firm, total, paid, open]: FirmCost) => related('expend', '采购入库', `入库单_${name}`, fylb, {
  who: `${firm} ${code}`, amounts: `${total} 总${name}, ${paid} 已付${name}, ${open}`, unpaid: `未付${name}`,
  map: `${code}=wlbm ${firm}=wlmc storageId=ydid`, fixed: { zclb: fylb },
})

/** What one stop bears of a delivery trip. All of these say who drove, but some are owed to others. */
const ofTrip = (into: TakingKind, [name, fylb, code, firm, total, paid, open]: FirmCost) => related(into, '派车送货', `派车送货单_${name}`, fylb, {
  who: 'ysgs ysbm', amounts: `${total} 总${name}, ${paid} 已付${name}, ${open} 未付${name}`, note: 'sm', hasContact: true,
  map: `${code}=wlbm ${firm}=wlmc ${salespeople} ${customer} details_id=ydid`, fixed: into === 'prepaid' ? { zfzt: '未支付' } : { zclb: fylb },
})

const freight: FirmCost = ['运费', '短途运费', 'ysbm', 'ysgs', 'ftyf', 'glyf', 'wglyf']
const handling: FirmCost = ['装卸费', '短途搬运费', 'bybm', 'bygs', 'ftbyf', 'glbyf', 'wglbyf']
const otherCosts: FirmCost = ['其他费用', '短途其他费', 'qtbm', 'qtgs', 'ftqtfy', 'glqtfy', 'wglqtfy']

const ofConstruction = (into: TakingKind, label: string, fylb: string, given: Omit<Given, 'who'>) =>
  related(into, '施工', `施工结算单_${label}`, fylb, { who: 'khmc khbm', hasContact: true, ...given, fixed: { ydjlx: '施工结算单', ...given.fixed } })

/** All of them, by the `type` under which the server lists them */
export const relatedBills: Record<string, RelatedBills> = {
  1: related('expend', '费用', '待摊费用', '待摊费用', {
    who: 'wlmc wlbm', amounts: 'txje 摊销金额, zfje 已付金额, zfwglje', facts: 'fybh 费用编号, fymc 费用名称', day: 'dtrq', note: 'sm',
    map: `fymc=zclb wlbm wlmc ftpp ftbm ftbm_id=ftbmId ftywy ywygh ftywy_id=ftywyId ftdgy dgygh ftdgy_id=ftdgyId ${customer} xm sm mxid=ydid`,
  }),
  2: related('expend', '费用', '刷卡手续费', '刷卡手续费', {
    who: 'zhmc zhbh', amounts: 'sxf 手续费, yfsxf 已付手续费, wglsxf', facts: 'jsje 结算金额', note: 'sm', map: 'mxid=ydid', fixed: { zclb: '刷卡手续费' },
  }),
  3: related('expend', '员工', '报销单', '报销单', {
    who: 'xm gh', amounts: 'bxzje 报销金额, yfzje 已付金额, wglzje', facts: 'fylb 费用类别', day: 'bxrq', map: 'fylb=zclb gh=wlbm xm=wlmc bxbm=ftbm reimburseId=ydid',
  }),
  4: related('expend', '费用', '加工结算单', '加工结算单明细', {
    who: 'jgdw dwbm', amounts: 'yfje 应付金额, yfkje 已付金额, wglje', map: `dwbm=wlbm jgdw=wlmc ${department} ${customer} mxid=ydid`, fixed: { zclb: '加工费' },
  }),
  5: related('expend', '费用', '其他收入单', '其他收入单', {
    who: 'wlmc wlbm', amounts: 'je 收入金额, zcje 已付金额, wglje', facts: 'zy 摘要, srlb 收入类别', note: 'sm', map: 'wlbm wlmc mxid=ydid', fixed: { zclb: '' },
  }),
  6: ofStockIn('运费', '长途运费', 'ysbm', 'ysgs', 'zyf', 'yfyf', 'wglfy'),
  7: ofStockIn('装卸费', '长途装卸费', 'bybm', 'bygs', 'zzxf', 'yfzxf', 'wglzxf'),
  8: ofStockIn('其他费', '长途其他费用', 'qtbm', 'qtdw', 'qtzfy', 'yfqtfy', 'wglqtfy'),
  9: ofTrip('expend', freight),
  10: ofTrip('expend', handling),
  11: ofTrip('expend', otherCosts),
  12: related('expend', '员工', '费用申请单', '费用申请单', {
    who: 'xm gh', amounts: 'fyzje 申请金额, zfje 已付金额, zfwglje', facts: 'sqlb 申请类别', note: 'ytsm', map: `sqlb=zclb ${customer} cost_id=ydid`,
  }),
  13: related('expend', '员工', '工资单', '工资单', {
    who: 'xm gh', amounts: 'sfgz 实发工资, zfje 已付工资, zfwglje', map: 'gh=wlbm xm=wlmc payrollId=ydid', fixed: { zclb: '员工工资' },
  }),
  14: related('expend', '服务', '安装单', '安装单', {
    who: 'azsf azsfgh', amounts: 'azfze 安装费总额, zfje 已付金额, zfwglje', hasContact: true,
    map: `azsfgh=wlbm azsf=wlmc ${salespeople} ${customer} installationId=ydid`, fixed: { zclb: '安装费' },
  }),
  15: related('expend', '服务', '维修单', '维修单', {
    who: 'wxsf sfgh', amounts: 'wxfze 维修费总额, zfje 已付金额, zfwglje', hasContact: true,
    map: `sfgh=wlbm wxsf=wlmc ${salespeople} ${customer} maintenanceId=ydid`, fixed: { zclb: '维修费' },
  }),
  16: related('income', '费用', '其他支出单', '其他支出单', {
    who: 'wlmc wlbm', amounts: 'je 支出金额, hkje 已付金额, wglje', facts: 'zy 摘要, zclb 支出类别', day: 'ftrq', note: 'sm',
    map: `wlbm wlmc ftpp ftbm ftbmId ftywy ywygh ftdgy dgygh ${customer} xm sm mxid=ydid`, fixed: { srlb: '', zfzt: '未支付' },
  }),
  17: ofTrip('prepaid', freight),
  18: ofTrip('prepaid', handling),
  19: ofTrip('prepaid', otherCosts),
  20: ofConstruction('income', '应收施工费', '应收施工费', {
    amounts: 'ssgf 应收施工费, glsgf 关联施工费, wglsgf 未关联施工费', map: `${department} ${customer} sm id=ydid`, fixed: { srlb: '应收施工费' },
  }),
  21: ofConstruction('expend', '应付施工费', '应付施工费', {
    amounts: 'fsgf 应付施工费, glyfsgf 关联应付施工费, wglyfsgf 未关联应付施工费', facts: 'sgsf 施工师傅',
    map: `sfbm=wlbm sgsf=wlmc ${department} ${customer} sm id=ydid`, fixed: { zclb: '应付施工费' },
  }),
  22: ofConstruction('expend', '应付其他费', '施工其他费用', {
    amounts: 'fqtf 应付其他费, glqtf 关联应付其他费, wglqtf 未关联应付其他费', map: `${department} ${customer} id=ydid`, fixed: { zclb: '施工其他费用' },
  }),
  23: ofConstruction('expend', '施工费提成', '施工费提成', {
    amounts: 'sgftc 施工费提成, glsgtc, wglsgtc 未关联施工费提成', facts: 'ywy 业务员, dgy 导购员', map: `${salespeople} ${customer} sm id=ydid`, fixed: { zclb: '施工费提成' },
  }),
  24: related('expend', '费用', '业务费用单', '业务费用单', {
    who: 'wlmc wldw', amounts: 'yfje 应付金额, fkje 已付金额, wglje', hasContact: true,
    map: `wlbm wlmc ${salespeople} ${customer} mxid=ydid`, fixed: { zclb: '销售返点' },
  }),
}

/** The types that a kind of bill takes over */
export const typesInto = (kind: TakingKind): string[] => Object.keys(relatedBills).filter((type) => relatedBills[type].into === kind)

/** Where the rows of a kind of bill have their day and their amount */
export const rowFields = (kind: TakingKind) => kind === 'prepaid' ? { day: 'dtrq', amount: 'txje' } as const : { day: 'ftrq', amount: 'je' } as const

/** The new row of a bill that takes over all that is open of a listed amount */
export function takenRow(type: string, listed: Record<string, unknown>): Record<string, unknown> {
  const { into, map, fixed, fylb, day, amounts } = relatedBills[type]
  const fields = rowFields(into)
  return {
    ydjlx: listed.djlx, ydjdh: listed.xtdh, ...fromServer(map, listed), fylb, ...fixed,
    [fields.day]: formatDate(listed[day], 3), [fields.amount]: listed[amounts[2][0]],
  }
}
