import type { OtherTrader } from '../../src/core/endpoints/suppliers'
import { perCompany } from '../core/per-company'
import { personName } from './partners'
import { phoneNumber } from './people'
import { Random } from './random'

const names = ['云上空间设计', '木石设计工作室', '拾光软装', '一方设计事务所', '老周装修队', '匠心泥瓦班组', '宏图水电班组', '城东装饰城管理处', '翠湖花园物业',
  '家和监理', '同城安装服务部', '顺手家政', '江畔房产中介', '百姓搬家']

/** The designers, fitters and go-betweens with whom the sample company deals */
export const tradersOf = perCompany(({ newId }): (OtherTrader & { qy: boolean })[] => {
  const random = new Random(names.length)
  return names.map((wldw, index) => ({
    traderId: newId(), wlbm: `WL${String(index + 1).padStart(3, '0')}`, wldw, lxr: personName(random), lxdh: phoneNumber(random),
    lxdz: `${random.pick(['学院路', '滨江路', '建设路'])}${random.whole(1, 399)}号`, qy: wldw !== '百姓搬家',
  }))
})
