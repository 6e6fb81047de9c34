import { everyone } from '../core/access'
import type { Module } from '../core/backend'

export default {
  /** Option lists by name, joined by ";", in the order asked for. */
  select_list: everyone(({ body, company }) => {
    const names = String(body.typeNames ?? '').split(';').filter(Boolean)
    return names.map((name) => ({ list: (company.parameters[name] ?? []).map((mc, id) => ({ id, mc })) }))
  }),
  newsall: everyone(() => ({ pushNumer: 0 })),
} satisfies Module
