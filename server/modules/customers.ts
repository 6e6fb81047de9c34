import type { Body, Call, Module } from '../core/backend'
import type { Row } from '../core/bill-store'
import { recordModule } from '../core/record-module'
import { Refusal } from '../core/reply'
import { found, idsOf, isTrue, matches, page, within } from '../core/select'
import { allianceMembers } from '../data/alliance'
import { customerOf } from '../data/bills'
import type { Company } from '../data/company'
import { newAddress, type Customer, type DeliveryAddress } from '../data/partners'

const contactFields = ['lxr', 'lxdh', 'ssxq', 'shdz'] as const

/** What a save leaves out was cleared. */
const cleared = {
  khdj: '', xsbmId: '', xsbm: '', ywyId: '', ywygh: '', ywy: '', dgyId: '', dgygh: '', dgy: '', bz: '', cjrq: '',
  yjed: '', xyed: '', yerq: '', qcyf: '', qcyfk: '', qkdh: false,
}

/** A customer is called at their first address. */
function shown(customer: Row): Row {
  const { addresses, ...fields } = customer as Customer
  const { lxr, lxdh, ssxq, ssxqId, shdz } = addresses[0]!
  return { ...fields, lxr, lxdh, ssxq, ssxqId, shdz }
}

/** The addresses after a save: those that it doesn't name stay. The contact in the header is that of the first one, and what was changed there counts. */
function addressesOf(header: Row, { body, company }: Call, known?: Customer): DeliveryAddress[] {
  const { items = [], deleteIds }: { items?: Row[], deleteIds?: unknown } = body.slaves?.addrs ?? {}
  const old = known?.addresses ?? []
  const sent = items.map((item): DeliveryAddress => ({ ...newAddress(), ...item, addressId: Number(item.addressId) || company.newId() }))
  const settled = [...idsOf(deleteIds), ...sent.map(({ addressId }) => addressId)]
  const addresses = [...sent, ...old.filter(({ addressId }) => !settled.includes(addressId))]
  const contact = Object.fromEntries(contactFields.map((field) => [field, header[field] ?? '']))
  if (!addresses.length) addresses.push({ ...newAddress(), ...contact, addressId: company.newId() })
  else if (contactFields.some((field) => contact[field] !== (old[0]?.[field] ?? ''))) Object.assign(addresses[0]!, contact)
  for (const address of addresses) address.ssxqId = company.districts.find(({ xqmc }) => xqmc === address.ssxq)?.archiveId ?? ''
  return addresses
}

function saving(next: Row, call: Call, known?: Row) {
  if (['khmc', 'lxdh', 'xsqd', 'shdz'].some((field) => !next[field])) throw new Refusal('客户信息不完整！')
  const addresses = addressesOf(next, call, known as Customer | undefined)
  for (const field of contactFields) delete next[field]
  // Distributors look after their own addresses, and nothing else.
  Object.assign(next, call.session.user.distributor ? known : { ...cleared, ...next }, { addresses })
}

const named = ({ customers }: Company, ids: unknown) => customers.filter(({ customerId }) => idsOf(ids).includes(customerId))

/** 下单日期: when each customer has ordered last; a draft is no order yet. */
export function lastOrders({ bills }: Company): Map<string, string> {
  const orders = [...bills.of('dinhuo'), ...bills.of('costdinhuo')].filter(({ header }) => header.lczt === '生效')
    .map(({ header }): [string, string] => [header.khbm, header.kdrq])
  return new Map(orders.toSorted(([, day], [, other]) => day.localeCompare(other)))
}

const filters = ['xsbm', 'xsqd', 'khdj', 'khbm', 'khmc', 'lxr', 'lxdh', 'ssxq', 'shdz', 'ywy', 'dgy', 'bz']
const helpers = ['jsr', 'sjs', 'xmjl']

const pick = (body: Body, fields: string[]): Row => Object.fromEntries(fields.map((field) => [field, body[field]]))

/** The customers, the latest deals first. Without `qy` disabled ones are listed alone; a call that doesn't name it gets all. */
function list({ body, company }: Call) {
  const orders = lastOrders(company)
  const rows = company.customers.filter((customer) => (body.qy === undefined || customer.qy === isTrue(body.qy))
      && customer.addresses.some((address) => matches(address, pick(body, helpers))))
    .map((customer): Row => ({ ...shown(customer), xdrq: orders.get(customer.khbm) ?? '' }))
    .filter((row) => within(row.cjrq, body.cjrqstart, body.cjrqend) && matches(row, pick(body, filters))
      && found(row, body.search, ['khbm', 'khmc', 'lxr', 'lxdh', 'ssxq']))
    .toSorted((one, other) => other.cjrq.localeCompare(one.cjrq))
  const { data, total } = page(rows, body)
  return { rows: data, total }
}

/** Others look after the customers from now on; who isn't named stays. */
function handOver({ body, company }: Call) {
  const given = Object.fromEntries(Object.entries(pick(body, ['xsbmId', 'xsbm', 'ywyId', 'ywygh', 'ywy', 'dgyId', 'dgygh', 'dgy'])).filter(([, value]) => value))
  for (const customer of named(company, body.ids)) Object.assign(customer, given)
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
    rows: ({ customers }) => customers, prefix: 'KH', name: 'khmc', search: [], shown, saving, saveReply: shown,
    beside: ({ addresses, customerId }) => ({ address: addresses.map((address: DeliveryAddress, index: number) => ({ ...address, customerId, rowno: index + 1 })) }),
    isOwn: (customer, { session }) => customer === session.user.distributor,
    guarded: { balance: { yjed: '', xyed: '', yerq: '', qcyf: '', qcyfk: '', qkdh: false } },
    isUsed: ({ khbm }, { company }) => company.bills.names(khbm),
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
  yixiang_erprotunion: {
    right: 'upms:customer:index:share',
    run({ body, company }) {
      const members = allianceMembers(company).filter(({ memberId }) => idsOf(body.memberids?.ids).includes(memberId))
      if (!members.length) throw new Refusal('请选择授权成员！')
      return { message: `已将${named(company, body.clientids).length}个客户共享给${members.map(({ cymc }) => cymc).join('、')}！` }
    },
  },
} satisfies Module
