import { fill, type WriteTable } from '@/families/chooser/write-table'
import { CounterpartChooser, withoutCustomers, type Counterpart } from '@/families/record/counterpart-chooser'

/** 司机 (1), and who is paid for 运输 (2), 搬运 (3) and 其他 (4) */
const targets: WriteTable<'code' | 'name' | 'phone'> = {
  1: { order: { sjbm: 'code', sjxm: 'name', sjdh: 'phone' } },
  2: { order: { ysbm: 'code', ysgs: 'name' } },
  3: { order: { bybm: 'code', bygs: 'name' } },
  4: { order: { qtbm: 'code', qtgs: 'name' } },
}

/** 选择往来单位 for a delivery trip */
export default class ChooseTripParty extends CounterpartChooser {
  kinds = withoutCustomers

  write(row: Counterpart) {
    const party = this.partyOf(row)
    return fill(targets, this.type, (field) => party[field])
  }
}
