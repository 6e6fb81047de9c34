import { WorkerChooser, type WorkerFields } from '@/families/workers/worker-chooser'

/** 选择施工师傅 */
export default class ChooseBuilders extends WorkerChooser {
  targets: WorkerFields = { 1: { client: { sgsf: 'name' } }, 2: { order: { sgsf: 'name', sfbm: 'code' } } }
}
