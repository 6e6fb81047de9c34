/*
 * Makes the districts, customers and suppliers of a sample company from short lists of names.
 * Districts come before customers, whose addresses point to them, and both need staff with xs set,
 * from whom the responsible people are taken. Much is decided by the position in a list, through
 * remainders of the index, and the rest by the given Random, so the order of lists and draws
 * shapes the result.
 */
import { dayAfter, getNowDay } from '../../src/shared/dates'
import type { District } from '../../src/shared/endpoints/districts'
import type { Customer, DeliveryAddress, Employee, Supplier } from '../company/records'
import { newAddress } from '../company/customers'
import { phoneNumber } from './people'
import type { Random } from './random'

/**
 * The position counts: entries 25 to 29, from 时代广场 to 城南客运站, become 工程 sites. A name put in before
 * them would shift that range onto others.
 */
const places = ['翠湖花园', '锦绣江南', '金域华府', '碧水云天', '阳光城', '香榭丽都', '书香名邸', '滨江一号', '中央公馆', '御景湾',
  '枫林绿洲', '学府春天', '凤凰城', '万和新城', '紫荆苑', '桂花园', '东方明珠苑', '龙湖原著', '星河湾', '西溪里', '云栖谷', '湖畔居',
  '玫瑰庄园', '天鹅堡', '汇景新城', '时代广场', '高新科技园', '人民医院新院', '实验小学', '城南客运站', '金色年华', '和平里']
const roads = ['红旗路', '解放大道', '滨江路', '学院路', '迎宾大道', '长江路', '建设路', '科技一路']
const surnames = [...'张王李赵刘陈杨黄周吴徐孙胡朱高林何郭马罗梁宋郑谢韩唐冯于董萧']
const given = ['伟', '芳', '秀英', '敏', '静', '丽', '强', '磊', '军', '洋', '勇', '艳', '杰', '娟', '涛', '明', '超', '秀兰', '霞', '平',
  '刚', '桂英', '建华', '文博', '子涵', '雨桐', '浩然', '思远', '嘉怡', '晓东']
const firms = ['宏达装饰', '美家整装', '鼎盛建设', '绿城物业', '万家酒店', '新视野设计', '恒信置业', '老街茶馆', '大地工程', '华庭装修']

/** Birthdays all over the year */
const birthday = (id: number) => dayAfter(`${1955 + id % 45}-01-01`, id * 37 % 365)

export const personName = (random: Random) => random.pick(surnames) + random.pick(given)

const counties = [['虎丘区', '320505'], ['吴中区', '320506'], ['姑苏区', '320508']] as const

/** Each salesperson looks after some of them. */
export function sampleDistricts(newId: () => number, staff: Employee[], random: Random): District[] {
  const sellers = staff.filter(({ xs }) => xs)
  return places.map((xqmc, index) => {
    const [district, districtId] = counties[index % counties.length]
    // Goes round the sellers in turn, so the districts are spread evenly. The person's own rz
    // fields become the zr fields of the district.
    const { rzjg: zrjg, rzjgId: zrjgId, rzbm: zrbm, rzbmId: zrbmId, xm: zrr } = sellers[index % sellers.length]
    const isSite = index > 24 && index < 30
    return {
      archiveId: newId(), xqbh: `XQ${String(index + 1).padStart(3, '0')}`, xqmc, xqlx: isSite ? '工程' : index % 7 === 3 ? '别墅' : '住宅',
      province: '江苏省', provinceId: '320000', city: '苏州市', cityId: '320500', district, districtId, ssdq: `江苏省苏州市${district}`,
      xqdz: `${random.pick(roads)}${random.whole(1, 399)}号`, zhs: isSite ? '' : String(320 + index * 45), zmj: String(42_000 + index * 5200),
      zrjg, zrjgId, zrbm, zrbmId, zrr, qy: xqmc !== '城南客运站', bz: index % 5 ? '' : '物业可代收样品',
    }
  })
}

/**
 * Of the 180 customers 20 are firms and 6 are distributors, the others private people. A
 * distributor's name and channel are decided first, but the two kinds never meet: an index that is
 * 4 modulo 9 leaves 1 when divided by 3, one that is 17 modulo 30 leaves 2.
 */
