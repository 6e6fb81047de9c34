import type { Endpoints } from '@/shared/endpoints'
import { Chooser } from '@/families/chooser/chooser'
import { toast } from '@/shell/feedback'

type Member = Endpoints['yixiang_unionmember'][number]

/** 选择联盟成员: with whom customers or leads are shared */
export default class ChooseMember extends Chooser<Member> {
  endpoint = 'yixiang_unionmember' as const
  name = '选择联盟成员'
  counted = false
  hint = '搜索联盟成员'
  unit = '个成员'
  multiple = true

  protected get held(): Member[] { return this.below?.memberinfo?.list ?? [] }
  idOf({ member_id }: Member) { return member_id }
  card({ cymc, lmbm, lmmc }: Member) { return { title: cymc, subtitle: `${lmbm}  ${lmmc}` } }

  /** Not `required`: the bar keeps its button that takes all ticks back. */
  confirm() {
    if (!this.chosen.length) return toast('请选择联盟成员信息！')
    return super.confirm()
  }

  writeAll(list: Member[]) { return { memberinfo: { list, name: list.map(({ cymc }) => cymc).join(',') } } }
}
