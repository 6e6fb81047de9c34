/*
 * Gives the office editor a blank plan to fill in, dated today, with its start and end still
 * unchosen.
 */
import { getNowDay } from '@/shared/dates'
import type { Plan } from '@/shared/endpoints/office'
import { blockOf } from '@/shared/header'
import { unchosen } from '@/shared/input'
import { officeKinds } from '@/shared/office-kinds'
import { session } from '@/core/session'
import { newAudience, OfficeEditor } from '@/families/office/office-editor'

/** 新增、编辑工作计划 */
export default class AddPlan extends OfficeEditor {
  kind = officeKinds.plan
  /**
   * Without a session or a `realname` in it, `cjr` falls back to an empty string.
   */
  teaminfo = blockOf<Plan>()({
    planId: '', tbrq: getNowDay(), cjr: session()?.userinfo.realname ?? '', gzjh: '', ksrq: unchosen, jzrq: unchosen, xxtgz: '', bz: '', xtdh: '', ...newAudience(),
  })
}
