import type { BillEndpoint } from '../bill-kinds'

declare module './index' {
  /** The operations that every kind of bill has. */
  interface Endpoints extends Record<BillEndpoint, unknown> {}
}
