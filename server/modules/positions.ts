/*
 * Offers the tree of use places in two ways: through the sheet operations, whose list also answers
 * to the name `position_tree`, and as plain names for everyone, cut off below the second level.
 */
import type { UsePlace } from '../../src/shared/endpoints/catalogue'
import { sheetKinds } from '../../src/shared/sheet-kinds'
import { everyone } from '../calls/access'
import type { Module } from '../calls/call'
import { treeModule } from '../kinds/sheet-module'
import { treeOf } from '../kinds/trees'

const operations = treeModule(sheetKinds.position, { rows: ({ usePlaces }) => usePlaces })

export default {
  ...operations,
  position_tree: operations.position_list,
  /** Lines of bills name a room, or a part of one. */
  place_list: everyone(({ company }): UsePlace[] =>
    treeOf(company.usePlaces).map(({ name, children }) => ({ name, children: children.map((part) => ({ name: part.name })) }))),
} satisfies Module
