/*
 * Lists the sources that requisition lines can have and lays a requisition out as a card.
 */
import type { Card } from '@/components/list/card'
import type { Requisition } from '@/shared/kinds/requisition'
import { formatQuantity } from '@/shared/numbers'

/** 请购依据: where the lines of a requisition come from */
export const qgyjinfo = ['手工录入', '订货单号']

/**
 * A `qxsl` of 0 or nothing is passed on unformatted; only a truthy one becomes text.
 */
export const requisitionCard = ({ qgbm, zsl, qgyj, cgzt, lczt, xtdh, zbdh, gldh, qgr, bz, qxsl }: Requisition): Card => ({
  title: qgbm, figure: formatQuantity(zsl), tags: [qgyj, cgzt], state: lczt, note: bz,
  facts: [xtdh, qgr], details: [['自编单号', zbdh], ['关联单号', gldh], ['取消数量', qxsl && formatQuantity(qxsl)]],
})
