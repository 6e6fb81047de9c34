import { pairs } from '.'

/** 预收款单 */
export default {
  bills: pairs('paymentId xtdh zbdh lczt kdrq skyj gydh dhje ysye hkye zy'),
  client: pairs('khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbmId xsbm ywyId ywy ywygh dgyId dgy dgygh jsr jsrId'),
  account: pairs('jszh ysje'),
}
