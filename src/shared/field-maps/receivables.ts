import { pairs } from '.'

/** 收款单 */
export default {
  bills: pairs('receivablesId xtdh zbdh lczt kdrq zy'),
  client: pairs('khbm khmc lxr lxdh ssxq shdz xsqd khdj xsbmId xsbm ywyId ywy ywygh dgyId dgy dgygh jsr jsrId qfdz'),
  account: pairs('jszh skje'),
}
