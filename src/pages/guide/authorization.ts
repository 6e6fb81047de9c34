import { locate } from '@/phone/location'
import { FirstRun } from './first-run'

/** Explains what the app asks of the phone, before the phone itself asks. */
export default class Authorization extends FirstRun {
  sqlist = [
    { title: '定位', icon: 'location-o', text: '开启权限可基于当前位置为您提供打卡考勤服务。', select: true },
    { title: '存储', icon: 'photo-o', text: '开启权限便于表单加载展示，图片、文件等相关数据的读写。', select: true },
    { title: '电话', icon: 'phone-o', text: '开启权限便于快速拨打客户联系电话，无需手工拨号。', select: true },
    { title: '设备信息', icon: 'info-o', text: '开启权限便于进行问题诊断、使用过程中消息推送等功能。', select: true },
  ]

  pitch(entry: { select: boolean }) { entry.select = !entry.select }

  /** Only the position needs the phone's leave: files are picked in its own window, and it dials itself. */
  agree() {
    return this.act(async () => {
      if (this.sqlist[0].select) await locate()
      await this.login()
    })
  }
}
