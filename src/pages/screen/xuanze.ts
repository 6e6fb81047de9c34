import { choice, department, dictionary, district, employee, phone, text } from '@/components/filters/declare'
import type { Card } from '@/components/list/card'
import type { CustomerBlock } from '@/shared/parties'
import type { Endpoint } from '@/shared/endpoints'
import type { Written } from '@/core/write-back'
import { Chooser } from '@/families/chooser/chooser'

/** A delivery address with its customer */
export interface CustomerRow extends CustomerBlock {
  customerId: number
  addressId: number
  ssxqId: number
  /** 介绍人 */
  jsrbm?: string
  /** 设计师 */
  sjs?: string
  sjsbm?: string
  /** 项目经理 */
  xmjl?: string
  xmjlbm?: string
}

/** 选择客户 */
export default class ChooseCustomer extends Chooser<CustomerRow> {
  name = '选择客户'
  counted = false
  hint = '搜索客户编码、客户名称、联系人、联系电话、所属小区'
  adds = { page: '/pages/clientrecord/add_clientrecord', right: 'upms:customer:index:create' }

  private department = department('部门', 'xsbm')
  tabs = [this.department, choice('渠道', 'xsqd', dictionary('销售渠道')), choice('等级', 'khdj', dictionary('客户等级'))]
  filters = [
    text('客户编码', 'khbm'), text('客户名称', 'khmc'), text('联系人', 'lxr'), phone('联系电话', 'lxdh'), district(), text('送货地址', 'shdz'),
    employee('业务员', 'ywy', { kind: 'sales', within: this.department }), employee('导购员', 'dgy', { kind: 'sales', within: this.department }),
    text('介绍人', 'jsr'), text('设计师', 'sjs'), text('项目经理', 'xmjl'), text('说明', 'sm'),
  ]

  /** Follow-up visits choose among the customers that wait for one. */
  get endpoint(): Endpoint { return this.type === '7' ? 'choice_interview_list' : 'choiceclient_list' }

  body() { return { ...super.body(), qy: this.given.qy ?? false } }

  idOf(row: CustomerRow) { return row.addressId }

  card(row: CustomerRow): Card {
    const details: [string, unknown][] = [
      ['所属小区', row.ssxq], ['销售渠道', row.xsqd], ['客户等级', row.khdj], ['销售部门', row.xsbm], ['业务员', row.ywy], ['导购员', row.dgy],
      ...this.type === '7' ? [['介绍人', row.jsr], ['设计师', row.sjs], ['项目经理', row.xmjl]] as [string, unknown][] : [],
    ]
    return { title: row.khmc, subtitle: row.khbm, contact: [row.lxr === row.khmc ? '' : row.lxr, row.lxdh], address: row.shdz, details, folded: true }
  }

  write(row: CustomerRow): Written { return { isupdategys: true, ...this.fields(row) } }

  private fields(row: CustomerRow): Written {
    const { customerId, khbm, khmc, lxr, lxdh, shdz, xsbm, xsbmId, ywy, ywygh, ywyId, dgy, dgygh, dgyId } = row
    const { ssxq, ssxqId, xsqd, khdj, jsr, jsrbm, sjs, sjsbm, xmjl, xmjlbm } = row
    const client = {
      khId: customerId, khbm, khmc, lxr, lxdh, ssxq, ssxqId, shdz, xsqd, khdj, xsbm, xsbmId, ywy, ywygh, ywyId, dgy, dgygh, dgyId,
    }
    switch (this.type) {
      case '1': return { client, kehu_bianma_idx: true }
      case '7': return { client: { ...client, jsr, jsrbm, sjs, sjsbm, xmjl, xmjlbm }, kehu_bianma_idx: true }
      case '2': return { standardprice: { khbm, khmc } }
      case '4': return { glkh: khbm }
      case '5': return { task: { glkh: khbm }, client: { khmc, lxr, lxdh, shdz } }
      case '6': return {
        share: {
          khbm, khmc, khmcId: customerId, shdz, ftbm: xsbm, ftbmId: xsbmId, ftywy: ywy, ywygh, ftywyId: ywyId, ftdgy: dgy, dgygh, ftdgyId: dgyId,
        },
      }
      case '8': return { order: { khbm, khmc, shdz } }
      default: return {}
    }
  }
}
