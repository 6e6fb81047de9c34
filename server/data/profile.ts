/*
 * Fills in the contact data of the sample company and makes one store row for each shop under 门店.
 */
import type { CompanyMaster, StoreRow } from '../../src/shared/endpoints/company'
import type { Company } from '../company/company'

/** What the company tells about itself; its short name stands with the company. */
interface Profile {
  master: Omit<CompanyMaster, 'qyjc'>
  stores: StoreRow[]
}

/**
 * Matched to the shops by position, so their order must follow the department tree. A fourth shop
 * would get an empty address.
 */
const addresses = ['红旗路88号', '迎宾大道建材城A区12号', '科技一路206号']

export function sampleProfile({ departments, newId }: Company): Profile {
  // The department must stand directly below the company, otherwise this throws.
  const shops = departments.children.find(({ name }) => name === '门店')!.children
  return {
    master: {
      qywz: 'www.yunjin.example', lxr: '周建国', lxsj: '13800138000', dzyx: 'office@yunjin.example', lxdh: '0757-82000000', lxcz: '0757-82000001',
      lxdz: '季华路100号云锦大厦6层', bz: '',
      province: '广东省', provinceId: '440000', city: '佛山市', cityId: '440600', district: '禅城区', districtId: '440604',
    },
    stores: shops.map(({ organizationId, name }, index) => ({
      detailId: newId(), rowno: index + 1, bmId: organizationId, bmmc: name, lxdh: `0757-8200010${index}`, lxcz: '',
      lxdz: addresses[index] ?? '', sm: index ? '' : '总店，周一至周日 9:00-18:30',
    })),
  }
}
