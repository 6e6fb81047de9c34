/*
 * Lists service bills by day, state and progress. ServiceList does the work; the class supplies
 * the id of a row and the extra line on its card.
 */
import { dates, state } from '@/components/filters/declare'
import type { Detail } from '@/components/list/card'
import type { AfterSaleService } from '@/shared/kinds/aftersaleservice'
import { ServiceList } from '@/families/after-sales/service-list'

/** 服务单列表 */
export default class Services extends ServiceList {
  tabs = [dates('kdstartdate', 'kdenddate'), state(), this.progress]

  /**
   * The type leaves serviceId optional, so this relies on every listed row having one.
   */
  idOf({ serviceId }: AfterSaleService) { return serviceId! }
  protected details({ xsbm }: AfterSaleService): Detail[] { return [['销售部门', xsbm]] }
}
