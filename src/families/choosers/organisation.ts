/*
 * Declares the choice of departments, branches, posts and the values of company lists. Every table
 * numbers its roles for itself, so type 1 here and type 1 there have nothing in common, and a
 * number only has meaning together with the page it is sent to. A single department is taken by
 * its id, while several are taken by organizationId; the two sources are not interchangeable,
 * although both end in an Id field of the opener. Roles of the same table mostly differ in the
 * block and fields they fill.
 */
import type { DepartmentRow } from '@/shared/endpoints/organisation'
import { chooserFor, type Role } from '../chooser/roles'

/** One department of the tree: 选择部门 */
export const chooseDepartment = chooserFor<Role<'id' | 'name'>>()('/pages/department/choose_department', {
  销售部门: { type: 1, fills: { client: { xsbmId: 'id', xsbm: 'name', bbbmId: 'id', bbbm: 'name' } } },
  接手部门: { type: 2, fills: { shiftinfo: { bbbmId: 'id', bbbm: 'name' } } },
  需求部门: { type: 3, fills: { client: { xqbm: 'name' } } },
  盘点部门: { type: 4, fills: { client: { zrbmId: 'id', zrbm: 'name' } } },
  分摊部门: { type: 5, fills: { share: { ftbmId: 'id', ftbm: 'name' } } },
  责任部门: { type: 6, fills: { order: { zrbmId: 'id', zrbm: 'name' } } },
  任职部门: { type: 7, fills: { order: { rzbmId: 'id', rzbm: 'name' } } },
  请购部门: { type: 8, fills: { order: { qgbmId: 'id', qgbm: 'name' } } },
  申请部门: { type: 9, fills: { order: { sqbmId: 'id', sqbm: 'name' } } },
  所属部门: { type: 10, fills: { order: { ssbmId: 'id', ssbm: 'name' } } },
  门店: { type: 11, fills: { verifyys: { bmId: 'id', bmmc: 'name' } } },
  报销部门: { type: 12, fills: { order: { bxbmId: 'id', bxbm: 'name' } } },
  送货部门: { type: 13, fills: { shopinfo: { xsbm: 'name' } } },
})

/** Several departments */
export const chooseDepartments = chooserFor<Role<keyof DepartmentRow>>()('/pages/department/choose_dept', {
  待摊部门: { type: 1, fills: { order: { dtbmId: 'organizationId', dtbm: 'name' } } },
  执行部门: { type: 2, fills: { order: { zxbmId: 'organizationId', zxbm: 'name' } } },
  促销部门: { type: 3, fills: { order: { cxbmId: 'organizationId', cxbm: 'name' } } },
})

/** The company or one of its branches: 选择机构 */
export const chooseBranch = chooserFor<Role<'id' | 'name'>>()('/pages/department/choose_actuator', {
  执行机构: { type: 1, fills: { standardprice: { zxjgId: 'id', zxjg: 'name' } } },
  责任机构: { type: 2, fills: { order: { zrjgId: 'id', zrjg: 'name' } } },
  任职机构: { type: 3, fills: { order: { rzjgId: 'id', rzjg: 'name' } } },
  结转机构: { type: 4, fills: { order: { jzjgId: 'id', jzjg: 'name' } } },
})

/** 选择岗位 */
export const choosePost = chooserFor<Role<'headshipName'>>()('/pages/screen/headship', {
  筛选职务: { type: 1, fills: { page: { zw_text: 'headshipName' } } },
  担任职务: { type: 2, fills: { order: { drzw: 'headshipName' } } },
})

/** Several posts */
export const choosePosts = chooserFor<Role<'headshipId' | 'headshipName'>>()('/pages/screen/choose_headship', {
  执行岗位: { type: 2, fills: { order: { zxgwId: 'headshipId', zxgw: 'headshipName' } } },
})

/**
 * A role that takes nothing but mc from the chosen row, so the opener gets the text of a value and
 * no id with it.
 */
interface ListRole extends Role<'mc'> {
  /**
   * Which list the values come from. It may repeat between roles: 促销渠道 and 套餐渠道 both use 销售渠道, but
   * one fills cxqd and the other xsqd.
   */
  list: string
  /**
   * Kept apart from the list, since the two can differ in wording: the list 门业格条 goes with the
   * title 选择格条.
   */
  title: string
}

/** Several values of one of the company's lists */
export const chooseParameters = chooserFor<ListRole>()('/pages/department/choose_param', {
  促销渠道: { type: 1, list: '销售渠道', title: '选择渠道', fills: { order: { cxqd: 'mc' } } },
  套餐渠道: { type: 2, list: '销售渠道', title: '选择渠道', fills: { order: { xsqd: 'mc' } } },
  客户等级: { type: 3, list: '客户等级', title: '选择等级', fills: { order: { khdj: 'mc' } } },
  已购品类: { type: 4, list: '已购品类', title: '选择已购品类', fills: { bills: { ygpl: 'mc' } } },
})

/** What a door is to have, from the lists that the company keeps for doors */
export const chooseDoorParameter = chooserFor<ListRole>()('/pages/doorindustry/add_params', {
  锁位: { type: 1, list: '锁位', title: '选择锁位', fills: { shopinfo: { sw: 'mc' } } },
  格条: { type: 2, list: '门业格条', title: '选择格条', fills: { shopinfo: { gtiao: 'mc' } } },
  吊脚: { type: 3, list: '门业吊脚', title: '选择吊脚', fills: { shopinfo: { dj: 'mc' } } },
  门业颜色: { type: 4, list: '门业颜色', title: '选择门业颜色', fills: { shopinfo: { ys: 'mc' } } },
})
