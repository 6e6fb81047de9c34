import { QuantityReturnLine } from '@/families/returns/return-line'

/** 数量退货明细 of a return that can't be changed */
export default class ShowQuantityReturnLine extends QuantityReturnLine {
  showsStandard = true
}
