import { pairs } from '.'

/** 历史单据 */
export default {
  bills: pairs('listId lczt xtdh zbdh kdrq bz'),
  client: pairs('khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbm xsbmId ywy ywygh ywyId dgy dgygh dgyId jsr jsrId'),
  orderdetail: pairs('rowno detailId=mxid ydlx yddh kdrq sywz spbm spmc ppmc spgg spdj pc sl=goods_num dw je=jhje dj=jhdj sm'),
}
