import { sellersOf, type Card } from '@/components/list/card'
import type { StockDocument } from '@/shared/endpoints/stock'

/** For whom the goods are meant; `figure` and `subtitle` say how much and for when. */
export const orderCard = (line: StockDocument, figure: string, subtitle: string): Card => ({
  title: line.khmc, figure, subtitle, contact: [line.lxr], phone: line.lxdh, address: line.shdz,
  facts: [line.xtdh, ...sellersOf(line)],
})
