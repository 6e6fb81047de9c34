import { DrillDown } from '@/families/report/drill-down'

interface ReservedRow {
  kdrq: string | number
  khmc: string
  /** 送货日期 */
  shrq: string
  /** 待送数量 */
  dhsl: number
  lxr: string
  lxdh: string
  shdz: string
  xtdh: string
  xsbm: string
  ywy: string
  dgy: string
}

/** 预留明细 */
export default class InventoryReserve extends DrillDown<ReservedRow> {
  endpoint = 'inventory_reserve' as const
  name = '预留明细'

  /** What is delivered already reserves nothing. */
  isShown({ dhsl }: ReservedRow) { return dhsl > 0 }

  card({ khmc, shrq, dhsl, lxr, lxdh, shdz, xtdh, xsbm, ywy, dgy }: ReservedRow) {
    return {
      title: khmc, figure: String(dhsl), subtitle: shrq ? `送货日期：${shrq}` : '', contact: [lxr, lxdh], address: shdz,
      details: [['系统单号', xtdh], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]] as [string, unknown][],
    }
  }
}
