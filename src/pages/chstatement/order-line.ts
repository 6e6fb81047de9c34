import type { Card } from '@/components/list/card'

/** A line of an order or a delivery behind a figure of the stock */
export interface OrderLine {
  kdrq: string | number
  khmc: string
  lxr: string
  lxdh: string
  shdz: string
  xtdh: string
  xsbm: string
  ywy: string
  dgy: string
}

/** For whom the goods are meant; `figure` and `subtitle` say how much and for when. */
export const orderCard = ({ khmc, lxr, lxdh, shdz, xtdh, xsbm, ywy, dgy }: OrderLine, figure: string, subtitle: string): Card => ({
  title: khmc, figure, subtitle, contact: [lxr], phone: lxdh, address: shdz,
  details: [['系统单号', xtdh], ['销售部门', xsbm], ['业务员', ywy], ['导购员', dgy]],
})
