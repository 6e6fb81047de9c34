/*
 * Offers repairers to choose from.
 */
import { chooseRepairers } from '@/families/choosers/counterparts'
import { WorkerChooser } from '@/families/workers/worker-chooser'

/** 维修师傅 */
export default class ChooseRepairers extends WorkerChooser {
  /**
   * The type handed to the page decides the role.
   */
  get role() { return chooseRepairers.roleOf(this.given.type) }
}
