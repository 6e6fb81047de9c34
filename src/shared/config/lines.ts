/** The line kind of each directory: goods choosers and line editors behave by it. */
export const ordertype = {
  dinhuo: 1, yixiang: 2, fenxiao: 3, purchase: 4, delivery: 5, returndetail: 6, history: 7, costdinhuo: 8,
  amountdelivery: 9, amountreturndetail: 10, goodsrecord: 11, installation: 12, maintenance: 13, invent: 14,
  amountentrybank: 15, requisition: 16, purchasereturn: 17, amountinvent: 18, allotment: 19, entrybank: 20,
  /** Purchase returns of quantities only */
  purchasereturnNumber: 21,
  processing: 22, scrap: 23, group: 24, ceramic: 25,
  /** Cost transfers */
  allotmentCost: 26,
  /** The parts of a maintenance bill */
  maintenanceParts: 27,
  promotion: 28, doorindustry: 29, floor: 30, expend: 31, income: 32, prepaid: 33,
} as const

/** The directory of a page: the second part of its path, "dinhuo" of "/pages/dinhuo/add_order". */
export const directoryOf = (path: string): string => path.split('/')[2] ?? ''

export const ordertypeOf = (path: string): number | undefined => (ordertype as Record<string, number>)[directoryOf(path)]

const directories = new Map(Object.entries(ordertype).map(([directory, type]) => [type as number, directory]))

/** Kinds whose lines are edited on the pages of another one, and how these are told so */
const shared: Record<string, [directory: string, query: string]> = {
  purchasereturnNumber: ['purchasereturn', '?type=1'], allotmentCost: ['allotment', '?type=1'], amountinvent: ['invent', '?type=2'],
}

/** The pages that edit and show a line of a kind. */
export function ordertypeurl(type: number | string): { add: string, show: string } | undefined {
  const kind = directories.get(Number(type))
  if (!kind) return
  if (kind === 'maintenanceParts') return { add: '/pages/maintenance/add_part_mx', show: '/pages/maintenance/show_part_mx' }
  const [directory, query] = shared[kind] ?? [kind, '']
  return { add: `/pages/${directory}/add_shop_mx${query}`, show: `/pages/${directory}/show_shop_mx${query}` }
}
