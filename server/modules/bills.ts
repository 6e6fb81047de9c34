import { billKinds, type BillDirectory } from '../../src/core/bill-kinds'
import { billModule } from '../core/bill-module'

/** Every kind of bill can be listed, opened, saved and committed; the modules of single kinds add what is theirs. */
export default Object.assign({}, ...Object.keys(billKinds).map((directory) => billModule(directory as BillDirectory)))
