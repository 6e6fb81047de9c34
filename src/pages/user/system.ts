import { session } from '@/core/session'
import { Page } from '@/shell/page'

export default class SystemSettings extends Page {
  title = '系统设置'
  /** Who is at work, and what everybody does, is for the company's own people. */
  isStaff = !session()?.distributor && !session()?.kq
}
