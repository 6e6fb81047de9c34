import { WorkerChooser, type WorkerFields } from '@/families/workers/worker-chooser'

/** 维修师傅 */
export default class ChooseRepairers extends WorkerChooser {
  targets: WorkerFields = { 1: { client: { wxsf: 'name' } }, 2: { maintenance: { wxsf: 'name', sfdh: 'phone', sfgh: 'code' } } }
}
