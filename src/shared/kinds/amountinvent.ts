/*
 * Sets up the stock count that is kept by quantity, with types borrowed from invent. In the names
 * of its block, sl and spsl both go with goods_num, so that map can't be turned round without
 * losing one of them.
 */
import type { Count, CountLine } from './invent'
import type { BillKind } from './kind'

/** 数量盘点单 */
const amountinvent = {
  name: '数量盘点单', isSecond: true, twin: 'invent', prefix: 'SP', editor: '/pages/amountinvent/add_invent', header: 'inventory', id: 'inventoryId',
  record: 'upmsInventorySheet',
  blocks: { inventoryDets: { id: 'mxid', reply: 'upmsInventoryDetail', names: { sl: 'goods_num', spsl: 'goods_num', cbdj: 'jhdj' } } },
  endpoint: 'invent', rights: 'InventNumber', bType: 8, billType: 360,
  required: 'zrbm 责任部门',
  lines: { type: 18, amount: false, stock: 'moves', pages: ['/pages/invent/add_shop_mx?type=2', '/pages/invent/show_shop_mx?type=2'] },
} as const satisfies BillKind

export default amountinvent

declare module './index' {
  interface BillKinds { amountinvent: typeof amountinvent }
  interface Headers { amountinvent: Count }
  // StockLine types are not redefined here: CountLine serves both kinds.
  interface Rows { amountinvent: { inventoryDets: CountLine } }
}
