import type { CostCategory } from '../company/records'
import { treeRecords } from './trees'

/** What bills name by themselves must be there: 刷卡手续费, 短途运费 and the like. */
const names = {
  资产类: { 现金: [], 银行存款: [], 押金: [] },
  负债类: { 借款: [], 应付押金: [] },
  收入类: { 服务收入: ['应收施工费', '送货收入'], 厂家支持: ['装修补贴', '广告补贴'], 废品收入: [], 利息收入: [], 押金退回: [] },
  支出类: {
    门店费用: ['房租', '装修费', '水电物业费', '办公费', '电话网络费'],
    人工费用: ['员工工资', '招待费', '福利费'],
    销售费用: ['广告宣传费', '销售返点', '刷卡手续费', '施工费提成'],
    差旅交通: ['差旅费', '汽油费', '过路停车费', '车辆保养费'],
    送货费用: ['短途运费', '短途搬运费', '短途其他费'],
    进货费用: ['长途运费', '长途装卸费', '长途其他费用'],
    服务费用: ['加工费', '安装费', '维修费', '应付施工费', '施工其他费用'],
    押金支出: [],
  },
} as const

/** The price of the goods has these in it, or they come back. */
const profitless = ['进货费用', '长途运费', '长途装卸费', '长途其他费用', '押金支出', '押金退回']

export const sampleCostCategories = (newId: () => number): CostCategory[] => Object.entries(names).flatMap(([szlb, tree], index) =>
  treeRecords(newId, tree).map((node) => (
    { ...node, bh: `${index + 1}${node.bh}`, szlb: szlb as keyof typeof names, jslr: index > 1 && !profitless.includes(node.mc), jrfd: node.mc === '销售返点', qy: true })))
