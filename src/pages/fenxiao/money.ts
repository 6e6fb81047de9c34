import { billKinds, billRight } from '@/shared/bill-kinds'
import { isAdmin, jurisdiction } from '@/core/session'

/** Who holds this right doesn't see what a distribution order costs. */
export const seesTotal = () => !jurisdiction(billRight(billKinds.fenxiao, 'money'))

/** The administrator sees the prices of lines and the amounts in the list all the same. */
export const seesPrices = () => isAdmin() || seesTotal()
