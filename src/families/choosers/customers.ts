import type { CustomerRow } from '@/shared/endpoints/partners'
import { chooserFor, same, type Role } from '../chooser/roles'

const served = same('khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'ssxqId', 'shdz', 'xsqd', 'khdj', 'xsbm', 'xsbmId', 'ywy', 'ywygh', 'ywyId', 'dgy', 'dgygh', 'dgyId')
const customer = { khId: 'customerId', ...served } as const

/** A customer at one of their addresses: 选择客户 */
export const chooseCustomer = chooserFor<Role<keyof CustomerRow>>()('/pages/screen/xuanze', {
  客户: { type: 1, fills: { client: customer } },
  执行客户: { type: 2, fills: { standardprice: same('khbm', 'khmc') } },
  筛选关联客户: { type: 4, fills: { page: { glkh: 'khbm', khmc: 'khmc' } } },
  关联客户: { type: 5, fills: { task: { glkh: 'khbm' }, client: same('khmc', 'lxr', 'lxdh', 'shdz') } },
  分摊客户: { type: 6, fills: {
    share: {
      ...same('khbm', 'khmc', 'shdz', 'ywygh', 'dgygh'), khmcId: 'customerId',
      ftbm: 'xsbm', ftbmId: 'xsbmId', ftywy: 'ywy', ftywyId: 'ywyId', ftdgy: 'dgy', ftdgyId: 'dgyId',
    },
  } },
  // These wait for a visit.
  回访客户: { type: 7, fills: { client: { ...customer, ...same('jsr', 'jsrbm', 'sjs', 'sjsbm', 'xmjl', 'xmjlbm') } } },
  费用客户: { type: 8, fills: { order: same('khbm', 'khmc', 'shdz') } },
})

/** Several customers, each of whom becomes a row */
export const chooseCustomers = chooserFor<Role<keyof CustomerRow>>()('/pages/screen/xuanzeMulti', {
  促销客户: { type: 1 },
})

/** One of the addresses of the customer `khbm`: 选择送货地址 */
export const chooseAddress = chooserFor<Role>()('/pages/screen/addr', {
  // Distribution orders have a name of their own for the id of the district.
  送货地址: { type: 1, fills: { client: { ...same('lxr', 'lxdh', 'ssxq', 'ssxqId', 'shdz'), sxxqId: 'ssxqId' } } },
  分摊地址: { type: 2, fills: { share: same('shdz') } },
  共享地址: { type: 4, fills: { share: same('addressId') } },
  费用地址: { type: 5, fills: { order: same('shdz') } },
})
