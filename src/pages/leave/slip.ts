import { getNowDay } from '@/shared/dates'
import { unchosen } from '@/shared/input'

/** 请假条 */
export const newSlip = () => ({
  leaveId: '' as string | number,
  lczt: '制订',
  /** 系统单号 */
  xtdh: '',
  /** 自编单号 */
  zbdh: '',
  /** 请假日期 */
  qjrq: getNowDay(),
  /** 工号 */
  gh: '',
  /** 姓名 */
  xm: '',
  /** 任职机构 */
  rzjg: '',
  /** 任职部门 */
  rzbm: '',
  /** 担任职务 */
  drzw: '',
  /** 请假类型 */
  qjlx: unchosen,
  /** 开始时间: a whole day */
  kssj: unchosen,
  /** 结束时间 */
  jssj: unchosen,
  /** 请假天数, as the user counts them */
  qjts: '',
  /** 请假事由 */
  qjsy: '',
})

export type LeaveSlip = ReturnType<typeof newSlip>

/** 任职机构, 任职部门 and 担任职务 in one line */
export const positionOf = ({ rzjg, rzbm, drzw }: LeaveSlip) => [rzjg, rzbm, drzw].filter(Boolean).join('/')
