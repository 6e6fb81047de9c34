/*
 * Turns a compact table of message texts into stored templates when the module loads, and adds one
 * greeting meant for many people. Templates for workmen take their codes from the shared config,
 * so that both sides name the same template; the others get a code from their place in the table.
 */
import type { SmsTemplate } from '../../src/shared/endpoints/sms'
import { workmanTemplates } from '../../src/shared/config/sms'

interface StoredTemplate extends SmsTemplate {
  /** 单发 to one person, 群发 to many */
  flag: '单发' | '群发'
  /** The SMS kind of the bills that it is for; none for messages without a bill */
  ywdj: string
}

/**
 * The codes come in pairs, first for a new job and then for a changed one. The index is the same
 * number as the ywdj of the texts that use them.
 */
const [driver, driverChanged] = workmanTemplates[8]!.codes
const [installer, installerChanged] = workmanTemplates[9]!.codes
const [repairer, repairerChanged] = workmanTemplates[10]!.codes

/** ${name} stands for that field of the bill; pcmx are the stops of a trip. */
const texts: [ywdj: number, mbmc: string, mbnr: string, mbdm?: string][] = [
  [1, '到店感谢', '感谢您光临本店，您关注的商品我们已为您留意，欢迎随时联系。'],
  [2, '订货确认', '尊敬的${khmc}，您的订货单${xtdh}已确认，合计${zje}元，我们将尽快为您备货。'],
  [2, '到货通知', '尊敬的${khmc}，您订购的商品（${xtdh}）已到货，请联系我们安排送货。'],
  [3, '预收款确认', '尊敬的${khmc}，已收到您的预付款${ysje}元，单号${xtdh}，感谢您的信任。'],
  [4, '出库通知', '尊敬的${khmc}，您的商品已出库，单号${xtdh}，将送至${shdz}，请保持电话畅通。'],
  [5, '采购通知', '${gysmc}您好，我司采购单${xtdh}已下达，请安排发货。'],
  [6, '预付款通知', '${gysmc}您好，我司已支付预付款，单号${xtdh}，请查收。'],
  [7, '收款确认', '尊敬的${khmc}，已收到您的货款${skje}元，单号${xtdh}，感谢您的支持。'],
  [7, '收款确认（附摘要）', '尊敬的${khmc}，已收到您的货款${skje}元，单号${xtdh}。${zy}'],
  [8, '送货通知', '您好，您的商品今日送货，请保持电话畅通并安排人员签收。'],
  [8, '改期通知', '您好，因天气原因您的送货将延后一天，给您带来不便，敬请谅解。'],
  [8, '派车通知', '您有新的送货任务${xtdh}，请于${yyrq}送货：${pcmx}', driver],
  [8, '派车变更', '送货任务${xtdh}有变更，请以此为准，${yyrq}送货：${pcmx}', driverChanged],
  [9, '安装预约', '尊敬的${khmc}，您的安装单${xtdh}已派工，师傅将提前与您联系。'],
  [9, '安装派工', '您有新的安装单${xtdh}，地址${shdz}，请联系客户${lxr}。', installer],
  [9, '安装改派', '安装单${xtdh}已改派给您，地址${shdz}，请联系客户${lxr}。', installerChanged],
  [10, '维修预约', '尊敬的${khmc}，您的维修单${xtdh}已受理，师傅将提前与您联系。'],
  [10, '维修派工', '您有新的维修单${xtdh}，地址${shdz}，请联系客户${lxr}。', repairer],
  [10, '维修改派', '维修单${xtdh}已改派给您，地址${shdz}，请联系客户${lxr}。', repairerChanged],
  [11, '回访问候', '尊敬的${khmc}，感谢您选择我们，如需售后服务请随时联系。'],
]

/**
 * The index counts rows that have a code of their own too: 改期通知 is YJ_1011, and after two driver
 * templates 安装预约 is YJ_1014. A row put in between renumbers those after it.
 */
export const sampleTemplates: StoredTemplate[] = [
  ...texts.map(([ywdj, mbmc, mbnr, mbdm], index) => ({
    mbdm: mbdm ?? `YJ_${1001 + index}`, mbmc, mbnr: `【云锦建材】${mbnr}`, sypp: '全部品牌', flag: '单发' as const, ywdj: String(ywdj),
  })),
  { mbdm: 'YJ_2001', mbmc: '节日问候', mbnr: '【云锦建材】祝您节日快乐，阖家安康！', sypp: '全部品牌', flag: '群发', ywdj: '' },
]
