/*
 * Lays suppliers and other firms out as cards.
 */
import type { Card } from '@/components/list/card'
import type { OtherTrader, Supplier } from '@/shared/endpoints/suppliers'

/**
 * A missing `qy` counts as disabled here and is tagged 停用 as well.
 */
export const supplierCard = ({ gysbm, gysmc, wlxz, qy }: Supplier): Card => ({ title: gysmc, subtitle: gysbm, tags: [wlxz, qy ? '' : '停用'] })

export const traderCard = ({ wlbm, wldw, lxr, lxdh, lxdz }: OtherTrader): Card =>
  ({ title: wldw, figure: wlbm, contact: [lxr, lxdh], address: lxdz })
