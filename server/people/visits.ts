import type { Bill } from '../company/bill-store'

/** What a visit says by its latest record: how far things are, when somebody has asked, and when to ask again */
export function takeLatestVisit({ header, blocks }: Bill) {
  const { hfjd = '', hfrq: hfsj = '', cxhfrq = '', gxrq: jdgx = hfsj } = blocks.upmsInterviewDetail?.[0] ?? {}
  Object.assign(header, { hfjd, hfsj, cxhfrq, jdgx })
}
