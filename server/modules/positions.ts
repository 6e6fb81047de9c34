import type { UsePlace } from '../../src/core/endpoints/catalogue'
import { sheetKinds } from '../../src/core/sheet-kinds'
import { everyone } from '../core/access'
import type { Module } from '../core/backend'
import { treeModule } from '../core/sheet-module'
import { treeOf } from '../core/trees'

const operations = treeModule(sheetKinds.position, { rows: ({ usePlaces }) => usePlaces })

export default {
  ...operations,
  position_tree: operations.position_list!,
  /** Lines of bills name a room, or a part of one. */
  place_list: everyone(({ company }): UsePlace[] =>
    treeOf(company.usePlaces).map(({ name, children }) => ({ name, children: children.map((part) => ({ name: part.name })) }))),
} satisfies Module
