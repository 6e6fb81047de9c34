import type { Id } from '../id'
import type { FeeLine, JobHeader } from '../jobs'
import { served, type BillKind } from './kind'

/** 安装单 */
const installation = {
  name: '安装单', prefix: 'AZ', editor: '/pages/installation/add_installation', header: 'installation', id: 'installationId',
  record: 'upmsInstallationSheet', saved: 'upmsInstallationSheet',
  blocks: { items: { id: 'detailId', reply: 'upmsInstallationDetail', names: { bcazsl: 'goods_num', azfdj: 'jhdj', azfje: 'jhje' } } },
  endpoint: 'installation', rights: 'installation', bType: 10, billType: 300, ywdj: 9, required: served,
  lines: { type: 12, amount: true, stock: 'none' },
} as const satisfies BillKind

export default installation

export interface Installation extends JobHeader {
  installationId: Id
  /** 安装依据 */
  azyj: string
  /** 安装师傅 with their phones and codes */
  azsf: string
  azsfdh: string
  azsfgh: string
  /** 到货安装: 1 if so */
  dhaz: number
  /** 安装费总额, as the server adds it up */
  azfze: number
}

/** 安装明细; `ckid` is the delivered line. On the wire `goods_num` is `bcazsl`, `jhdj` `azfdj` and `jhje` `azfje`. */
export interface InstalledLine extends FeeLine {
  /** 计费数量 */
  jfsl: number | string
  /** 安装类别 */
  azlb: string
  /** 出库单价 */
  ckdj: number | string
  /** 本次安装业绩: what the installed goods were sold for */
  azyj: number | string
  /** 出库单号 and 出库日期 */
  ckdh: string
  ckrq: string
  /** 订货单号, and the line of the order */
  dhdh: string
  dhid: Id
}

declare module './index' {
  interface BillKinds { installation: typeof installation }
  interface Headers { installation: Installation }
  interface Rows { installation: { items: InstalledLine } }
}
