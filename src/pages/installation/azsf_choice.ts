/*
 * Lets the user choose fitters in the shared worker chooser, with the role derived from the type
 * that the page was given.
 */
import { chooseFitters } from '@/families/choosers/counterparts'
import { WorkerChooser } from '@/families/workers/worker-chooser'

/** 安装师傅 */
export default class ChooseFitters extends WorkerChooser {
  get role() { return chooseFitters.roleOf(this.given.type) }
}
