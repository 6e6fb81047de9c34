import { pairs } from '.'

/** 客户档案 */
export default {
  client: pairs(`
    customerId khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbmId xsbm ywyId ywygh ywy dgyId dgygh dgy bz
    cjrq sjc`),
  regulator: pairs('yjed xyed yerq qcyf qcyfk qkdh qy'),
  address: pairs(`
    rowno addressId customerId lxr lxdh provinceId cityId districtId szdq ssxqId ssxq shdz khsr jsrbm
    jsr sjsbm sjs xmjlbm xmjl sm wgzt`),
}
