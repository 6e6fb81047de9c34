import { sent } from './input'

export type Pair = readonly [key: string, field: string]

/** "key" where the server and the page call a value by the same name, else "key=field". */
const pairs = (text: string): Pair[] => text.trim().split(/\s+/).map((pair) => {
  const [key, field = key] = pair.split('=') as [string, string?]
  return [key, field]
})

/**
 * How the server names the fields of a page, for each kind and each section of its record.
 * The order is that of the keys in a saved body.
 */
export const BillFieldMaps = {
  /** 订货单、成本订货单 */
  order: {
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
  },
  /** 意向客户 */
  yixiang: {
    bills: pairs('customerId khly jsr zxgs gzzt lczt ztgxrq zxjd gxrq bbdh cjje ygpl bz bbrq sysId'),
    client: pairs('khbm khmc lxr lxdh ssxq ssxqId shdz xsqd khdj bbbm bbbmId bbywy ywygh bbywyId bbdgyId bbdgy dgygh'),
    record: pairs('trackId rowno gzrq jsr lxr lxfs qtlr zxjd xcgzrq'),
    goods: pairs(`
      rowno mxid spId=goodsId sywz spbm spmc ppmc spgg spdj shhkj=pc ts ps xs sl=goods_num dw bzdj
      zqje=jqje zk=jk zhdj=jhdj zhje=jhje ckid ckmc ckbm cwid cwmc shrq xslx=xslb sm pf fzdw fzgg bzdw
      bzgg dz dzxj`),
  },
  /** 分销订单 */
  fenxiao: {
    bills: pairs('distributionId lczt slzt xtdh zbdh kdrq ddlx jsr jsrId bz tcsp'),
    client: pairs('khbm khmc lxr lxdh ssxq sxxqId shdz xsqd khdj xsbm xsbmId ywy ywygh ywyId dgy dgygh dgyId fhdd'),
    orderdetail: pairs(`
      mxid rowno sywz spbm spmc ppmc spgg spdj dw pc ps sl=goods_num xs bzdj jk jhdj jhje jqje pf sm xslb
      fzdw fzgg bzdw bzgg dz dzxj qxsl dhsl dhqx cksl`),
  },
  /** 入库单、数量入库单 */
  entrybank: {
    bills: pairs('storageId lczt xtdh zbdh kdrq fkzt rkyj gldh bz'),
    client: pairs('gysbm gysmc ysbm ysgs zyf bybm bygs zzxf qtbm qtdw qtzfy jsr jsrId'),
    orderdetail: pairs(`
      detailId=mxid rowno spbm spmc ppmc spgg spdj pc ts xs ps sl=goods_num dw bzjj zk zqje cgdj cgje ckbm
      ckmc ckId=ckid cwmc cwId=cwid cglb sm yf zxf qtfy rkdj rkje pf fzdw fzgg bzdw bzgg dz dzxj dhdh dhid
      qgdh qgid cgdh cgid`),
  },
  /** 出库单、数量出库单 */
  delivery: {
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
  },
  /** 销售退货单、数量销售退货单 */
  returndetail: {
    bills: pairs('returnId lczt tkzt wgzt xtdh zbdh kdrq thyj bz dnbz sjfs pczt'),
    client: pairs(`
      khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbm xsbmId ywy ywygh ywyId dgy dgygh dgyId jsr jsrId zdsjs
      sjsgh fhdd`),
    orderdetail: pairs(`
      returnId=id rowno mxid sywz spbm spmc ppmc spgg spdj pc ts xs ps sl=goods_num dw bzdj jqje jk jhdj
      jhje ckid ckbm ckmc cwid cwmc jyj thlb sm pf fzdw fzgg bzdw bzgg dz dzxj xslb ckrq ckdh cbdj ckmxid
      ckdid`),
  },
  /** 预收款单 */
  advancereceived: {
    bills: pairs('paymentId xtdh zbdh lczt kdrq skyj gydh dhje ysye hkye zy'),
    client: pairs('khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbmId xsbm ywyId ywy ywygh dgyId dgy dgygh jsr jsrId'),
    account: pairs('jszh ysje'),
  },
  /** 客户档案 */
  clientrecord: {
    client: pairs(`
      customerId khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbmId xsbm ywyId ywygh ywy dgyId dgygh dgy bz
      cjrq sjc`),
    regulator: pairs('yjed xyed yerq qcyf qcyfk qkdh qy'),
    address: pairs(`
      rowno addressId customerId lxr lxdh provinceId cityId districtId szdq ssxqId ssxq shdz khsr jsrbm
      jsr sjsbm sjs xmjlbm xmjl sm wgzt`),
  },
  /** 供应商档案 */
  supplier: {
    supplier: pairs('providerId gysbm gysmc wlxz lxr lxdh lxdz khyh yhhm yhzh bz'),
    regulator: pairs('yerq qcyf qcyfk qy'),
  },
  /** 收款单 */
  receivables: {
    bills: pairs('receivablesId xtdh zbdh lczt kdrq zy'),
    client: pairs('khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbmId xsbm ywyId ywy ywygh dgyId dgy dgygh jsr jsrId qfdz'),
    account: pairs('jszh skje'),
  },
  /** 历史单据 */
  historydetail: {
    bills: pairs('listId lczt xtdh zbdh kdrq bz'),
    client: pairs('khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbm xsbmId ywy ywygh ywyId dgy dgygh dgyId jsr jsrId'),
    orderdetail: pairs('rowno detailId=mxid ydlx yddh kdrq sywz spbm spmc ppmc spgg spdj pc sl=goods_num dw je=jhje dj=jhdj sm'),
  },
  /** 套餐价格. The figures of its lines, as those of 促销价格, have two names each; what is stored under the second one counts. */
  group: {
    bills: pairs('groupId lczt cxrqc cxrqd tcmc cxbm cxbmId xsqd khdj tcdj bz'),
    client: [] as Pair[],
    orderdetail: pairs(`
      rowno detailId=mxid goodsId spbm spmc spgg ppmc dw spdj pc goods_num sl=goods_num bzdj jqje yjje=jqje
      jk cxjk=jk jhdj cxdj=jhdj jhje cxje=jhje xslb sm ckid ckbm ckmc cwid cwmc`),
  },
  /** 促销价格 */
  promotion: {
    bills: pairs('priceId lczt cxrqc cxrqd cxyj cxbm cxbmId cxqd bz'),
    client: [] as Pair[],
    orderdetail: pairs(`
      rowno detailId=mxid goodsId spbm spmc spgg ppmc dw spdj pc goods_num bzdj jk cxjk=jk jhdj cxdj=jhdj
      xslb sm ckid ckbm ckmc cwid cwmc`),
  },
}

type Values = Record<string, unknown>

export const isEmpty = (value: unknown): boolean => value === undefined || value === null || value === ''

/** What the server gets of a record: `empty` decides what becomes of a field without a value; left out by default. */
export function toServer(map: Pair[], record: Values, empty: (value: unknown) => unknown = () => undefined): Values {
  const body: Values = {}
  for (const [key, field] of map) {
    const value = isEmpty(record[field]) ? empty(record[field]) : sent(record[field])
    if (value !== undefined) body[key] = value
  }
  return body
}

/** Without the figures that are 0 and the switches that are off: the server takes them as missing. */
export const withoutZeros = (body: Values): Values => Object.fromEntries(Object.entries(body).filter(([, value]) => value !== 0 && value !== false))

/** The fields of a page out of a record of the server; those without a value are left out. */
export function fromServer(map: Pair[], record: Values): Values {
  return Object.fromEntries(map.filter(([key]) => !isEmpty(record[key])).map(([key, field]) => [field, record[key]]))
}
