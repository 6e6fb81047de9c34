/*
 * Declares what can be chosen around goods: brands, warehouses, locations, categories, processing
 * and service work. Each function opens its page with the number of the role in the address, and
 * roleOf finds the role again by that number, so a number must be unique within its table. In
 * fills the key is the opener's field and the value the field of the chosen row. Roles without a
 * number, 仓库 and 仓位, are found because they stand first, and must stay there.
 */
import type { Brand, BrandRecord } from '@/shared/endpoints/brands'
import type { ProcessingCategory } from '@/shared/endpoints/processing'
import { chooserFor, same, type Role } from '../chooser/roles'

/** 选择品牌 */
export const chooseBrand = chooserFor<Role<keyof Brand>>()('/pages/brandrecord/choose_brand', {
  商品品牌: { type: 1, fills: { goodsrecord: same('ppmc') } },
  分摊品牌: { type: 2, fills: { share: { ftpp: 'ppmc' } } },
  提成品牌: { type: 4, fills: { share: same('ppmc') } },
  费用品牌: { type: 5, fills: { order: same('ppmc') } },
})

/** Several brands */
export const chooseBrands = chooserFor<Role<keyof BrandRecord>>()('/pages/brandrecord/choose_multiple_brand', {
  待摊品牌: { type: 1, fills: { order: { dtppId: 'brandId', dtpp: 'ppmc' } } },
})

/** 选择仓库 */
export const chooseWarehouse = chooserFor<Role<'warehouseId' | 'ckbm' | 'ckmc'>>()('/pages/entrepot/add_cangku', {
  仓库: { fills: { shopinfo: { ckid: 'warehouseId', ckbm: 'ckbm', ckmc: 'ckmc' } } },
  调出仓库: { type: 2, fills: { order: { dcbmId: 'warehouseId', dcbm: 'ckbm', dcck: 'ckmc' } } },
  调入仓库: { type: 3, fills: { order: { drbmId: 'warehouseId', drbm: 'ckbm', drck: 'ckmc' } } },
})

/** 选择仓位, in the warehouse `ckbm` */
export const chooseLocation = chooserFor<Role<'detailsId' | 'cwmc'>>()('/pages/entrepot/add_cangwei', {
  仓位: { fills: { shopinfo: { cwid: 'detailsId', cwmc: 'cwmc' } } },
  调出仓位: { type: 2, fills: { client: { dccwId: 'detailsId', dccw: 'cwmc' } } },
  调入仓位: { type: 3, fills: { client: { drcwId: 'detailsId', drcw: 'cwmc' } } },
})

/** 选择商品类别 */
export const chooseGoodsCategory = chooserFor<Role<'id' | 'bh' | 'name'>>()('/pages/goodstype/choose_goodstype', {
  商品类别: { type: 1, fills: { goodsrecord: { splb: 'name' } } },
  上级类别: { type: 2, fills: { param: { sjbh: 'bh', pid: 'id' } } },
  筛选类别: { type: 3, fills: { page: { splb: 'name', splbId: 'id' } } },
})

/**
 * Shared by the three roles below, which differ only in the block they write to. The unit price
 * changes its name on the way: a row with skdj 12 leaves jgdj 12 in machining, info or share.
 */
const work = { jglb: 'jgmc', jglbId: 'typeId', jjdw: 'jjdw', jgdj: 'skdj' } as const

/** 选择加工类别: while goods are chosen for processing, later in their bill, and for work that is paid for */
export const chooseProcessing = chooserFor<Role<keyof ProcessingCategory>>()('/pages/process/choose_jiagong_type', {
  加工商品: { type: 1, fills: { machining: work } },
  加工明细: { type: 2, fills: { info: work } },
  结算明细: { type: 3, fills: { share: work } },
})

/** 选择售后类别: what it costs to install or to repair goods */
export const chooseServiceCategory = chooserFor<Role & { lx: string }>()('/pages/aftersaleType/aftersaleType_list', {
  安装类别: { type: 2, lx: '安装类别' },
  维修类别: { type: 3, lx: '维修类别' },
})
