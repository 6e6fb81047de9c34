/*
 * Builds the department tree and the employee records of the sample company. The tree has to exist
 * first, because employees are tied to it by looking up department names, so the names in the two
 * tables must match exactly. Apart from the phone numbers, which are drawn from the random source,
 * the fields follow from the person's row and position in the list. Putting somebody in the middle
 * therefore shifts the numbers, dates and pay of those who come after.
 */
import { dayAfter } from '../../src/shared/dates'
import { allDepartments, branchesOf } from '../company/people'
import type { Department, Employee } from '../company/records'
import type { Random } from './random'

export const companyName = '云锦建材有限公司'

const departments = {
  总经办: [], 门店: ['红旗路店', '建材城店', '开发区店'], 渠道部: ['工程组', '家装组', '分销组'],
  采购部: [], 仓储物流部: ['一号仓', '车队'], 财务部: [], 售后服务部: [],
}

export function sampleDepartments(newId: () => number, top = companyName, below: Record<string, string[]> = departments): Department {
  const make = (name: string, children: Department[] = []): Department => ({ organizationId: newId(), name, children })
  // Arguments are evaluated before the call, so children draw their ids before their parent and
  // the company draws the last one. Another nesting would number the departments differently.
  return make(top, Object.entries(below).map(([name, parts]) => make(name, parts.map((part) => make(part)))))
}

/** Who works where and as what, and who sells (0) or designs (1) */
type Person = [name: string, department: string, post: string, type: 0 | 1 | 2]

/** The first people of the list are also users of the app. */
const staff: Person[] = [
  ['周建国', '总经办', '总经理', 2], ['李敏', '红旗路店', '导购', 0], ['王强', '门店', '销售经理', 0], ['赵勤', '仓储物流部', '仓管员', 2],
  ['陈静', '红旗路店', '店长', 0], ['刘洋', '红旗路店', '导购', 0], ['杨帆', '建材城店', '店长', 0], ['黄蓉蓉', '建材城店', '导购', 0],
  ['吴昊', '建材城店', '导购', 0], ['徐丽', '开发区店', '店长', 0], ['孙鹏', '开发区店', '导购', 0], ['马超群', '工程组', '业务员', 0],
  ['朱琳', '工程组', '业务员', 0], ['胡伟', '家装组', '业务员', 0], ['郭晓', '家装组', '业务员', 0], ['林涛', '分销组', '业务员', 0],
  ['何雪', '门店', '设计师', 1], ['高翔', '门店', '设计师', 1], ['罗兰', '渠道部', '设计师', 1], ['梁栋', '采购部', '采购经理', 2],
  ['宋佳', '采购部', '采购员', 2], ['唐军', '一号仓', '仓管员', 2], ['韩冰', '一号仓', '搬运工', 2], ['冯刚', '车队', '司机', 2],
  ['董平', '车队', '司机', 2], ['程芳', '财务部', '会计', 2], ['曹颖', '财务部', '出纳', 2], ['袁野', '售后服务部', '安装师傅', 2],
  ['邓超然', '售后服务部', '安装师傅', 2], ['许诺', '售后服务部', '客服', 2],
]

/**
 * Eleven digits: a 1, two from the list and eight padded ones, so a draw of 42 ends in 00000042.
 * Each call takes two draws, and an extra call shifts whatever is drawn later from the same
 * source.
 */
export const phoneNumber = (random: Random) => `1${random.pick([35, 38, 39, 58, 86])}${String(random.whole(0, 99_999_999)).padStart(8, '0')}`

const among = <T>(choices: readonly T[], index: number): T => choices[index % choices.length]

/** What only the record of an employee says */
function personalData(xm: string, drzw: string, index: number) {
  // The remainders keep this a valid date: years run from 2013 to 2023 and months from 1 to 9,
  // which is why a fixed 0 before the month is enough. Index 12 gives 2014-04-01.
  const rzrq = `${2013 + index % 11}-0${1 + index % 9}-01`
  return {
    xb: /[敏静蓉丽琳雪兰佳芳颖]/.test(xm) ? '女' : '男', csrq: dayAfter(`${1968 + index % 32}-01-01`, index * 37 % 365),
    mz: among(['汉族', '汉族', '汉族', '回族', '汉族', '土家族'], index), jg: among(['江苏苏州', '安徽安庆', '江西九江', '湖北黄冈'], index),
    xl: among(['大专', '本科', '高中'], index), zy: among(['市场营销', '工商管理', '物流管理', '室内设计'], index), byyx: among(['江滨学院', '城东职业学院'], index),
    dzyx: `yg${index + 1}@example.com`, pyxs: ['搬运工', '安装师傅'].includes(drzw) ? '兼职' : '全职', rzrq, zzrq: dayAfter(rzrq, 90),
    jbgz: 3500 + index % 5 * 300, gwgz: 800 + index % 4 * 200, khyh: '工商银行', yhhm: xm, yhzh: `62220211020001${String(index).padStart(5, '0')}`,
  }
}

export function sampleEmployees(newId: () => number, top: Department, random: Random, people = staff): Employee[] {
  const all = allDepartments(top)
  const [company, ...shops] = branchesOf(top)
  return people.map(([xm, rzbm, drzw, type], index) => {
    // A department that isn't itself one of the shops falls back to the first branch.
    const { id: rzjgId, name: rzjg } = shops.find(({ name }) => name === rzbm) ?? company
    return {
      employId: newId(), xm, gh: `YG${String(index + 1).padStart(3, '0')}`, rzjg, rzjgId, rzbm,
      rzbmId: all.find(({ name }) => name === rzbm)!.organizationId, drzw, xs: Number(type === 0), sj: Number(type === 1), skph: Number(type === 0),
      gzdh: phoneNumber(random), ...personalData(xm, drzw, index), qy: xm !== '邓超然',
    }
  })
}
