import { menus } from '../../src/shared/config/menus'
import type { Handler, Right } from './call'
import type { Session } from './sessions'

/** An endpoint that forgot to say whom it is for is for nobody. */
export const admits = (right: Right | undefined, session: Session): boolean =>
  typeof right === 'function' ? right(session) : [right ?? []].flat().some((one) => session.can(one))

/** The company's own people, but for accounts for attendance alone */
export const isStaff = ({ user }: Session) => !user.distributor && !user.kq

/** For whoever is logged in, distributors and accounts for attendance alone included */
export const everyone = <Run extends Handler['run']>(run: Run) => ({ right: () => true, run })

/** For all staff, whatever their rights */
export const staffOnly = <Run extends Handler['run']>(run: Run) => ({ right: isStaff, run })

/** Which right it takes depends on what is sent: the endpoint itself refuses. */
export const selfChecked = <Run extends Handler['run']>(run: Run) => ({ right: () => true, run })

const entries = Object.entries(menus).flatMap(([catalogue, groups]) =>
  Object.entries(groups).flatMap(([group, items]) => items.map((item) => ({ ...item, places: [catalogue, group] }))))

/** The rights to open these pages: all of a menu ('销售') or of a group in it ('收款'), those of a directory ('dinhuo'), or a single one ('xhstatement/order_track') */
export const readersOf = (...pages: string[]): string[] => pages.flatMap((page) => {
  const found = entries.filter(({ places, url }) => places.includes(page) || `${url}/`.startsWith(`/pages/${page}/`))
  if (!found.length) throw new Error(`No menu entry opens ${page}`)
  return found.map(({ rights }) => `upms:${rights}:read`)
})

/** Whoever may open a page that deals with goods, or with customers, may choose among them. */
export const goodsReaders = readersOf('销售', '采购', '仓库', '服务', '分销', '经营', '商品档案')
export const customerPages = [
  '销售', '采购单据', '仓库单据', 'chstatement/unallocated_reminder', '收款', '付款', '往来', 'cwstatement/reminder_payment', '服务', '分销', '经营', 'task',
]
export const customerReaders = readersOf(...customerPages)
