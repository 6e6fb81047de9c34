import type { SourceLines } from './source-lines'

declare module './index' {
  interface Endpoints {
    /** What a customer got and can still give back */
    returndetail_choosedeliverymx: SourceLines
    returndetail_generateReceivables: { receivablesId: number }
    returndetail_generateDispatch: { dispatchId: number }
  }
}
