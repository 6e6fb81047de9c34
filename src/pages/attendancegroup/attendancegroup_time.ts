import type { OpenGroup } from '@/shared/attendance-group'
import { formatDate } from '@/shared/dates'
import { toast } from '@/shell/feedback'
import { GroupPage } from './group-page'

type TimeField = 'sbsj1' | 'xbsj1' | 'sbsj2' | 'xbsj2' | 'sbsj3' | 'xbsj3' | 'xxsjc' | 'xxsjd'

/** A part of the day, and what is said when its ends are missing or in the wrong order */
interface Period {
  title: string
  note?: string
  from: TimeField
  to: TimeField
  labels: [from: string, to: string]
  missing: string
  tooLate: string
  tooEarly: string
}

const bcmcArr: OpenGroup['bcmc'][] = ['1天1次上下班', '1天2次上下班', '1天3次上下班']

const rest: Period = {
  title: '休息时间', note: '休息时间不计算工作时长', from: 'xxsjc', to: 'xxsjd', labels: ['开始时间', '结束时间'], missing: '',
  tooLate: '休息时间-开始时间不能大于结束时间！', tooEarly: '休息时间-开始时间不能大于结束时间！',
}

/** A shift; only where there are several does it have a name. */
function shiftNamed(name: string, shift: 1 | 2 | 3): Period {
  const prefix = name && `${name}-`
  return {
    title: name || '上下班时段', from: `sbsj${shift}`, to: `xbsj${shift}`, labels: ['上班时间', '下班时间'], missing: shift === 1 ? name : prefix,
    tooLate: `${prefix}上班时间不能大于下班时间！`, tooEarly: `${prefix}下班时间不能小于上班时间！`,
  }
}

/** 考勤时间: on what days and at what times a group works. The group changes when all of it is there. */
export default class AttendanceTimes extends GroupPage {
  title = '考勤时间'
  workday = [...'一二三四五六日'].map((day) => ({ day, select: false }))
  bcmcArr = bcmcArr
  private opened = ''

  load() {
    super.load()
    this.group = { ...this.group }
    const days = this.group.kqrq.split(',')
    for (const one of this.workday) one.select = days.includes(`每周${one.day}`)
    this.opened = JSON.stringify(this.changed)
  }

  get kqrq() { return this.workday.filter(({ select }) => select).map(({ day }) => `每周${day}`).join(',') }
  private get changed() { return { ...this.group, kqrq: this.kqrq } }
  get unsaved() { return JSON.stringify(this.changed) === this.opened ? '' : '考勤时间还没有确定，离开后所做更改会丢失！' }

  get bcnumber() { return bcmcArr.indexOf(this.group.bcmc) + 1 || 1 }

  /** The shifts of the day; a single one has a rest in it. */
  get periods(): Period[] {
    if (this.bcnumber === 1) return [shiftNamed('', 1), rest]
    return ([1, 2, 3] as const).slice(0, this.bcnumber).map((shift) => shiftNamed(`上下班时段${shift}`, shift))
  }

  bcmcchange(bcmc: string) {
    Object.assign(this.group, { bcmc })
    if (this.bcnumber < 3) Object.assign(this.group, { sbsj3: '', xbsj3: '' })
    if (this.bcnumber < 2) Object.assign(this.group, { sbsj2: '', xbsj2: '' })
  }

  /** Takes a time unless it puts the end of its period before the beginning. Only hours and minutes count. */
  changeDate({ from, to, tooLate, tooEarly }: Period, field: TimeField, time: number) {
    const isStart = field === from
    const other = this.group[isStart ? to : from]
    const [start, end] = [isStart ? time : other, isStart ? other : time].map((one) => formatDate(one, 6))
    if (other && start > end) return toast(isStart ? tooLate : tooEarly)
    this.group[field] = time
  }

  private get missing(): string {
    if (!this.kqrq) return '请选择工作日！'
    const times = this.periods.flatMap(({ from, to, labels, missing }) => [[from, missing + labels[0]], [to, missing + labels[1]]] as const)
    const lacking = times.find(([field]) => !this.group[field])
    return lacking ? `请选择${lacking[1]}！` : ''
  }

  save() {
    if (this.missing) return toast(this.missing)
    this.finish(() => Object.assign(this.below.group, this.changed))
  }
}
