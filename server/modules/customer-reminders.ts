/*
 * Two lists of customers worth contacting: those whose last order lies too far back, and those
 * with a birthday ahead. Both start from the customers with `qy` set, match their addresses
 * against the request through isAsked, sort by days and leave the paging to page. Neither changes
 * any data.
 */
import { formatDate } from '../../src/shared/dates'
import type { Call, Module } from '../calls/call'
import type { Company } from '../company/company'
import { customerFacts, customerOf } from '../company/customers'
import { daysSince, daysUntil } from '../../src/shared/days'
import { page, pick } from '../calls/select'
import { isAsked, lastOrders } from '../people/customers'

/** After how many days without an order a customer is worth a call, and how many days before their birthday */
const patience = 30
const notice = 30

const active = ({ customers }: Company) => customers.filter(({ qy }) => qy)

/** Those who have waited longest come first, unless the user wants it otherwise. */
function withoutOrders({ body, company }: Call) {
  const orders = lastOrders(company)
  const rows = active(company).flatMap((customer) => {
    const xdrq = orders.get(customer.khbm) ?? ''
    // Without an order on record the count is 0, so such a customer never passes the check below.
    // The limit itself is excluded: 30 days list nobody, 31 do.
    const xdts = xdrq ? daysSince(xdrq) : 0
    const party = xdts > patience && customer.addresses.map((address) => customerOf(customer, address)).find(isAsked(body))
    return party ? [{ ...pick(party, customerFacts), xdrq, xdts }] : []
  }).toSorted((one, other) => other.xdts - one.xdts)
  return page(body.px === '日期倒序' ? rows.toReversed() : rows, body)
}

function birthdays({ body, company }: Call) {
  // Each address with a `khsr` is a row of its own, so one customer can appear more than once.
  const rows = active(company).flatMap((customer) => customer.addresses.filter(({ khsr }) => khsr).map((address) => {
    const khsr = String(formatDate(address.khsr, 3))
    return { ...customerOf(customer, address), khsr, jlsr: daysUntil(khsr) }
  }))
  return page(rows.filter((row) => row.jlsr <= notice && isAsked(body)(row)).toSorted((one, other) => one.jlsr - other.jlsr)
    .map((row) => pick(row, [...customerFacts, 'khsr', 'jlsr'])), body)
}

export default {
  clientrecord_order: { right: 'upms:customerOrder:read', run: withoutOrders },
  clientrecord_birthday: { right: 'upms:customerBirthday:read', run: birthdays },
} satisfies Module
