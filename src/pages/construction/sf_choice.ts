import { chooseBuilders } from '@/families/choosers/counterparts'
import { WorkerChooser } from '@/families/workers/worker-chooser'

/** 选择施工师傅 */
export default class ChooseBuilders extends WorkerChooser {
  /** Building is done by other firms. */
  protected get wanted() { return '' }
  get role() { return chooseBuilders.roleOf(this.given.type) }
}
