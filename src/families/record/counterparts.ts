import type { Card } from '@/components/list/card'
import type { OtherTrader, Supplier } from '@/shared/endpoints/suppliers'
import type { Written } from '@/core/write-back'

/** Where a bill keeps the code and the name of its 供应商 (1), 运输 (2), 搬运 (3) and 其他 (4) */
const fields: Record<string, [code: string, name: string]> = {
  1: ['gysbm', 'gysmc'], 2: ['ysbm', 'ysgs'], 3: ['bybm', 'bygs'], 4: ['qtbm', 'qtdw'],
}

/** What makes someone the counterpart of a bill that `type` names. The mark tells a filter that it holds a choice. */
export function asCounterpart(type: string, code: string, name: string): Written {
  if (!fields[type]) return {}
  const [codeField, nameField] = fields[type]
  return { client: { [codeField]: code, [nameField]: name }, [`${codeField}_idx`]: true }
}

export const supplierCard = ({ gysbm, gysmc, wlxz, qy }: Supplier): Card => ({ title: gysmc, subtitle: gysbm, tags: [wlxz, qy ? '' : '停用'] })

export const traderCard = ({ wlbm, wldw, lxr, lxdh, lxdz }: OtherTrader): Card =>
  ({ title: wldw, figure: wlbm, contact: [lxr, lxdh], address: lxdz })
