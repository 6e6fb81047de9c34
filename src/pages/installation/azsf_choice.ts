import { WorkerChooser, type WorkerFields } from '@/families/workers/worker-chooser'

/** 安装师傅 */
export default class ChooseFitters extends WorkerChooser {
  targets: WorkerFields = { 1: { client: { azsf: 'name' } }, 2: { installation: { azsf: 'name', azsfdh: 'phone', azsfgh: 'code' } } }
}
