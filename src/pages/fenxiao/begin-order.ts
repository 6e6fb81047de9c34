import { billKinds } from '@/shared/bill-kinds'
import { getNowDay } from '@/shared/dates'
import { getfenxiaokhfo, keepDistributor } from '@/core/distributor'
import { post } from '@/core/request'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** 下单: an order can only be made out to the distributor's own customer, whom the home may not have learned yet. */
export async function beginOrder() {
  if (!getfenxiaokhfo()) {
    const reply = await post('fenxiao', { startdate: getNowDay() })
    if (!reply.ok) {
      toast(reply.error)
      return
    }
    await keepDistributor(reply.data.khxx)
  }
  return open(billKinds.fenxiao.editor)
}
