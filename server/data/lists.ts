/*
 * Holds the fixed lists of a sample company and turns them into records with ids from newId. The
 * option lists are flattened into one list whose bh runs on from one list to the next, so a value
 * put in the middle renumbers those after it. Accounts are tied to departments by name and
 * openings to customers by khbm, so both of these must exist first.
 */
import type { Parameter } from '../../src/shared/endpoints/parameters'
import type { Account, Department, Opening, Warehouse } from '../company/records'
import { allDepartments } from '../company/people'
import { categories } from './goods'
import { companyName } from './people'

/** The option lists by the names under which the app asks for them */
const options: Record<string, string[]> = {
  销售渠道: ['零售', '设计师', '家装公司', '工程', '老客户介绍', '分销'],
  客户等级: ['普通', '会员', 'VIP', '分销商'],
  商品等级: ['优等品', '一等品', '合格品'],
  销售类别: ['正常销售', '套餐商品', '赠送', '特价', '样品'],
  销售退货类别: ['多余退回', '破损', '色差', '质量问题'],
  采购类别: ['正常进货', '工程进货', '促销进货'],
  采购退货类别: ['质量问题', '色差', '破损', '多余退回'],
  报废类别: ['破损', '受潮变形', '样品淘汰', '过期', '其他'],
  盈亏原因: ['正常损耗', '漏记单据', '串批次', '点数差错', '期初入库', '其他'],
  发货地点: ['总仓发货', '门店发货', '厂家直发'],
  设计方式: ['免费设计', '付费设计', '客户自理'],
  客户来源: ['自然进店', '老客户介绍', '小区推广', '线上咨询', '设计师推荐', '联盟共享'],
  装修进度: ['未开工', '水电', '泥瓦', '木工', '油漆', '已入住'],
  已购品类: ['瓷砖', '地板', '门窗', '卫浴', '辅材'],
  供应商往来性质: ['供货', '运输', '装卸', '加工', '其他'],
  往来单位往来性质: ['设计师', '施工班组', '物业', '服务', '其他'],
  小区类型: ['住宅', '别墅', '公寓', '工程'],
  品牌类别: Object.keys(categories),
  公告类型: ['通知', '制度', '喜报'],
  任务类型: ['客户跟进', '门店事务', '仓库事务', '培训'],
  请假类型: ['事假', '病假', '年假', '调休', '婚假', '产假'],
  回访进度: ['未回访', '回访中', '已回访'],
  服务进度: ['待处理', '处理中', '已处理'],
  送货方式: ['送货上门', '客户自提', '工地直送'],
  开门方向: ['左内开', '右内开', '左外开', '右外开', '推拉'],
  门套线: ['60平线', '80平线', '80工字线', '无门套'],
  锁具: ['静音磁吸锁', '分体锁', '指纹锁', '不含锁'],
  玻璃: ['无玻璃', '长虹玻璃', '磨砂玻璃', '夹丝玻璃'],
  门业猫眼: ['无猫眼', '普通猫眼', '电子猫眼'],
  门业拉手: ['同色拉手', '黑色长拉手', '暗拉手'],
  门业木种: ['红橡', '樱桃木', '水曲柳'],
  门业纹理: ['直纹', '山纹'],
  工艺要求: ['开放漆', '封闭漆', '混油'],
  安装方式: ['厂家安装', '门店安装', '客户自装'],
  锁位: ['标准锁位', '居中', '按图'],
  门业格条: ['无格条', '田字格', '一字格'],
  门业吊脚: ['无吊脚', '吊脚10mm', '吊脚20mm'],
  门业颜色: ['白混油', '浅胡桃', '深胡桃', '烟灰', '奶咖'],
}

/** 公共参数 */
export const sampleParameters = (newId: () => number): Parameter[] => Object.entries(options)
  .flatMap(([ls, values]) => values.map((mc) => ({ ls, mc })))
  .map((value, index) => ({ ...value, paramId: newId(), bh: `CS${String(index + 1).padStart(3, '0')}`, bz: '' }))

