import type { Random } from './random'

export interface Department {
  organizationId: number
  name: string
  children: Department[]
}

export interface Employee {
  employId: number
  /** 姓名 */
  xm: string
  /** 工号 */
  gh: string
  /** 任职机构 */
  rzjg: string
  /** 任职部门 */
  rzbm: string
  rzbmId: number
  /** 担任职务 */
  drzw: string
  /** 0 sells, 1 designs, 2 does other work */
  type: 0 | 1 | 2
  /** 联系电话 */
  lxdh: string
  /** 启用 */
  qy: boolean
}

export const companyName = '云锦建材有限公司'

const departments = {
  总经办: [], 门店: ['红旗路店', '建材城店', '开发区店'], 渠道部: ['工程组', '家装组', '分销组'],
  采购部: [], 仓储物流部: ['一号仓', '车队'], 财务部: [], 售后服务部: [],
}

export function sampleDepartments(newId: () => number): Department {
  const make = (name: string, children: Department[] = []): Department => ({ organizationId: newId(), name, children })
  return make(companyName, Object.entries(departments).map(([name, parts]) => make(name, parts.map((part) => make(part)))))
}

export const allDepartments = (top: Department): Department[] => [top, ...top.children.flatMap(allDepartments)]

/** Posts of each department; the first people of the list are also users of the app. */
const staff: [name: string, department: string, post: string, type: 0 | 1 | 2][] = [
  ['周建国', '总经办', '总经理', 2], ['李敏', '红旗路店', '导购', 0], ['王强', '门店', '销售经理', 0], ['赵勤', '仓储物流部', '仓管员', 2],
  ['陈静', '红旗路店', '店长', 0], ['刘洋', '红旗路店', '导购', 0], ['杨帆', '建材城店', '店长', 0], ['黄蓉蓉', '建材城店', '导购', 0],
  ['吴昊', '建材城店', '导购', 0], ['徐丽', '开发区店', '店长', 0], ['孙鹏', '开发区店', '导购', 0], ['马超群', '工程组', '业务员', 0],
  ['朱琳', '工程组', '业务员', 0], ['胡伟', '家装组', '业务员', 0], ['郭晓', '家装组', '业务员', 0], ['林涛', '分销组', '业务员', 0],
  ['何雪', '门店', '设计师', 1], ['高翔', '门店', '设计师', 1], ['罗兰', '渠道部', '设计师', 1], ['梁栋', '采购部', '采购经理', 2],
  ['宋佳', '采购部', '采购员', 2], ['唐军', '一号仓', '仓管员', 2], ['韩冰', '一号仓', '搬运工', 2], ['冯刚', '车队', '司机', 2],
  ['董平', '车队', '司机', 2], ['程芳', '财务部', '会计', 2], ['曹颖', '财务部', '出纳', 2], ['袁野', '售后服务部', '安装师傅', 2],
  ['邓超然', '售后服务部', '安装师傅', 2], ['许诺', '售后服务部', '客服', 2],
]

export const phoneNumber = (random: Random) => `1${random.pick([35, 38, 39, 58, 86])}${String(random.whole(0, 99_999_999)).padStart(8, '0')}`

export function sampleEmployees(newId: () => number, top: Department, random: Random): Employee[] {
  const all = allDepartments(top)
  return staff.map(([xm, rzbm, drzw, type], index) => ({
    employId: newId(), xm, gh: `YG${String(index + 1).padStart(3, '0')}`, rzjg: companyName, rzbm,
    rzbmId: all.find(({ name }) => name === rzbm)!.organizationId, drzw, type, lxdh: phoneNumber(random), qy: true,
  }))
}
