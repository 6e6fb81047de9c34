/*
 * Shows the members of the company's alliance and carries out what changes it: founding or editing
 * it, joining and inviting, removing members, leaving and syncing. Most checks before these steps
 * rest on `alliance`, the size and founder noted from the last list without filters, and not on
 * the rows on screen. That note is renewed after a reload and after further rows arrive, so the
 * checks mean something only once a list has loaded.
 */
import { choice, dates, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import { remindinfo } from '@/shared/config/texts'
import { formatDate } from '@/shared/dates'
import type { AllianceMember, Union } from '@/shared/endpoints/alliance'
import { isEmpty } from '@/shared/field-maps'
import { change } from '@/core/request'
import { jurisdiction, session } from '@/core/session'
import { TickList, type BatchAction } from '@/families/list/tick-list'
import { confirm, toast } from '@/shell/feedback'

type Member = Union & AllianceMember

/**
 * A function, so that each form gets an object of its own; the empty `unionId` is what makes
 * `save` create.
 */
const newAlliance = () => ({ unionId: '', memberId: '', lmmc: '', lmid: '', bz: '', sm: '' })
type AllianceForm = ReturnType<typeof newAlliance> | Member

/** How the company comes into an alliance (1), or another company into its own (2) */
const joins = {
  1: { title: '申请加入', label: '联盟ID', endpoint: 'member_apply', key: 'lmid', tip: '提示：需联系联盟发起人或已加入联盟成员，提供联盟ID。', done: '申请加入成功！请等待或通知联盟发起人同意确认。' },
  2: { title: '邀请加入', label: '成员ID', endpoint: 'member_invent', key: 'cyid', tip: '提示：在我的-系统设置-企业信息 查看成员ID。', done: '邀请成功！请等待或通知对方同意确认。' },
} as const

/** 联盟成员: the alliance that the company belongs to, and all that changes it */
export default class AllianceMembers extends TickList<Member> {
  endpoint = 'member_list' as const
  name = '联盟成员'
  hint = '搜索联盟成员、说明'
  unit = '张单据'
  tabs = [choice('加入方式', 'jrfs', ['创建联盟', '邀请加入', '申请加入'])]
  filters = [text('联盟成员', 'cymc'), dates('kdrqc', 'kdrqd', { label: '加入时间' }), text('说明', 'sm')]

  /** The alliance in the form */
  param: AllianceForm = newAlliance()
  showAdd = false
  /** The alliance as the form was opened with it, as text */
  private opened = ''
  joinType: 1 | 2 = 1
  joinId = ''
  showJoin = false

  /** What a list without filters has shown last: a search makes the alliance no smaller. */
  private alliance = { size: 0, isFounded: false }
  get isPromoter() { return this.alliance.isFounded }
  /**
   * A founder who is alone has a size of 1 and counts as not shared, so they may still dissolve
   * the alliance.
   */
  private get isShared() { return this.alliance.size > 1 }
  get join() { return joins[this.joinType] }

  right(action: string) { return `upms:unionMember:index:${action}` }
  get mayAdd() { return jurisdiction(this.right('create')) }

  idOf({ memberId }: Member) { return memberId }
  day({ jrsj }: Member) { return formatDate(jrsj) }
  card({ cymc, lmid, lmmc, fqr, jrfs, sm }: Member): Card {
    return { title: cymc, details: [['联盟ID', lmid], ['联盟名称', lmmc], ['发起人', fqr ? '是' : '否'], ['加入方式', jrfs]], note: sm }
  }

  get actions(): BatchAction[] { return [{ label: '删除', right: this.right('delete'), danger: true, run: this.del }] }

  async reload(keepPlace = false) {
    await super.reload(keepPlace)
    this.note()
  }

  async reachBottom() {
    await super.reachBottom()
    // Further rows can bring the founder's row, which the first ones may have lacked.
    this.note()
  }

  private note() {
    // A failed or narrowed list says nothing about the whole: searching for one member in an
    // alliance of 5 gives a total of 1, and `isShared` would turn false.
    if (this.list.state === 'error' || !Object.values(this.asked).every(isEmpty)) return
    const own = session()?.projectinfo.qyid
    // The company counts as the founder only when a loaded row is both the founder's and its own.
    this.alliance = { size: this.list.total, isFounded: this.list.rows.some(({ cyid, fqr }) => fqr && cyid === own) }
  }

  edit(row: Member) {
    if (!jurisdiction(this.right('edit'))) return
    if (!this.isPromoter) return toast('当前企业不是联盟发起人，不允许编辑。')
    // A copy, so that typing in the form leaves the row in the list as it is.
    this.openForm({ ...row })
  }

  add() {
    if (!session()?.projectinfo.qyjc) return toast('需先维护企业信息中的企业简称，请确认。')
    if (this.isShared) return toast('当前企业已创建或加入联盟，不允许重复新增，请确认。')
    this.openForm(newAlliance())
  }

  private openForm(alliance: AllianceForm) {
    this.param = alliance
    // Kept as text, because `param` itself changes while typing. `unsaved` compares with it, so a
    // change typed and undone again counts as none.
    this.opened = JSON.stringify(alliance)
    this.showAdd = true
  }

  get unsaved() { return this.showAdd && JSON.stringify(this.param) !== this.opened ? '联盟还没有保存，离开后所填内容会丢失！' : '' }

  save() {
    if (!this.param.lmmc.trim()) return toast('请输入联盟名称！')
    return this.act(async () => {
      const reply = await change(this.param.unionId ? 'member_update' : 'member_create', { master: this.param })
      // On failure the form stays open with what was typed.
      if (!reply.ok) return toast(reply.error)
      toast(remindinfo.savesucceed)
      this.showAdd = this.bjindex = false
      await this.reload()
    })
  }

  openJoin(type: 1 | 2) {
    if (type === 1 && this.isShared) return toast('当前企业已加入联盟，不允许重复加入。')
    if (type === 2 && !this.isPromoter) return toast('当前企业不是联盟发起人，不允许邀请。')
    Object.assign(this, { joinType: type, joinId: '', showJoin: true })
  }

  /** The other side has yet to answer: nothing in the list changes. */
  saveJoin() {
    const { join: { endpoint, key, done }, joinId } = this
    if (!joinId.trim()) return toast('请输入ID！')
    return this.act(async () => {
      // Way 1 with the ID `LM20086` sends `{ lmid: 'LM20086' }` to `member_apply`; way 2 sends
      // `cyid` to `member_invent`.
      const reply = await change(endpoint, { [key]: joinId.trim() })
      if (!reply.ok) return toast(reply.error)
      this.showJoin = false
      toast(done)
    })
  }

  async del() {
    const [member, ...others] = this.selection.chosen
    if (!member || others.length) return toast('请选择一条记录！')
    if (!this.isPromoter) return toast('当前企业不是联盟发起人，无权限删除其他成员，请确认。')
    // Removing the founder dissolves the alliance, so the others must go first; another member can
    // be removed while it is shared.
    if (member.fqr && this.isShared) return toast('在解散联盟之前，需先删除其他联盟成员，请确认。')
    const effect = member.fqr ? '将解散当前联盟' : '成员将退出联盟'
    if (!await confirm(remindinfo.title, `删除后，${effect}，自动清除联盟客户的历史记录。`)) return
    const { unionId, memberId } = member
    return this.change('member_del', { unionId, memberId }, remindinfo.delsucceed)
  }

  async exit() {
    if (this.isPromoter && this.isShared) return toast('退出联盟失败！在解散联盟之前，需先删除其他联盟成员，请确认。')
    if (await confirm('确认要退出联盟吗?', '退出联盟后，自动解除联盟关系，自动清除联盟客户的历史记录。')) return this.change('member_exit', {}, '退出成功！')
  }

  sync() { return this.change('member_sync', {}, '同步成功！') }

  /** What can be done with the alliance as a whole */
  get moves() {
    // A move is listed only if the user holds its right, as `upms:unionMember:index:exit` for 退出;
    // the other conditions are checked when it is run.
    return [
      { label: '退出', right: 'exit', run: this.exit }, { label: '申请', right: 'apply', run: () => this.openJoin(1) },
      { label: '邀请', right: 'invent', run: () => this.openJoin(2) }, { label: '同步', right: 'sync', run: this.sync },
    ].filter(({ right }) => jurisdiction(this.right(right)))
  }
}
