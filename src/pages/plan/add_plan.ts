import { getNowDay } from '@/shared/dates'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import { officeKinds } from '@/shared/office-kinds'
import { session } from '@/core/session'
import { newAudience, OfficeEditor } from '@/families/office/office-editor'

/** 新增、编辑工作计划 */
export default class AddPlan extends OfficeEditor {
  kind = officeKinds.plan
  teaminfo = {
    planId: '' as Id,
    /** 填报日期 */
    tbrq: getNowDay(),
    /** 姓名 */
    cjr: session()?.userinfo.realname ?? '',
    /** 工作计划 */
    gzjh: '',
    /** 开始日期 and 结束日期 */
    ksrq: unchosen, jzrq: unchosen,
    /** 需协调工作 */
    xxtgz: '',
    bz: '', xtdh: '', ...newAudience(),
  }
}
