import { pairs } from '.'

/** 销售退货单、数量销售退货单 */
export default {
  bills: pairs('returnId lczt tkzt wgzt xtdh zbdh kdrq thyj bz dnbz sjfs pczt'),
  client: pairs(`
    khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbm xsbmId ywy ywygh ywyId dgy dgygh dgyId jsr jsrId zdsjs
    sjsgh fhdd`),
  orderdetail: pairs(`
    returnId=id rowno mxid sywz spbm spmc ppmc spgg spdj pc ts xs ps sl=goods_num dw bzdj jqje jk jhdj
    jhje ckid ckbm ckmc cwid cwmc jyj thlb sm pf fzdw fzgg bzdw bzgg dz dzxj xslb ckrq ckdh cbdj ckmxid
    ckdid`),
}
