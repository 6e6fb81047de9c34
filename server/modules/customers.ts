import { getNowDay } from '../../src/shared/dates'
import { numberOf } from '../../src/shared/numbers'
import type { Call, Module } from '../calls/call'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf, newAddress } from '../company/customers'
import type { Customer, DeliveryAddress } from '../company/records'
import { recordModule } from '../kinds/record-module'
import { Refusal } from '../calls/reply'
import { stamp } from '../calls/seen'
import { found, idsOf, isTrue, matches, pageInside, pick, within } from '../calls/select'
import { helpers, lastOrders } from '../people/customers'

const contactFields = ['lxr', 'lxdh', 'ssxq', 'shdz'] as const

/** What a save leaves out was cleared. */
const cleared = {
  khdj: '', xsbmId: '', xsbm: '', ywyId: '', ywygh: '', ywy: '', dgyId: '', dgygh: '', dgy: '', bz: '', cjrq: '',
  yjed: '', xyed: '', qkdh: false,
}

/** 期初预收 and 期初应收 of a record stand among the openings of the company, which all balances begin with. */
const openingKinds = { qcyf: '期初预收', qcyfk: '期初应收' } as const

function openingsOf({ openings }: Company, khbm: string): Row {
  const own = openings.filter((one) => one.khbm === khbm)
  const amounts = Object.entries(openingKinds).map(([field, djlx]) => [field, own.find((one) => one.djlx === djlx)?.amount ?? ''])
  return { yerq: own[0]?.kdrq ?? '', ...Object.fromEntries(amounts) }
}

function saveOpenings({ khbm, yerq, ...amounts }: Row, { newId, openings }: Company) {
  for (const [field, djlx] of Object.entries(openingKinds)) {
    const position = openings.findIndex((one) => one.khbm === khbm && one.djlx === djlx)
    const [known] = position < 0 ? [] : openings.splice(position, 1)
    const amount = numberOf(amounts[field])
    if (amount) openings.push({ id: known?.id ?? newId(), khbm, djlx, kdrq: yerq || getNowDay(), amount })
  }
}

/** A customer is called at their first address, unless another one is meant. */
function shown({ addresses, ...fields }: Customer, { lxr, lxdh, ssxq, ssxqId, shdz } = addresses[0]) {
  return { ...fields, lxr, lxdh, ssxq, ssxqId, shdz }
}

/** Bills tell the homes of a customer apart by their addresses: one that was corrected is so on all of them. */
function correctAddresses(khbm: string, old: DeliveryAddress[], next: DeliveryAddress[], call: Call) {
  const corrected = new Map(old.filter(({ shdz }) => next.every((address) => address.shdz !== shdz))
    .map(({ addressId, shdz }) => [shdz, next.find((address) => address.addressId === addressId)?.shdz]))
  for (const row of corrected.size ? call.company.bills.rows : []) {
    const shdz = row.khbm === khbm && corrected.get(row.shdz)
    if (shdz) Object.assign(row, { shdz })
    if (shdz && row.xgsj) stamp(row, call)
  }
}

/**
 * The addresses after a save: those that it doesn't name stay. The header shows the contact of the first one: what was changed there
 * counts while that is still the first. The header of a new customer is an address of its own.
 */
function addressesOf(header: Row, { body, company, trace }: Call, known?: Customer): DeliveryAddress[] {
  const { items = [], deleteIds }: { items?: Row[], deleteIds?: unknown } = body.slaves?.addrs ?? {}
  // A save that comes again takes the place of the first one.
  const replaced: number[] = trace.added ?? []
  const old = (known?.addresses ?? []).filter(({ addressId }) => !replaced.includes(addressId))
  const sent = items.map((item): DeliveryAddress => ({ ...newAddress(), ...item, addressId: Number(item.addressId) || company.newId() }))
  const settled = [...idsOf(deleteIds), ...sent.map(({ addressId }) => addressId)]
  const addresses = [...sent, ...old.filter(({ addressId }) => !settled.includes(addressId))]
  const contact = Object.fromEntries(contactFields.map((field) => [field, header[field] ?? '']))
  const [first] = old
  const isListed = addresses.some(({ lxdh, shdz }) => lxdh === contact.lxdh && shdz === contact.shdz)
  if (!addresses.length || !(first || isListed)) addresses.unshift({ ...newAddress(), ...contact, addressId: company.newId() })
  else if (first && addresses[0].addressId === first.addressId)
    Object.assign(addresses[0], pick(contact, contactFields.filter((field) => contact[field] !== first[field])))
  trace.added = addresses.map(({ addressId }) => addressId).filter((id) => old.every(({ addressId }) => addressId !== id))
  for (const address of addresses) address.ssxqId = company.districts.find(({ xqmc }) => xqmc === address.ssxq)?.archiveId ?? ''
  return addresses
}

