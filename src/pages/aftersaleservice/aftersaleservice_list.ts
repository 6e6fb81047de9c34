import { dates, state } from '@/components/filters/declare'
import type { Detail } from '@/components/list/card'
import { ServiceList, type ServiceRow } from '@/families/after-sales/service-list'

interface ListedService extends ServiceRow {
  serviceId: number
}

/** 服务单列表 */
export default class Services extends ServiceList<ListedService> {
  tabs = [dates('kdstartdate', 'kdenddate'), state(), this.progress]

  idOf({ serviceId }: ListedService) { return serviceId }
  protected details({ xsbm }: ListedService): Detail[] { return [['销售部门', xsbm]] }
}
