/*
 * Lists how often customers were shared, one card for each row of `union_analysis`, with filters
 * to narrow it. The member filter can be typed or filled by the chooser, which writes `gxcy` on
 * this page. Tapping a row leads to the shared customer through `openShared`, which also checks
 * the right.
 */
import { dates, phone, text, typedChooser } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { formatDate } from '@/shared/dates'
import type { Endpoints } from '@/shared/endpoints'
import { unchosen } from '@/shared/input'
import { chooseAlly } from '@/families/choosers/counterparts'
import { TickList } from '@/families/list/tick-list'
import { openShared } from './passing-on'

type SharingRow = Endpoints['union_analysis'][number]

/** 联盟客户共享分析 */
export default class SharingAnalysis extends TickList<SharingRow> {
  endpoint = 'union_analysis' as const
  name = '联盟客户共享分析'
  hint = '搜索共享人、客户信息'
  /** 共享成员: typed, or written here by a chooser */
  gxcy = unchosen
  filters = [
    dates('gxrqc', 'gxrqd', { label: '共享日期', preset: 1 }),
    typedChooser('共享成员', 'gxcy', () => chooseAlly('共享成员'), this),
    text('共享人', 'gxr'), text('客户名称', 'khmc'), text('联系人', 'lxr'), phone('联系电话', 'lxdh'), text('送货地址', 'shdz'),
  ]

  idOf({ union_id }: SharingRow) { return union_id }
  day({ gxsj }: SharingRow) { return formatDate(gxsj, 3) }
  /**
   * `gxcs` is a count: 3 is shown as `3次`.
   */
  card({ gxcy, gxr, gxcs, gxzt, lxr, lxdh, shdz }: SharingRow): Card {
    return { title: gxcy, figure: `${gxcs}次`, subtitle: gxr, tags: [gxzt], contact: [lxr], phone: lxdh, address: shdz }
  }

  /**
   * Opens nothing for a user without the right to edit shared customers.
   */
  edit({ union_id }: SharingRow) { return openShared(union_id) }
}