function saving(next: Row, call: Call, known?: Row) {
  const addresses = addressesOf(next, call, known as Customer | undefined)
  if (known) correctAddresses(known.khbm, known.addresses, addresses, call)
  if (call.session.can('upms:customer:balance')) saveOpenings(next, call.company)
  for (const field of [...contactFields, 'yerq', ...Object.keys(openingKinds)]) delete next[field]
  // Distributors look after their own addresses, and nothing else.
  const kept = call.session.user.distributor ? known : next
  Object.assign(next, { ...cleared, ...kept, addresses })
}

const named = ({ customers }: Company, ids: unknown) => customers.filter(({ customerId }) => idsOf(ids).includes(customerId))

const filters = ['xsbm', 'xsqd', 'khdj', 'khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'ywy', 'dgy', 'bz']

/**
 * The customers, the latest deals first, each at the first address that was asked for. Without `qy` disabled ones are listed alone;
 * a call that doesn't name it gets all.
 */
function list({ body, company }: Call) {
  const orders = lastOrders(company)
  const rows = company.customers.filter(({ cjrq, qy }) => (body.qy === undefined || qy === isTrue(body.qy)) && within(cjrq, body.cjrqstart, body.cjrqend))
    .flatMap((customer) => customer.addresses.filter((address) => matches(address, pick(body, helpers), helpers)).map((address) => shown(customer, address))
      .find((row) => matches(row, pick(body, filters)) && found(row, body.search, ['khbm', 'khmc', 'lxr', 'lxdh', 'ssxq'])) ?? [])
    .map((row) => ({ ...row, xdrq: orders.get(row.khbm) ?? '' }))
    .toSorted((one, other) => other.cjrq.localeCompare(one.cjrq))
  return pageInside(rows, body)
}

/** Others look after the customers from now on; who isn't named stays. */
function handOver(call: Call) {
  const { body, company } = call
  const given = Object.fromEntries(Object.entries(pick(body, ['xsbmId', 'xsbm', 'ywyId', 'ywygh', 'ywy', 'dgyId', 'dgygh', 'dgy'])).filter(([, value]) => value))
  for (const customer of named(company, body.ids)) stamp(Object.assign(customer, given), call)
}

function customerIn({ body, company }: Call): Customer {
  const [customer] = named(company, body.customerId)
  if (!customer) throw new Refusal('客户档案不存在！')
  return customer
}

/** A visit to a customer, at one of their addresses */
function visit(call: Call) {
  const { body, company, session: { user } } = call
  const customer = customerIn(call)
  const address = customer.addresses.find(({ addressId }) => addressId === Number(body.addressId))
  if (!address) throw new Refusal('请选择送货地址！')
  const { jsr, jsrbm, sjs, sjsbm, xmjl, xmjlbm } = address
  const party = { ...customerOf(customer, address), jsr, jsrbm, sjs, sjsbm, xmjl, xmjlbm }
  return { interviewId: company.bills.add('interview', { ...party, cjr: user.realname, cjr_id: user.userId }).id }
}

export default {
  ...recordModule('clientrecord', {
    rows: ({ customers }) => customers, prefix: 'KH', search: [], saving, saveReply: (customer) => shown(customer),
    shown: (customer, { company }) => ({ ...shown(customer), ...openingsOf(company, customer.khbm) }),
    beside: ({ addresses, customerId }) => ({ address: addresses.map((address: DeliveryAddress, index: number) => ({ ...address, customerId, rowno: index + 1 })) }),
    isOwn: (customer, { session }) => customer === session.user.distributor,
    guarded: { balance: { yjed: '', xyed: '', yerq: '', qcyf: '', qcyfk: '', qkdh: false } },
    isUsed: (customer, { company }) => company.bills.names(customer.khbm) || company.openings.some(({ khbm }) => khbm === customer.khbm)
      || company.users.some(({ distributor }) => distributor === customer),
  }),
  clientrecord_list: { right: 'upms:customer:read', run: list },
  /** The fields of a new service bill, which exists once it is saved */
  cilentrecord_generateAftersale: { right: 'upms:aftersaleService:index:create', run: (call) => customerOf(customerIn(call)) },
  cilentrecord_generateInterview: { right: 'upms:interviewSheet:index:create', run: visit },
  clientrecord_handover: { right: 'upms:customer:index:edit', run: handOver },
  /** Whether the customers may be shared */
  clientrecord_share: {
    right: 'upms:customer:index:share',
    run({ body, company }) {
      const disabled = named(company, body.ids).find(({ qy }) => !qy)
      if (disabled) throw new Refusal(`${disabled.khmc}已停用，不能共享！`)
    },
  },
} satisfies Module
