import { pairs } from '.'

/** 订货单、成本订货单 */
export default {
  bills: pairs(`
    orderId lczt sdyl xtdh zbdh kdrq ddlx dhyj gldh ckzt bz dnbz ysrq jszh ysje yysje shfs sjfs tcsp
    zdss`),
  client: pairs(`
    khbm khmc khId lxdh lxr ssxq shdz xsbm xsbmId xsqd khdj ywy ywyId ywygh dgy dgyId dgygh zdsjs sjsgh
    zdsjsId=zdsjs_id fhdd`),
  orderdetail: pairs(`
    orderId=id mxid spId=goodsId sywz spbm spmc spgg spdj xslb ts ps ppmc pc xs sl=goods_num dw bzdj
    jqje jk jhdj jhje cbdj cbje qtfy ckid ckmc ckbm cwid cwmc shrq sm xslx pf fzdw fzgg bzdw bzgg dz
    dzxj jyj jg cl az rowno tcmxid qxsl qxrq xnsp`),
  machininginfo: pairs(`
    orderId=id mxid detailId sywz jczbm jczgg jgqsl jgxq jghsl jglb jjdw jgdj jjsl jgje rowno tjgdj
    jglbId`),
  account: pairs('jszh ysje'),
}
