import { billKinds, billRight } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import type { CustomerRecord } from '@/shared/endpoints/customers'
import { fromServer, isEmpty, toServer, withoutZeros } from '@/shared/field-maps'
import maps from '@/shared/field-maps/clientrecord'
import { blockOf, type Entered } from '@/shared/header'
import type { Id } from '@/shared/id'
import { unchosen } from '@/shared/input'
import { EditedRows } from '@/core/edited-rows'
import { isBuilt } from '@/core/menu-tree'
import { recordKinds, recordRight } from '@/shared/record-kinds'
import { jurisdiction, ownDepartment } from '@/core/session'
import { checkRecord, checkTexts } from '@/core/validator'
import { generate } from '@/families/bill/generate'
import { chooseAddress } from '@/families/choosers/customers'
import { chooseStaff } from '@/families/choosers/staff'
import type { Values } from '@/families/editor/editor'
import { RecordEditor } from '@/families/record/record-editor'
import { choose } from '@/shell/feedback'
import type { Query } from '@/shell/page'
import { leave, open } from '@/shell/stack'
import { newAddress, type EnteredAddress } from './address'

const { client, regulator, address } = maps
const { aftersaleservice, interview } = billKinds

class Addresses extends EditedRows<EnteredAddress> {
  protected idOf({ addressId }: EnteredAddress) { return addressId }
}

/** 新增、编辑客户档案 */
export default class CustomerEditor extends RecordEditor {
  kind = recordKinds.clientrecord
  client = blockOf<Entered<CustomerRecord>>()({
    customerId: '', khbm: '', cjrq: getNowDay(), khmc: '', lxr: '', lxdh: '', ssxq: unchosen, ssxqId: '', shdz: '', xsqd: unchosen, khdj: unchosen,
    xsbm: unchosen, xsbmId: '', ywy: unchosen, ywyId: '', ywygh: '', dgy: unchosen, dgyId: '', dgygh: '', bz: '', sjc: '',
  })
  /** 管理设置 */
  regulator = blockOf<Entered<CustomerRecord>>()({ yerq: '', qcyf: '', qcyfk: '', yjed: '', xyed: '', qkdh: false, qy: true })
  /** 地址明细 */
  addresses = new Addresses()

  /** The address in the sheet; choosers write here. */
  address = newAddress()
  private isAddressOpen = false
  /** The address as the sheet was opened with it, as text */
  private openedAddress = ''
  /** The address of the list that the sheet changes; none for a new one */
  private edited?: EnteredAddress = undefined
  /** What the district chooser fills: the customer (1) or the address in the sheet (2) */
  addresssign: 1 | 2 = 1
  /** 回访: the address to visit; its chooser writes here. */
  share = { addressId: '' as Id }

  /** Opened to add an address for the list of addresses below (2), by a distributor (3) */
  private type = '1'

  protected get blocks() { return [this.client, this.regulator] }
  get isDistributors() { return this.type === '3' }
  get maySave() { return super.maySave || Boolean(this.isDistributors && this.id) }
  /** An address that is saved before the others have arrived would take the place of one of them. */
  get addressShown() { return this.isAddressOpen && this.editable }
  private get isAddressTyped() { return this.addressShown && this.maySave && JSON.stringify(this.address) !== this.openedAddress }
  get unsaved() { return this.isAddressTyped ? '地址还没有保存，离开后所填内容会丢失！' : super.unsaved }
  get addresstitle() { return this.address.addressId ? '编辑地址' : '新增地址' }

  load(query: Query) {
    this.type = query.type ?? '1'
    if (!query.id) this.takeDepartment()
    if (this.isDistributors) this.add_genzhong()
    const reading = super.load(query)
    // A bill knows already how to reach them.
    if (!query.id) for (const field of ['lxdh', 'shdz'] as const) this.client[field] ||= query[field] ?? ''
    return reading
  }

  /** Whoever enters a customer sells to them. */
  private takeDepartment() {
    const { name: xsbm, id: xsbmId } = ownDepartment()
    Object.assign(this.client, { xsbmId, xsbm })
  }

