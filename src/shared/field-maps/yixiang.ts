import { pairs } from '.'

/** 意向客户 */
export default {
  bills: pairs('customerId khbm khly jsr zxgs gzzt lczt ztgxrq zxjd gxrq bbdh cjje ygpl bz bbrq sysId'),
  client: pairs('khmc lxr lxdh ssxq ssxqId shdz xsqd khdj bbbm bbbmId bbywy ywygh bbywyId bbdgyId bbdgy dgygh'),
  record: pairs('trackId=id rowno gzrq=day jsr lxr lxfs qtlr=note zxjd=progress xcgzrq=next'),
  orderdetail: pairs(`
    rowno mxid spId=goodsId sywz spbm spmc ppmc spgg spdj shhkj=pc ts ps xs sl=goods_num dw bzdj
    zqje=jqje zk=jk zhdj=jhdj zhje=jhje ckid ckmc ckbm cwid cwmc shrq xslx=xslb sm pf fzdw fzgg bzdw
    bzgg dz dzxj`),
}