/**
 * The position of a row decides its flags: the first warehouse is the mrck one, the first three
 * have cctx and the third alone has tmkc. A new row in front would move them all.
 */
export function sampleWarehouses(newId: () => number): Warehouse[] {
  const rows: [ckmc: string, bz: string, szjg: string, dz: string][] = [
    ['一号仓', '瓷砖主仓', '仓储物流部', '建设路128号物流园1栋'], ['二号仓', '地板与木门', '仓储物流部', '建设路128号物流园2栋'],
    ['卫浴仓', '卫浴与五金', '仓储物流部', '建设路128号物流园5栋'], ['红旗路店', '门店样品与小件', '红旗路店', '红旗路66号'],
    ['建材城店', '门店样品与小件', '建材城店', '长江路建材城A区12号'],
  ]
  return rows.map(([ckmc, bz, szjg, dz], index) => {
    // Taken before the record is built, because each place repeats the id of its warehouse.
    const warehouseId = newId()
    return {
      warehouseId, ckbm: `CK0${index + 1}`, ckmc, szjg, dz, bz, qy: true, mrck: !index, cctx: index < 3, fxkc: true, tmkc: index === 2,
      province: '江苏省', provinceId: '320000', city: '苏州市', cityId: '320500', district: '吴中区', districtId: '320506',
      places: ['A区', 'B区', 'C区'].map((cwmc, place) => (
        { detailsId: newId(), warehouseId, rowno: place + 1, cwbm: `${index + 1}0${place + 1}`, cwmc: `${cwmc}-${index + 1}`, sm: place ? '' : '靠近装卸口' })),
    }
  })
}

/**
 * The wording matters, as sampleAccounts reads the department from full-width brackets and the
 * bank from a name ending in 银行, a space and digits.
 */
const accounts = ['现金', '微信收款码', '支付宝收款码', '工商银行 6620', '建设银行 1187', '农业银行 0935', '刷卡机（红旗路店）', '刷卡机（建材城店）',
  '刷卡机（开发区店）', '对公账户', '定金专户', '备用金', '抖音团购']

export function sampleAccounts(newId: () => number, top: Department): Account[] {
  const departments = allDepartments(top)
  return accounts.map((zhmc, index) => {
    // 刷卡机（红旗路店） belongs to 红旗路店, and a name without brackets to 财务部. The department must be found
    // under top, or reading its organizationId throws.
    const ssbm = /（(.+)）/.exec(zhmc)?.[1] ?? '财务部'
    // A name that isn't a bank followed by digits gives no match, so khyh and end fall back to
    // empty text. The && in the record below then leaves yhhm and yhzh empty too.
    const [, khyh = '', end = ''] = /^(.+银行) (\d+)$/.exec(zhmc) ?? []
    return {
      accountId: newId(), zhbm: `ZH${String(index + 1).padStart(3, '0')}`, zhmc, ssbm, ssbmId: departments.find(({ name }) => name === ssbm)!.organizationId,
      khyh, yhhm: khyh && companyName, yhzh: end && `62220211020000${end}`, qcye: index ? 5000 : 800_000, xnzh: zhmc === '定金专户',
      yerq: `${new Date().getFullYear()}-01-01`, cezf: true, qy: zhmc !== '抖音团购', bz: '',
    }
  })
}

/**
 * Every sixth customer gets an opening. The second index counts only those kept, so the amounts
 * run 800, 1150, 1500 and so on; the first of each three is 期初预收 and the other two are 期初应收.
 */
export const sampleOpenings = (newId: () => number, customers: { khbm: string }[]): Opening[] =>
  customers.filter((_, index) => index % 6 === 0).map(({ khbm }, index) => ({
    id: newId(), khbm, djlx: index % 3 ? '期初应收' : '期初预收', kdrq: `${new Date().getFullYear()}-01-01`, amount: 800 + index * 350,
  }))
