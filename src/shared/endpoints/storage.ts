import type { SourceLines } from './source-lines'

/** 入库单、加工结算单: what they can do beside the operations of every bill */
declare module './index' {
  interface Endpoints {
    /** Purchases of which goods can come in, and their lines */
    entrepot_choosepurchase: unknown[]
    entrepot_choosepurchasemx: SourceLines
    entrepot_generatePayment: { paymentId: number }
    entrepot_generateScrap: { scrapId: number }
    /** The processing of transferred goods that isn't settled yet */
    process_allot_list: unknown[]
  }
}
