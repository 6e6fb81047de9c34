import { Page } from '@/shell/page'

export default class SystemSettings extends Page {
  title = '系统设置'
}
