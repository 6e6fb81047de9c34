/*
 * Tells ServedLinePicker how to read repair lines.
 */
import { ServedLinePicker } from './served-lines'

/** 选择维修明细 */
export default class ChooseRepairedLines extends ServedLinePicker {
  endpoint = 'maintenance_mxinfobyid' as const
  name = '选择维修明细'
  /**
   * id joins each line to its bill; workers and phones fill yfwsf and ysfdh.
   */
  work = { name: '维修单', bill: 'Maintenance', quantity: 'wxsl', id: 'maintenanceId', workers: 'wxsf', phones: 'sfdh' }
  figures: [string, string, boolean?][] = [['wxsl', '维修数量'], ['jfsl', '计费数量'], ['wxfdj', '维修费单价', true], ['wxfje', '维修费金额', true]]
}
