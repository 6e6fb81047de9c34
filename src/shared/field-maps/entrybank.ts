import { pairs } from '.'

/** 入库单、数量入库单 */
export default {
  bills: pairs('storageId lczt xtdh zbdh kdrq fkzt rkyj gldh bz'),
  client: pairs('gysbm gysmc ysbm ysgs zyf bybm bygs zzxf qtbm qtdw qtzfy jsr jsrId'),
  orderdetail: pairs(`
    detailId=mxid rowno spbm spmc ppmc spgg spdj pc ts xs ps sl=goods_num dw bzjj zk zqje cgdj cgje ckbm
    ckmc ckId=ckid cwmc cwId=cwid cglb sm yf zxf qtfy rkdj rkje pf fzdw fzgg bzdw bzgg dz dzxj dhdh dhid
    qgdh qgid cgdh cgid`),
}
