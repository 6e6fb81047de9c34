import type { TeamFigures } from '@/shared/endpoints/attendance'
import type { Query } from '@/shell/page'
import { StatisticsPage } from './statistics-page'

/** Figures of the team: 1 of a month, 2 of a day, 3 of a department on a day */
export abstract class TeamPage extends StatisticsPage {
  type = 1
  /** The department */
  rzbm = ''

  load(query: Query) {
    const { type = '1', rzbm = '' } = query
    Object.assign(this, { type: Number(type), rzbm })
    return super.load(query)
  }

  get figures(): Partial<TeamFigures> {
    const { teamStatisticsinfo = {}, teamStatisticsdayinfo } = this.statistics
    if (this.type === 1) return teamStatisticsinfo
    const day = teamStatisticsdayinfo?.[this.day]
    return (this.type === 3 ? day?.section[this.rzbm] : day) ?? {}
  }
}