  protected fill(record: Values, data: Values) {
    super.fill(record, data)
    this.addresses.fill((data.address as Values[] ?? []).map((row) => ({ ...newAddress(), ...fromServer(address, row) })))
  }

  body() {
    const { list, delid } = this.addresses
    return {
      master: withoutZeros({ ...toServer(client, this.client), ...toServer(regulator, this.regulator) }),
      slaves: { addrs: { items: list.map((row) => withoutZeros(toServer(address, { ...row }))), deleteIds: delid } },
    }
  }

  /** The list of addresses below shows the new one, to be chosen there. */
  protected saved(data: Values) {
    super.saved(data)
    this.isAddressOpen = false
    if (this.type !== '1') leave(this)
  }


  add_genzhong() { this.openAddress(newAddress()) }
  recordedit(row: EnteredAddress) { this.openAddress({ ...row }, row) }

  private openAddress(row: EnteredAddress, edited?: EnteredAddress) {
    this.address = row
    this.openedAddress = JSON.stringify(row)
    this.edited = edited
    this.isAddressOpen = true
  }

  /** A distributor has only come for the sheet. */
  closeAddress() {
    this.isAddressOpen = false
    if (this.isDistributors) leave(this)
  }

  recordchange(row: EnteredAddress) {
    this.addresses.list = this.addresses.list.filter((one) => one !== row)
    if (!isEmpty(row.addressId)) this.addresses.delid.push(row.addressId)
  }

  /** Puts the address of the sheet into the list and saves the whole record. */
  recordsave() {
    const { address: row, addresses: { list } } = this
    if (!checkTexts(row) || !checkRecord({ required: 'lxdh 联系电话, shdz 送货地址' }, row)) return
    // Colleagues may have changed the list since; and should the save fail, the next one must not add a new one again.
    const place = list.findIndex((one) => row.addressId ? one.addressId === row.addressId : one === this.edited)
    list.splice(place < 0 ? list.length : place, 1, { ...row })
    this.edited = list.at(place)
    this.openedAddress = JSON.stringify(row)
    return this.save()
  }

  /** What can be made for a saved customer */
  private get followUps() {
    return [{ kind: aftersaleservice, run: this.ongenerateAftersale }, { kind: interview, run: this.ongenerateInterview }]
      .filter(({ kind }) => isBuilt(kind.editor) && jurisdiction(billRight(kind, 'index:create')))
  }

  get actions() {
    const isOffered = this.followUps.length && jurisdiction(recordRight(this.kind, 'create:create_other'))
    return isOffered ? [{ label: '生成', run: this.showFollowUps, later: true }, ...super.actions] : super.actions
  }

  async showFollowUps() {
    const { followUps } = this
    const index = await choose(followUps.map(({ kind }) => kind.name))
    if (index !== undefined) return followUps[index].run()
  }

  ongenerateAftersale() {
    return generate(this, { name: aftersaleservice.name, endpoint: 'cilentrecord_generateAftersale', draft: 'aftersaledata', page: aftersaleservice.editor, quiet: true })
  }

  /** Whoever has several addresses is visited at one of them. */
  ongenerateInterview() {
    const [only, ...others] = this.addresses.list
    if (only?.addressId && !others.length) return this.createInterview(only.addressId)
    return chooseAddress('共享地址', { khbm: this.client.khbm })
  }

  /** Back from the choice of an address to visit */
  show() {
    const { addressId } = this.share
    this.share.addressId = ''
    if (addressId) return this.createInterview(addressId)
  }

  private createInterview(addressId: Id) {
    return generate(this, { name: interview.name, endpoint: 'cilentrecord_generateInterview', id: 'interviewId', page: interview.editor, body: { addressId }, quiet: true })
  }

  chooseDistrict(sign: 1 | 2) {
    this.addresssign = sign
    return open('/pages/regionrecord/choose_region')
  }

  /** Who serves the customer: someone of their department */
  chooseSeller(role: '业务员' | '导购员') { return chooseStaff(role, { deptId: this.client.xsbmId, hit: '选择销售员' }) }
}
