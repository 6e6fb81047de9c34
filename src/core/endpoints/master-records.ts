import type { RecordEndpoint } from '../record-kinds'

declare module './index' {
  /** The operations that every kind of master record has. */
  interface Endpoints extends Record<RecordEndpoint, unknown> {}
}
