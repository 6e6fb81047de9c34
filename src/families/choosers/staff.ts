/*
 * Builds three choosers from tables of roles, for employees, login users and the people concerned
 * with a bill. Each table goes with one page address, and a role's `type` is unique within its
 * table. Where a role has `fills`, its outer key names the object that is written to, and the
 * inner pairs read target field first, then column of the chosen row: 接手业务员 puts `employId` into
 * `shiftinfo.bbywyId` and `xm` into `shiftinfo.bbywy`. So renaming a field on such an object means
 * changing it here too. The empty first call fixes the row type, while the second still infers the
 * role names that callers may pass.
 */
import type { Account } from '@/shared/endpoints/people'
import type { StaffRow } from '@/shared/endpoints/staff'
import { chooserFor, type Role } from '../chooser/roles'

/**
 * The key type ties the roles to columns of `StaffRow`, the right-hand side of `fills`. Note that
 * 0 is a real `kind`: a role without one has `undefined`, so the two must not be told apart by
 * truthiness.
 */
interface StaffRole extends Role<keyof StaffRow> {
  /** As what they are listed, where not as who they are */
  as?: string
  /** Who sells (0) or designs (1) may share a bill: they are listed alone, and several are taken. */
  kind?: 0 | 1
}

/** Employees: 选择员工 */
export const chooseStaff = chooserFor<StaffRole>()('/pages/staffrecord/choose_staff', {
  经手人: { type: 12, fills: { client: { jsrId: 'employId', jsr: 'xm' } } },
  业务员: { type: 2, as: '业务员', kind: 0, fills: { client: { ywyId: 'employId', bbywyId: 'employId', ywygh: 'gh', ywy: 'xm', bbywy: 'xm' } } },
  导购员: { type: 3, as: '导购员', kind: 0, fills: { client: { dgyId: 'employId', bbdgyId: 'employId', dgygh: 'gh', dgy: 'xm', bbdgy: 'xm' } } },
  驻店设计师: { type: 4, as: '设计师', kind: 1, fills: { client: { zdsjs_id: 'employId', zdsjsId: 'employId', sjsgh: 'gh', zdsjs: 'xm' } } },
  接手业务员: { type: 6, as: '业务员', kind: 0, fills: { shiftinfo: { bbywyId: 'employId', ywygh: 'gh', bbywy: 'xm' } } },
  接手导购员: { type: 7, as: '导购员', kind: 0, fills: { shiftinfo: { bbdgyId: 'employId', dgygh: 'gh', bbdgy: 'xm' } } },
  分摊业务员: { type: 13, as: '业务员', kind: 0, fills: { share: { ftywyId: 'employId', ywygh: 'gh', ftywy: 'xm' } } },
  分摊导购员: { type: 14, as: '导购员', kind: 0, fills: { share: { ftdgyId: 'employId', dgygh: 'gh', ftdgy: 'xm' } } },
  安装回访专员: { type: 8, fills: { installation: { hfzygh: 'gh', hfzy: 'xm' } } },
  维修回访专员: { type: 9, fills: { maintenance: { hfzygh: 'gh', hfzy: 'xm' } } },
  测量员: { type: 10, fills: { doorindustry: { clygh: 'gh', cly: 'xm' } } },
  地板测量员: { type: 21, fills: { order: { clygh: 'gh', cly: 'xm' } } },
  服务专员: { type: 15, as: '服务专员', fills: { aftersaleservice: { fwzyId: 'employId', fwzy: 'xm' } } },
  采购员: { type: 11, fills: { client: { cgy: 'xm' } } },
  请购人: { type: 17, fills: { order: { qgr: 'xm' } } },
  责任人: { type: 16, as: '责任人', fills: { order: { zrr: 'xm' } } },
  目标成员: { type: 18, fills: { saleDetail: { rwcyId: 'employId', gh: 'gh', rwcy: 'xm' } } },
  // These bills have nobody they are with: who handles them stands in the header.
  单内经手人: { type: 19, fills: { order: { jsrId: 'employId', jsr: 'xm' } } },
  申请人: { type: 20, fills: { order: { sqrId: 'employId', sqr: 'xm' } } },
  报销人: { type: 22, fills: { order: { gh: 'gh', xm: 'xm', rzjg: 'rzjg', rzbm: 'rzbm', drzw: 'drzw' } } },
  报备人: { type: 23, fills: { order: { bbr: 'xm' } } },
  项目经理: { type: -1, as: '项目经理', fills: { address: { xmjlbm: 'gh', xmjl: 'xm' } } },
})

/** Whoever can log in: 选择用户 */
export const chooseUser = chooserFor<Role<keyof Account>>()('/pages/user/choose_user', {
  创建人: { type: 1, fills: { shiftinfo: { cjrId: 'userId', cjrname: 'realname', cjr: 'username' } } },
})

/**
 * Only these two columns of a login can be taken over. Roles without `fills`, such as 审批人, name no
 * target here, so their choice has to reach the page in another way.
 */
interface PersonRole extends Role<'realname' | 'userId'> {
  /**
   * Optional, as is the hint: 审批人 and 加签 give neither, and 抄送 gives a title alone.
   */
  title?: string
  hint?: string
}

/** The people who have to do with a bill or an office record, by their logins */
export const choosePeople = chooserFor<PersonRole>()('/pages/approver/add_shenpi', {
  审批人: { type: 1 },
  加签: { type: 8 },
  抄送: { type: 2, title: '选择抄送' },
  收件人: { type: 3, title: '选择收件人', hint: '请输入收件人姓名', fills: { teaminfo: { sjr: 'realname', sjrId: 'userId' } } },
  公文抄送: { type: 4, title: '选择抄送', hint: '请输入抄送人姓名', fills: { teaminfo: { cs: 'realname', csId: 'userId' } } },
  任务成员: { type: 5, title: '选择任务成员', hint: '请输入任务成员姓名', fills: { task: { rwcy: 'realname', rwcyId: 'userId' } } },
  任务抄送: { type: 6, title: '选择抄送', hint: '请输入抄送姓名', fills: { task: { cs: 'realname', csId: 'userId' } } },
  负责人: { type: 7, title: '选择负责人', hint: '请输入负责人', fills: { sub: { fzr: 'realname' } } },
})
