/*
 * Declares the choice of accounts and of cost categories, as tables from a role to the opener's
 * fields. A category role also carries listed, the class it belongs to and its name, so roles that
 * fill different fields can share one class.
 */
import type { SettlementAccount } from '@/shared/endpoints/accounts'
import { chooserFor, type Role } from '../chooser/roles'

/** 选择账户 */
export const chooseAccount = chooserFor<Role<keyof SettlementAccount>>()('/pages/screen/account', {
  账户: { type: 1, fills: { page: { zhbm: 'zhbm', zhmc: 'zhmc' } } },
  结算账户: { type: 2, fills: { prepaid: { accountId: 'accountId', zhmc: 'zhmc' } } },
  调出账户: { type: 3, fills: { order: { dcbh: 'zhbm', dczh: 'zhmc' } } },
  调入账户: { type: 4, fills: { order: { drbh: 'zhbm', drzh: 'zhmc' } } },
})

/** The classes of categories, and what they are called where one is chosen */
const [expense, income, asset, debt] = [['支出类', '支出类别'], ['收入类', '收入类别'], ['资产类', '资产类'], ['负债类', '负债类']] as const
/**
 * For a category placed under another: choosing one with id 7 and bh 02 leaves sjId 7 and sjbh 02
 * in param. Types 3 to 6 share it and differ only in listed.
 */
const above = { param: { sjId: 'id', sjbh: 'bh', sjmc: 'name' } } as const

/** 选择费用类别: of a row, of a bill, or above another category */
export const chooseCategory = chooserFor<Role<'id' | 'bh' | 'name'> & { listed: readonly [szlb: string, name: string] }>()('/pages/costtype/choose_costtype', {
  支出类别: { type: 1, listed: expense, fills: { share: { zclb: 'name' } } },
  收入类别: { type: 2, listed: income, fills: { share: { srlb: 'name' } } },
  资产类: { type: 3, listed: asset, fills: above },
  负债类: { type: 4, listed: debt, fills: above },
  支出类: { type: 5, listed: expense, fills: above },
  收入类: { type: 6, listed: income, fills: above },
  费用名称: { type: 7, listed: expense, fills: { order: { fymc: 'name', fybh: 'bh' } } },
  报销类别: { type: 9, listed: expense, fills: { order: { fylb: 'name' } } },
  申请类别: { type: 10, listed: expense, fills: { order: { sqlb: 'name' } } },
})