export function sampleCustomers(newId: () => number, districts: District[], staff: Employee[], random: Random): Customer[] {
  const sellers = staff.filter(({ xs }) => xs)
  return Array.from({ length: 180 }, (_, index): Customer => {
    const isFirm = index % 9 === 4
    const isDistributor = index % 30 === 17
    const [seller, guide] = [random.pick(sellers), random.pick(sellers)]
    const khmc = isDistributor ? `${random.pick(roads)}${random.pick(['瓷砖', '建材'])}经销部`
      : isFirm ? `${random.pick(firms)}${random.pick(['有限公司', '一部', '分公司'])}` : personName(random)
    // Private customers are their own contact, while a business gets a person's name.
    const lxr = isFirm || isDistributor ? personName(random) : khmc
    const addresses = Array.from({ length: isFirm ? random.whole(2, 4) : 1 }, (): DeliveryAddress => {
      const district = random.pick(districts)
      const home = `${random.whole(1, 28)}栋${random.whole(1, 3)}单元${random.whole(1, 26)}0${random.whole(1, 4)}`
      // Taken ahead of the record because the birthday is worked out from it: id 100 gives 1955 +
      // 10 = 1965 and 3700 % 365 = 50 days after the first of January.
      const addressId = newId()
      return {
        ...newAddress(), addressId, lxr, lxdh: phoneNumber(random), ssxq: district.xqmc, ssxqId: district.archiveId,
        shdz: `${district.xqdz}${district.xqmc}${home}`, khsr: isFirm || isDistributor ? '' : birthday(addressId),
      }
    })
    // Customers were entered four days apart, the first one today and the last 716 days ago. Every
    // sixtieth has qy false.
    return {
      customerId: newId(), khbm: `KH${String(index + 1).padStart(5, '0')}`, khmc, addresses, cjrq: dayAfter(getNowDay(), -4 * index), qy: index % 60 !== 59,
      xsqd: isDistributor ? '分销' : isFirm ? random.pick(['工程', '家装公司']) : random.pick(['零售', '零售', '设计师', '老客户介绍']),
      khdj: isDistributor ? '分销商' : random.pick(['普通', '普通', '会员', 'VIP']),
      xsbm: seller.rzbm, xsbmId: seller.rzbmId, ywy: seller.xm, ywyId: seller.employId, ywygh: seller.gh,
      dgy: guide.xm, dgyId: guide.employId, dgygh: guide.gh,
    }
  })
}

/**
 * The names carry meaning: 物流 or 专线 makes a supplier 运输, 装卸 and 加工 stand for themselves, and any
 * other name becomes 供货.
 */
const makers = ['东麓陶瓷股份', '远山砖业集团', '青禾陶艺', '林语木业', '木栖地板', '木门世家', '泉居卫浴', '固美新材', '恒通物流', '鑫达装卸',
  '精工石材加工', '诚信水刀加工', '捷运专线', '南山瓷砖批发', '佳美五金']

export function sampleSuppliers(newId: () => number, random: Random): Supplier[] {
  // Opening amounts go by position: qcyfk is 18000 for index 0 and 31000 for index 5, and qcyf is
  // 5000 for 3 and 10. Elsewhere they are empty text, not 0.
  return makers.map((gysmc, index) => ({
    providerId: newId(), gysbm: `GYS${String(index + 1).padStart(3, '0')}`, gysmc, lxr: personName(random), lxdh: phoneNumber(random),
    wlxz: gysmc.includes('物流') || gysmc.includes('专线') ? '运输' : gysmc.includes('装卸') ? '装卸' : gysmc.includes('加工') ? '加工' : '供货',
    lxdz: `${random.pick(roads)}${random.whole(1, 399)}号`, qy: true,
    khyh: '', yhhm: '', yhzh: '', bz: '',
    yerq: `${new Date().getFullYear()}-01-01`, qcyfk: index % 5 ? '' : 18_000 + index * 2600, qcyf: index % 7 === 3 ? 5000 : '',
  }))
}
