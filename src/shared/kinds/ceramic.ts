/*
 * Sets up the measurement bill for tiles, built from the parts that it shares with doorindustry:
 * the names of line fields, the required fields and the base of the header. Its header setting is
 * 'doorindustry' as well, so that value can't be used to tell the two kinds apart.
 */
import type { Id } from '../id'
import { type AreaLine, measuredNames, type MeasurementHeader } from '../measurements'
import { measured, type BillKind } from './kind'

/** 瓷砖测量单 */
const ceramic = {
  name: '瓷砖测量单', prefix: 'CZ', editor: '/pages/ceramic/add_ceramic', header: 'doorindustry', id: 'ceramictileId',
  record: 'upmsCeramicTileMeasurement', askedBy: 'id',
  blocks: { ceramicTileDets: { id: 'detailId', reply: 'upmsCeramicTileDetail', names: measuredNames } },
  endpoint: 'ceramic', rights: 'ceramic', billType: 320, required: measured,
  lines: { type: 25, price: 'ybzdj', amount: true, stock: 'none' },
} as const satisfies BillKind

export default ceramic

/**
 * Adds nothing but the id, whose name has to match the id setting above.
 */
export interface Ceramic extends MeasurementHeader {
  ceramictileId: Id
}

declare module './index' {
  interface BillKinds { ceramic: typeof ceramic }
  interface Headers { ceramic: Ceramic }
  interface Rows { ceramic: { ceramicTileDets: AreaLine } }
}
