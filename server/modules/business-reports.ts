/*
 * Builds the report endpoints from billModule, pairing bbr with jsr.
 */
import { billModule } from '../kinds/bill-module'

export default billModule('report', { asked: { bbr: 'jsr' } })
