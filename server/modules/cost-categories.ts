/*
 * Keeps the tree of cost categories, which bills refer to by name and not by id. That is why
 * renaming has to rewrite the bills, and why categories that are in use, or that linked bills rely
 * on, are guarded. The tree module supplies the usual endpoints and calls the checks here before
 * saving and removing; the list and the chooser are built here.
 */
import { categoryClasses } from '../../src/shared/config/options'
import { sheetKinds, sheetRight } from '../../src/shared/sheet-kinds'
import { readersOf } from '../calls/access'
import type { Call, Module } from '../calls/call'
import { isGiven, namedBy } from '../money/expenses'
import type { CostCategory } from '../company/records'
import { Refusal } from '../calls/reply'
import { dated } from '../calls/seen'
import { found, isTrue, page } from '../calls/select'
import { treeModule } from '../kinds/sheet-module'
import { pathOf, treeOf } from '../kinds/trees'

const kind = sheetKinds.costtype

/**
 * All refusals stand before the loop that renames, so a refused save leaves the bills as they
 * were.
 */
function save(next: CostCategory, { company }: Call, known?: CostCategory) {
  const { costCategories } = company
  for (const flag of ['jslr', 'jrfd', 'qy'] as const) next[flag] = isTrue(next[flag])
  // The class must be one of the fixed options, since names and parents are compared within it.
  if (!categoryClasses.some((szlb) => szlb === next.szlb)) throw new Refusal('请选择类别！')
  // The same name may exist in two classes. Leaving out known lets a category be saved under its
  // own name.
  if (costCategories.some((row) => row !== known && row.szlb === next.szlb && row.mc === next.mc)) throw new Refusal(`${next.szlb}中已有${next.mc}！`)
  // A pid that matches no category passes, as for one at the top.
  if (costCategories.some(({ id, szlb }) => id === next.pid && szlb !== next.szlb)) throw new Refusal('上级不属于此类别，请重新选择！')
  if (!known) return
  if (known.mc !== next.mc || known.szlb !== next.szlb) mustBeFree(known)
  // Must search by the old record: the bills still hold the old name.
  const used = namedBy(company, known)
  // Renaming a used category is fine, as the bills follow. Changing its class isn't: bills would
  // name a category of the wrong class, and those below would have a parent in another.
  if (known.szlb !== next.szlb && (used.length || costCategories.some(({ pid }) => pid === known.id))) throw new Refusal(`${known.mc}已被使用或有下级，不能改变类别！`)
  for (const [row, field] of used) row[field] = next.mc
}

/** Refuses to touch what the next bill would miss. */
function mustBeFree(category: CostCategory) {
  if (isGiven(category)) throw new Refusal(`关联单据会用到${category.mc}，不能改名、改变类别或删除！`)
}

function remove(chosen: CostCategory[], { company }: Call) {
  // One category that can't go stops the removal of all that were chosen.
  chosen.forEach(mustBeFree)
  const used = chosen.find((category) => namedBy(company, category).length)
  if (used) throw new Refusal(`${used.mc}已被单据使用，不能删除！`)
}

/** The categories with the one above each, the latest first */
function list({ body, company: { costCategories } }: Call) {
  // The id goes out as costId and pid as sjId, the names the tree module is given for the parent
  // as well.
  const rows = dated(costCategories).map(({ id: costId, pid, ...row }) => {
    const above = costCategories.find(({ id }) => id === pid)
    return { ...row, costId, sjId: pid, sjbh: above?.bh ?? '', sjmc: above?.mc ?? '' }
  })
  return page(rows.filter((row) => found(row, body.search, ['bh', 'mc', 'szlb', 'bz'])).toReversed(), body)
}

export default {
  ...treeModule(kind, { rows: ({ costCategories }) => costCategories, above: 'sjId', saving: save, removing: remove }),
  [kind.list]: { right: sheetRight(kind, 'read'), run: list },
  /** Those of a class to choose from */
  costtype_list: {
    right: readersOf('costtype', 'expend', 'income', 'prepaid', 'cost', 'reimburse'),
    run({ body, company: { costCategories } }) {
      const ofClass = costCategories.filter(({ szlb }) => szlb === body.szlb)
      // One category on the path without qy takes out everything below it, even where those below
      // have qy set.
      return treeOf(ofClass.filter((row) => pathOf(ofClass, row).every(({ qy }) => qy)), body.search)
    },
  },
} satisfies Module
