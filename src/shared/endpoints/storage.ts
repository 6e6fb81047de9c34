import type { Purchase } from '../kinds/purchase'
import type { SourceLines } from './source-lines'

/** 入库单: what it can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** Purchases of which goods can come in, and their lines */
    entrepot_choosepurchase: Purchase[]
    entrepot_choosepurchasemx: SourceLines
    entrepot_generatePayment: { paymentId: number }
    entrepot_generateScrap: { scrapId: number }
  }
}
