import type { RecordEndpoint } from '../record-kinds'
import type { SheetEndpoint } from '../sheet-kinds'

declare module './index' {
  /** The operations that every kind of master record has, or of records in a sheet. */
  interface Endpoints extends Record<RecordEndpoint | SheetEndpoint, unknown> {}
}
