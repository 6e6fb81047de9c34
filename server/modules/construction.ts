/*
 * A bill without rules of its own; billModule does all the work.
 */
import { billModule } from '../kinds/bill-module'

export default billModule('construction', {
  search: ['xtdh', 'zbdh', 'khbm', 'khmc', 'sgsf', 'bz'],
  asked: { bz: 'zy' },
})
