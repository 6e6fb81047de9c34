/*
 * Checks that no prefix, bType, rights or line type in `billKinds` has two owners, by gathering
 * the owners of each mark in a map.
 */
import { expect, test } from 'vitest'
import { billKinds, type BillKind } from './bill-kinds'

test('a kind that is copied from another takes none of its numbers along', () => {
  const owners = new Map<string, Set<string>>()
  const own = (mark: string, owner = '') => owners.set(mark, new Set(owners.get(mark)).add(owner))
  for (const [directory, { prefix, rights, bType, isSecond, twin, lines, parts }] of Object.entries<BillKind>(billKinds)) {
    // The same bills with and without money are numbered and approved as one.
    const owner = isSecond ? twin : directory
    own(`prefix ${prefix}`, owner)
    if (bType) own(`bType ${bType}`, owner)
    own(`rights ${rights}`, directory)
    for (const line of [lines, parts]) if (line) own(`lines ${line.type}`, directory)
  }
  // Whole entries are compared, so a failure prints the mark together with its owners.
  expect([...owners].filter(([, { size }]) => size > 1)).toEqual([])
})
