import { everyone } from '../calls/access'
import type { Module } from '../calls/call'
import { valuesOf } from '../company/parameters'

export default {
  /** Option lists by name, joined by ";", in the order asked for. */
  select_list: everyone(({ body, company }) => {
    const names = String(body.typeNames ?? '').split(';').filter(Boolean)
    return names.map((name) => ({ list: valuesOf(company, name).map((mc, id) => ({ id, mc })) }))
  }),
} satisfies Module
