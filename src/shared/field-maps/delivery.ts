import { pairs } from '.'

/** 出库单、数量出库单 */
export default {
  bills: pairs(`
    deliveryId lczt skzt zhzt pczt wgzt xtdh zbdh kdrq ckyj dhdId dhdh dhzbdh dhrq ddlx tcsp bz
    dnbz hkye sjfs shfs`),
  client: pairs(`
    khbm khmc khId lxr lxdh ssxq shdz xsqd khdj xsbm xsbmId ywy ywygh ywyId dgy dgygh dgyId jsr jsrId
    zdsjs sjsgh fhdd`),
  orderdetail: pairs(`
    deliveryId=id rowno mxid sywz spbm spmc ppmc spgg spdj pc ts xs ps sl=goods_num dw bzdj jqje jk jhdj
    jhje ckid ckbm ckmc cwid cwmc xslb jyj jg az sm pf fzdw fzgg bzdw bzgg dz dzxj thsl thglsl thwglsl
    thje thglje thwglje azsl azglsl azwglsl dhdid dhmxid dhdh dhrq tcmxid ckjj`),
  machininginfo: pairs('rowno deliveryId=id detailId mxid sywz jczbm jczgg jgqsl jgxq jghsl jglb jjdw jjsl jgdj jgje'),
}
