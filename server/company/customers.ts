import type { CustomerFacts, CustomerIds, ServedCustomer } from '../../src/shared/parties'
import type { Row } from './bill-store'
import type { Company } from './company'
import type { Customer, DeliveryAddress } from './records'

export const newAddress = (): DeliveryAddress => ({
  addressId: 0, lxr: '', lxdh: '', ssxq: '', ssxqId: '', shdz: '', khsr: '', jsr: '', jsrbm: '', sjs: '', sjsbm: '', xmjl: '', xmjlbm: '', sm: '', wgzt: 0,
})

/** Whether an address names someone by their code: who has brought the customer, designs the home or leads the work there */
export const isHelper = ({ customers }: Pick<Company, 'customers'>, code: string) => customers.some(({ addresses }) =>
  addresses.some(({ jsrbm, sjsbm, xmjlbm }) => [jsrbm, sjsbm, xmjlbm].includes(code)))

/** What lists and reports tell of a customer */
export const customerFacts = ['khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'xsqd', 'khdj', 'xsbm', 'ywy', 'dgy'] as const satisfies (keyof CustomerFacts)[]

/** The same with the ids of those who serve them */
export const servedCustomer = [...customerFacts, 'xsbmId', 'ywygh', 'dgygh'] as const

/** How the server names a customer on a bill. */
export function customerOf(customer: Customer, address = customer.addresses[0]): Row & ServedCustomer & CustomerIds {
  const { customerId: khId, khbm, khmc, xsqd, khdj, xsbm, xsbmId, ywy, ywyId, ywygh, dgy, dgyId, dgygh } = customer
  const { lxr, lxdh, ssxq, ssxqId, shdz } = address
  return { khId, khbm, khmc, lxr, lxdh, ssxq, ssxqId, shdz, xsqd, khdj, xsbm, xsbmId, ywy, ywyId, ywygh, dgy, dgyId, dgygh }
}

/** The customer of a distribution order, as its header names it */
export function distributorBlock(customer: Customer) {
  const { khId: _, ssxqId, ...fields } = customerOf(customer)
  return { ...fields, sxxqId: ssxqId }
}
