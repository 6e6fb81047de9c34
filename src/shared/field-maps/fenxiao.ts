import { pairs } from '.'

/** 分销订单 */
export default {
  bills: pairs('distributionId lczt slzt xtdh zbdh kdrq ddlx jsr jsrId bz tcsp'),
  client: pairs('khbm khmc lxr lxdh ssxq sxxqId shdz xsqd khdj xsbm xsbmId ywy ywygh ywyId dgy dgygh dgyId fhdd'),
  orderdetail: pairs(`
    mxid rowno sywz spbm spmc ppmc spgg spdj dw pc ps sl=goods_num xs bzdj jk jhdj jhje jqje pf sm xslb
    fzdw fzgg bzdw bzgg dz dzxj qxsl dhsl dhqx cksl`),
}
