/*
 * Makes fourteen sample service bills, three days apart, from 39 days ago until today. It reads
 * the customers from effective deliveries and the people from users and staff, so those must be in
 * the company first. Each bill gets its records, then its latest service is taken over and photos
 * are attached.
 */
import { billKinds } from '../../src/shared/bill-kinds'
import { dayAfter, getNowDay } from '../../src/shared/dates'
import { takeLatestService } from '../people/after-sales'
import { attach } from '../company/attachments'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { customerOf } from '../company/customers'
import { pick } from '../calls/select'
import { pictureOf } from './pictures'
import { Random } from './random'

const complaints = ['厨房地砖有两片空鼓', '卫生间地漏返味', '木地板踢脚线松动', '客厅砖缝填缝剂脱落', '阳台砖色差，客户要求更换', '室内门关不严']
const works = ['上门查看并拍照，已向仓库申请备件', '更换了破损的砖，等干透后再填缝', '重新打胶固定，客户在场确认', '调整了合页，顺便教客户保养']

/** 服务单 of the last weeks, for people to whom goods were delivered: the latest are still open, and some are due */
export function sampleServices(company: Company) {
  const { bills, customers, goods, newId, staff, users } = company
  const random = new Random(22101)
  // The loop goes round these customers again if there are fewer than fourteen; there must be at
  // least one, or no customer is found.
  const served = [...new Set(bills.effective('delivery').map(({ header }) => header.khbm))]
  // Only users with an employee are kept, which is what `employee!` further down relies on.
  const agents = users.filter(({ employee, kq }) => employee && !kq)
  const fitters = staff.filter(({ drzw }) => drzw === '安装师傅')

  for (let index = 13; index >= 0; index--) {
    const customer = customers.find(({ khbm }) => khbm === served[index % served.length])!
    const [address] = customer.addresses
    const party: Row = { ...customerOf(customer), ...pick(address, ['jsr', 'jsrbm', 'sjs', 'sjsbm', 'xmjl', 'xmjlbm']) }
    const [{ userId, realname, employee }, fitter] = [random.pick(agents), random.pick(fitters)]
    const kdrq = dayAfter(getNowDay(), -index * 3)
    // The seven oldest are over, the seven latest still open.
    const isOver = index > 6
    const record = (fwrq: string, fwnr: string, fwjd: string, xcfwrq: string): Row =>
      ({ detailId: newId(), userId, fwrq, fwnr, fwjd, xcfwrq, fwzy: realname, jsr: realname, lxr: party.lxr, lxfs: party.lxdh })
    const first = record(kdrq, random.pick(complaints), '待处理', dayAfter(kdrq, 3))
    // An open one comes due 5 to 20 days after its start: the one begun 18 days ago may be overdue
    // or have 2 days left.
    const second = record(dayAfter(kdrq, 3), random.pick(works), isOver ? '已处理' : '处理中', dayAfter(kdrq, isOver ? 180 : random.whole(5, 20)))
    // Records stand newest first; today's bill has only the complaint.
    const bill = bills.add('aftersaleservice', {
      ...party, kdrq, lczt: isOver ? '生效' : '制订', fwzy: realname, fwzyId: employee!.employId, azsf: fitter?.xm ?? '', azsfbm: fitter?.gh ?? '',
      bz: index % 4 ? '' : '上门前先电话联系', cjr: realname, cjr_id: userId,
    }, { upmsAftersaleserviceDetail: index ? [second, first] : [first] })
    takeLatestService(bill)
    // 0 to 3 photos, which belong to the complaint and not to the visit after it.
    for (let photo = index % 4; photo > 0; photo--) attach(company, { billId: first.detailId, billType: billKinds.aftersaleservice.billType! }, pictureOf(random.pick(goods)))
  }
}
