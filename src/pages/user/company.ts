import { remindinfo } from '@/shared/config/texts'
import type { CompanyInfo, CompanyMaster, StoreRow } from '@/shared/endpoints/company'
import { isEmpty } from '@/shared/field-maps'
import { unchosen } from '@/shared/input'
import { change, post, Wish } from '@/core/request'
import { amendSession, jurisdiction, session } from '@/core/session'
import { checkTexts } from '@/core/validator'
import { chooseDepartment } from '@/families/choosers/organisation'
import { withoutStored } from '@/families/editor/stored'
import { copyText } from '@/phone/outside'
import { confirm, toast } from '@/shell/feedback'
import { Page, Unanswered } from '@/shell/page'

const newStore = (): StoreRow => ({ detailId: '', rowno: 0, bmId: '', bmmc: '', lxdh: '', lxcz: '', lxdz: '', sm: '' })

/** 企业信息 */
export default class CompanyPage extends Page {
  title = '企业信息'
  /** What can be changed, in the order of saving */
  order: CompanyMaster = {
    qyjc: '', qywz: '', lxr: '', lxsj: '', dzyx: '', lxdh: '', lxcz: '', lxdz: '', bz: '',
    province: '', provinceId: '', city: '', cityId: '', district: '', districtId: '',
  }
  /** What only the server sets */
  identity = { gszh: '', khmc: '', ppmc: '', qyid: '' }
  /** 门店列表, and the ids of saved stores that were removed */
  verifys: { list: StoreRow[], delid: number[] } = { list: [], delid: [] }
  /** The store in the panel */
  verifyys = newStore()
  storeShown = false
  /** The place in the list of the store in the panel; behind the last for a new one */
  private place = 0

  /** What isn't read can't be saved: it would empty the company's record. */
  state: 'loading' | 'error' | 'done' = 'loading'
  failure = ''
  /** What a save would have sent when the company was last read */
  private savedBody = ''
  private wish = new Wish()

  load() { return this.initialize() }

  get maySave() { return jurisdiction('upms:companyUpdate:index:save') }

  private get body() {
    const { list: smsCompanyDets, delid: smsDeleteIds } = this.verifys
    return { master: this.order, slaves: { smsCompanyDets, smsDeleteIds } }
  }

  get unsaved() {
    const isChanged = this.maySave && this.state === 'done' && JSON.stringify(this.body) !== this.savedBody
    return isChanged ? '企业信息还没有保存，离开后所填内容会丢失！' : ''
  }

  async initialize() {
    this.state = 'loading'
    const reply = await post('company_info')
    this.state = reply.ok ? 'done' : 'error'
    if (reply.ok) this.fill(reply.data)
    else this.failure = reply.error
  }

  private fill({ projectArchives, projectDetail, jypp, smsDetail }: CompanyInfo) {
    const known: Record<string, unknown> = { ...projectArchives }
    for (const block of [this.order, this.identity] as Record<string, string>[])
      for (const field of Object.keys(block))
        if (!isEmpty(known[field])) block[field] = String(known[field])
    if (projectDetail) Object.assign(this.identity, { gszh: projectDetail.gszh, qyid: projectDetail.qyid })
    this.identity.ppmc = jypp
    this.verifys.list = smsDetail ?? []
    this.savedBody = JSON.stringify(this.body)
  }

  save() {
    if (!checkTexts(this.order)) return
    return this.act(async () => {
      const { body } = this
      // Stores that an earlier try has added after all aren't added again.
      this.wish.look = async () => {
        const stored = await post('company_info')
        if (!stored.ok) throw new Unanswered(stored.error)
        withoutStored(body, { slaves: { smsCompanyDets: stored.data.smsDetail ?? [] } }, JSON.parse(this.savedBody))
        return undefined
      }
      const reply = await change('company_save', body, this.wish)
      if (!reply.ok) return toast(reply.error)
      toast(remindinfo.savesucceed)
      this.verifys.delid = []
      // The company goes by its short name on every screen.
      await amendSession({ projectinfo: { ...session()!.projectinfo, qyjc: this.order.qyjc } })
      // The stores get their ids: saved without them, new ones would be added again.
      await this.initialize()
    })
  }

  async copy(text: string) { toast(await copyText(text) ? '复制成功' : '复制失败') }

  /** 添加门店 */
  clickHxmx() { this.openStore(newStore(), this.verifys.list.length) }
  /** 编辑 */
  up(store: StoreRow) { this.openStore({ ...store }, this.verifys.list.indexOf(store)) }

  private openStore(store: StoreRow, place: number) {
    this.verifyys = store
    this.place = place
    this.storeShown = true
  }

  chooseDept() { return chooseDepartment('门店') }

  saveverifyys() {
    const { bmmc, lxdz, rowno } = this.verifyys
    if (!bmmc || bmmc === unchosen) return toast('请选择部门！')
    if (!lxdz) return toast('请输入联系地址！')
    this.verifys.list[this.place] = { ...this.verifyys, rowno: rowno || this.place + 1 }
    this.storeShown = false
  }

  async removeM(store: StoreRow) {
    if (!await confirm(remindinfo.title, remindinfo.del)) return
    const { list, delid } = this.verifys
    list.splice(list.indexOf(store), 1)
    if (store.detailId) delid.push(store.detailId)
  }
}
