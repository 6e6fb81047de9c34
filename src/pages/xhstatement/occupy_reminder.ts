import { customerFilters, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { SalesLines, soldGoods, type SalesLine } from './sales-lines'

interface HeldLine extends SalesLine {
  djlx: string
  khmc: string
  khbm: string
  /** 超期天数 */
  cqts: number
}

const omitted = ['联系人', '商品规格']

/** 库存占货超期提醒: goods that have been set aside for too long */
export default class OccupyReminder extends SalesLines<HeldLine> {
  endpoint = 'occupy_reminder' as const
  name = '库存占货超期提醒'
  filters = [text('系统单号', 'xtdh'), ...customerFilters(this.client), ...soldGoods(this)].filter(({ label }) => !omitted.includes(label))

  body() { return { ...super.body(), ckzt: '', ddlx: '', lxr: '', spgg: '' } }

  card({ khmc, khbm, djlx, xtdh, cqts, lxr, lxdh, shdz }: HeldLine): Card {
    return {
      title: khmc, figure: `${cqts} 天`, subtitle: khbm, contact: [lxr === khmc ? '' : lxr], phone: lxdh, address: shdz, details: [[djlx, xtdh]],
    }
  }

  note({ sl, dw }: HeldLine) { return `${sl} ${dw}` }
}
