import { pairs } from '.'

/** 供应商档案 */
export default {
  supplier: pairs('providerId gysbm gysmc wlxz lxr lxdh lxdz khyh yhhm yhzh bz'),
  regulator: pairs('yerq qcyf qcyfk qy'),
}
