import { servedBy, type Card } from '@/components/list/card'
import type { CustomerFacts } from '@/shared/parties'

/** A line of an order or a delivery behind a figure of the stock */
export interface OrderLine extends Omit<CustomerFacts, 'khbm' | 'ssxq' | 'xsqd' | 'khdj'> {
  kdrq: string | number
  xtdh: string
}

/** For whom the goods are meant; `figure` and `subtitle` say how much and for when. */
export const orderCard = (line: OrderLine, figure: string, subtitle: string): Card => ({
  title: line.khmc, figure, subtitle, contact: [line.lxr], phone: line.lxdh, address: line.shdz,
  details: [['系统单号', line.xtdh], ...servedBy(line)],
})
