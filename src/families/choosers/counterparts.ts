import type { AllianceMemberRow } from '@/shared/endpoints/customer-balances'
import type { OtherTrader, Supplier } from '@/shared/endpoints/suppliers'
import { open } from '@/shell/stack'
import { chooserFor, type Role } from '../chooser/roles'

/** 选择供应商: the supplier of a bill, or one among whom who is paid for 运输, 搬运 and 其他 */
export const chooseSupplier = chooserFor<Role<keyof Supplier>>()('/pages/screen/supplier', {
  供应商: { type: 1, fills: { client: { gysbm: 'gysbm', gysmc: 'gysmc' } } },
  运输: { type: 2, fills: { client: { ysbm: 'gysbm', ysgs: 'gysmc' } } },
  搬运: { type: 3, fills: { client: { bybm: 'gysbm', bygs: 'gysmc' } } },
  其他: { type: 4, fills: { client: { qtbm: 'gysbm', qtdw: 'gysmc' } } },
})

type PartyRole = Role<'code' | 'name' | 'phone'>

/** A supplier, another firm, an employee or a customer: 选择往来单位 */
export const chooseCounterpart = chooserFor<PartyRole>()('/pages/expend/choose_wldw', {
  往来单位: { fills: { share: { wlbm: 'code', wlmc: 'name' } } },
  运输: { type: 2, fills: { client: { ysbm: 'code', ysgs: 'name' } } },
  搬运: { type: 3, fills: { client: { bybm: 'code', bygs: 'name' } } },
  其他: { type: 4, fills: { client: { qtbm: 'code', qtdw: 'name' } } },
  加工单位: { type: 5, fills: { order: { dwbm: 'code', jgdw: 'name' } } },
})

/** The same for a delivery trip */
export const chooseTripParty = chooserFor<PartyRole>()('/pages/dispatch/choose_wldw', {
  司机: { type: 1, fills: { order: { sjbm: 'code', sjxm: 'name', sjdh: 'phone' } } },
  运输: { type: 2, fills: { order: { ysbm: 'code', ysgs: 'name' } } },
  搬运: { type: 3, fills: { order: { bybm: 'code', bygs: 'name' } } },
  其他: { type: 4, fills: { order: { qtbm: 'code', qtgs: 'name' } } },
})

/** 选择其他往来单位 */
export const chooseOtherTrader = chooserFor<Role<keyof OtherTrader>>()('/pages/othertraderrecord/choose_othertrader', {
  介绍人: { type: 1, fills: { address: { jsrbm: 'wlbm', jsr: 'wldw' } } },
  设计师: { type: 2, fills: { address: { sjsbm: 'wlbm', sjs: 'wldw' } } },
  合作伙伴: { type: 3, fills: { order: { hbbm: 'wlbm', hbmc: 'wldw' } } },
})

/** The parties to a service: the field of their name, to which `bm` adds that of their code, and the tab in which most of them are found */
export const parties = [['介绍人', 'jsr', '往来单位'], ['设计师', 'sjs', '往来单位'], ['项目经理', 'xmjl', '员工'], ['安装师傅', 'azsf', '员工']] as const

/** One of them: into the `client` of a bill, or into the `page` of a list that goes by them. The address counts them from 1. */
export const chooseParty = (party: typeof parties[number][0], into: 'client' | 'page') => open('/pages/aftersaleservice/aftersaleservice_choice', {
  datatype: parties.findIndex(([name]) => name === party) + 1, type: into === 'client' ? 2 : undefined,
})

/** Members of the company's alliance: 选择成员 */
export const chooseAlly = chooserFor<Role<keyof AllianceMemberRow> & { several?: true }>()('/pages/union/choose_union', {
  授权成员: { type: 1, several: true },
  共享成员: { type: 2, fills: { page: { gxcy: 'cymc' } } },
})

// Who does a job: the filter of a list keeps names alone.
export const chooseFitters = chooserFor<PartyRole>()('/pages/installation/azsf_choice', {
  筛选安装师傅: { type: 1, fills: { client: { azsf: 'name' } } },
  安装师傅: { type: 2, fills: { installation: { azsf: 'name', azsfdh: 'phone', azsfgh: 'code' } } },
})
export const chooseRepairers = chooserFor<PartyRole>()('/pages/maintenance/wxsf_choice', {
  筛选维修师傅: { type: 1, fills: { client: { wxsf: 'name' } } },
  维修师傅: { type: 2, fills: { maintenance: { wxsf: 'name', sfdh: 'phone', sfgh: 'code' } } },
})
export const chooseBuilders = chooserFor<PartyRole>()('/pages/construction/sf_choice', {
  筛选施工师傅: { type: 1, fills: { client: { sgsf: 'name' } } },
  施工师傅: { type: 2, fills: { order: { sgsf: 'name', sfbm: 'code' } } },
})
