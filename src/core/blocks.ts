import { unchosen } from '@/shared/input'
import { newHandler } from './session'
import { newServedCustomer, type SupplierBlock } from '@/shared/parties'

/** The customer block of a new bill: nothing chosen but the handler. */
export const newCustomer = () => ({ ...newServedCustomer(), ...newHandler() })

export const newSupplier = (): SupplierBlock => ({ gysbm: unchosen, gysmc: '', ...newHandler() })
