/*
 * Tells ServedLinePicker how to read installation lines.
 */
import { ServedLinePicker } from './served-lines'

/** 选择安装明细 */
export default class ChooseInstalledLines extends ServedLinePicker {
  endpoint = 'installation_mxinfobyid' as const
  name = '选择安装明细'
  /**
   * bill makes the reply keys upmsInstallationSheet and upmsInstallationDetail; quantity becomes
   * wxsl.
   */
  work = { name: '安装单', bill: 'Installation', quantity: 'bcazsl', id: 'installationId', workers: 'azsf', phones: 'azsfdh' }
  figures: [string, string, boolean?][] = [['bcazsl', '安装数量'], ['jfsl', '计费数量'], ['azfdj', '安装费单价', true], ['azfje', '安装费金额', true]]
}
