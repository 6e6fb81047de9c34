/*
 * Opens every searchable list page against the sample company and checks that the server finds
 * what the pages offer to look for. `openLists` yields the pages one at a time, and both tests
 * draw on it, each with a fresh backend and a login of its own. The first test turns the words of
 * a search hint into fields through `named`, then searches for a value taken from the listed rows.
 * The second skips the search box and posts filter values straight to the endpoint. Both gather
 * their misses and compare them at the end, so one run reports all of them.
 */
import { expect, test, vi } from 'vitest'
import { ChooserFilter, OptionsFilter, RecordFilter, TextFilter, TreeFilter, TypedChooserFilter } from '../src/components/filters/filter'
import { post } from '../src/core/request'
import { ListPage } from '../src/families/list/list-page'
import { scripts } from '../src/shell/all-pages'
import { stack } from '../src/shell/stack'
import type { Row } from './company/bill-store'
import type { Company } from './company/company'
import { recordsOf as officeRecords } from './kinds/office'
import { tradersOf } from './data/traders'
import { sharedWith } from './people/shared-customers'
import { pick } from './calls/select'
import { logInAs, openList, startBackend } from './testing'

type Listing = ListPage<Row> & { list: { rows: Row[] } }
interface Reading { read: (reply: unknown) => { rows: Row[] } }

/** Where a row holds what the hint of a search names */
const named = Object.fromEntries(`
  单号 bXtdh/xtdh, 商品 spbm zjm spmc spgg, 客户 khbm khmc, 供应商 gysbm gysmc, 备注 ytsm/sm/bz, 摘要 zy/bz, 说明 sm
  商品编码 spbm, 助记码 zjm, 商品名称 spmc, 商品规格 spgg, 规格 spgg, 品牌 ppmc, 品牌名称 ppmc, 品牌编码 ppbh, 批次色号 pc, 色号 pc
  客户编码 khbm, 客户名称 khmc, 客户信息 khbm khmc, 联系人 lxr, 联系电话 lxdh, 电话 gzdh/phone/lxdh, 地址 xzdz/shdz, 送货地址 shdz, 所属小区 ssxq, 小区名称 xqmc
  编号 bh/zhbm, 编码 wlbm/khbm, 名称 mc/zhmc/tcmc/mbmc/ckmc/wldw/name/jgmc/headshipName/spmc/ppmc/khmc, 类别 pplb/ls/szlb/sqlb/mc, 类别名称 name, 支出类别 name
  部门 zrbm sqbm cxbm zxbm rzbm organizationFullName, 部门名称 rzbm name, 机构名称 name, 分支机构 szjg, 销售部门 xsbm, 渠道 xsqd cxqd, 机构 jzjg, 月度 jzyd
  姓名 xm realname yhxm, 审批人姓名 realname, 员工名称 xm, 员工编码 gh, 工号 gh, 邮箱 dzyx, 经手人 jsr, 报销人 xm, 请购人 qgr, 请购部门 qgbm, 服务专员 fwzy, 施工师傅 sgsf, 师傅 azsf wxsf, 司机 sjxm
  账户 dczh drzh, 账号编码 zhbm, 账号名称 zhmc, 开户银行 khyh, 银行户名 yhhm, 供应商编码 gysbm, 供应商名称 gysmc, 往来单位 wlmc, 往来编码 wlbm, 往来名称 wldw, 单位名称 jgdw
  仓库编码 ckbm, 仓库名称 ckmc, 仓位 cwmc, 仓位名称 cwmc, 套餐名称 tcmc, 套餐 tcmc, 加工名称 jgmc, 方案 tcfa, 岗位 zxgw, 岗位名称 headshipName, 考勤组名称 mc
  日志 jrwcgz czrz, 计划 gzjh, 工作计划内容 gzjh, 请假类型 qjlx, 请假事由 qjsy, 主题 ggzt, 内容 text messageBody, 标题 messageTitle, 类型 messageType, 任务类型 rwlx, 任务主题 rwzt, 任务需求 rwxq
  适应品牌 sypp, 模板编码 mbdm, 模板名称 mbmc, 模板内容 mbnr, 共享人 gxr, 联盟成员 cymc, 用户名 username, 账号 czzh username, 表单 czbd, 角色 roleNames, ip ip, 消息内容 newcontent
`.trim().split(/,\s*|\n\s*/).map((entry) => entry.split(' ')).map(([name, ...fields]) => [name, fields]))

/** What rows stand for, by the field that names it: a search looks at whole records, of which a list shows a part. */
function recordsOf(company: Company): Record<string, Row[]> {
  const headers = company.bills.rows.filter(({ xtdh, lczt }) => xtdh && lczt)
  // The customer's own fields are spread last and win over those of the first address. The first
  // bill with the same `khbm` lends its `xtdh`, since customers are searched by bill number too.
  const customers = company.customers.map(({ addresses, ...customer }) => ({ ...addresses[0], xtdh: headers.find(({ khbm }) => khbm === customer.khbm)?.xtdh, ...customer }))
  return { xtdh: headers, customerId: headers, spbm: company.goods, ppmc: company.brands, gh: company.staff, khbm: customers, unionId: sharedWith(company).map(({ row }) => row) }
}

// A chooser that asks for what its bill says can't be opened alone.
vi.spyOn(console, 'error').mockReturnValue()

/** Opens the lists that can be searched, one after the other; `queries` are for those that list nothing by themselves. */
async function* openLists(queries: Row[] = []): AsyncGenerator<[address: string, page: Listing]> {
  for (const [path, load] of Object.entries(scripts)) {
    const { default: PageClass } = await load()
    if (!(PageClass?.prototype instanceof ListPage) || !(new PageClass() as ListPage).hint) continue
    // The bare page is tried first; the queries only get their turn while it lists nothing.
    for (const query of [undefined, ...queries]) {
      // Emptied in place, as the shell holds this same array: each page must open without those
      // before it.
      stack.splice(0)
      const page = await openList<Listing>(path.slice(2, -3), query)
      // What a customer has done is asked for from their record.
      if (!page.list.rows.length || (page as Row).khbm === '') continue
      // The generator rests here while a test works with the page, so the next one opens only when
      // the test is done with it.
      yield [path.slice(9, -3), page]
      break
    }
  }
}

test('every list finds a row by each thing that its search names', async () => {
  const { company } = startBackend()
  await logInAs('admin')
  const { bills, brands, accounts, costCategories, parameters, network, staff, customers: [customer] } = company
  // What the sample company says of nobody
  const [note, records] = [{ bz: '加急', sm: '加急' }, officeRecords(company, 'plan', 'journal').map(({ fields }) => fields)]
  const silent: Row[] = [...bills.rows, ...brands, ...accounts, ...costCategories, ...parameters, ...network.members, ...records]
  // Only fields that are there but empty get the note; a row without the field stays without it.
  for (const row of silent) for (const field of ['bz', 'sm'] as const) if (row[field] === '') row[field] = note[field]
  for (const row of [tradersOf(company)[0], bills.of('interview')[0]!.header]) Object.assign(row!, note)
  Object.assign(bills.of('cost')[0]!.header, pick(customer!, ['khbm', 'khmc']))
  Object.assign(staff[0]!, { xzdz: '长江路1号' })
  // Where several records share a key, the last one stays in the map. Records lacking the field
  // land under `undefined`, which `whole` never looks up.
  const behind = Object.entries(recordsOf(company)).map(([field, rows]) => [field, new Map(rows.map((row) => [row[field], row]))] as const)
  // The listed row comes last, so what it shows wins over the records behind it. Only its own keys
  // are followed: a bill's `khbm` brings in the customer if the row itself has it.
  const whole = (row: Row): Row => Object.assign({}, ...behind.map(([field, rows]) => row[field] && rows.get(row[field])), row)
  // Choosers ask for what belongs to a bill.
  const queries = (['dinhuo', 'delivery', 'purchase', 'requisition', 'installation', 'maintenance', 'allotment'] as const).map((kind) => {
    const { id, header } = bills.effective(kind)[0]!
    return { id, ckbm: 'CK01', spbm: '100001', type: 1, ...pick(header, ['xtdh', 'khbm', 'shdz', 'gysbm', 'dwbm']) }
  })
  const [missed, known] = [[] as string[], new Set<string>()]
  for await (const [address, page] of openLists(queries)) {
    // Taken before the first search, as each search changes what the page lists.
    const rows = page.list.rows.map(whole)
    const { hint, endpoint } = page
    if (known.has(endpoint + hint)) continue
    known.add(endpoint + hint)
    // 请输入客户名称、联系电话 becomes 客户名称 and 联系电话: the first is looked for in `khmc`, the second in the
    // first of `gzdh`, `phone` and `lxdh` that some row has filled.
    for (const name of hint.replace(/^请?(搜索|输入)/, '').split('、').filter(Boolean)) {
      // Of names with a slash between them a list has one.
      const fields = (named[name] ?? []).flatMap((names) => names.split('/').filter((field) => rows.some((row) => row[field])).slice(0, 1))
      // A word that `named` lacks is a miss, and so is one whose fields are empty in all rows.
      if (!fields.length) missed.push(`${address} ${name}`)
      for (const field of fields) {
        page.searchinfo = String(rows.find((row) => row[field])![field])
        await page.search()
        if (!page.list.rows.some((row) => String(whole(row)[field]) === page.searchinfo)) missed.push(`${address} ${name} ${field} ${page.searchinfo}`)
      }
    }
  }
  // The count keeps the test from passing when hardly any list has opened.
  expect([missed, known.size > 100]).toEqual([[], true])
}, 100_000)

test('what was chosen is found as a whole, what was typed in part', async () => {
  startBackend()
  await logInAs('admin')
  const [wrong, asked] = [[] as string[], new Map<string, number>()]
  for await (const [address, page] of openLists()) for (const filter of [...page.tabs, ...page.filters]) {
    if (![ChooserFilter, OptionsFilter, RecordFilter, TextFilter, TreeFilter].some((kind) => filter instanceof kind)) continue
    const { key } = filter as TextFilter
    const isTyped = filter instanceof TextFilter || filter instanceof TypedChooserFilter
    const value = page.list.rows.map((row) => row[key]).find((one) => typeof one === 'string' && one.length > 1)?.split(',')[0]
    // Counted by key and by way of matching, so each pair is tried on four lists at most.
    const times = asked.get(key + isTyped) ?? 0
    // Some lists show it for all that ask alike, and one asks by ids.
    if (!value || times > 3 || address === 'xsstatement/daily') continue
    asked.set(key + isTyped, times + 1)
    const holds = async (text: string) => {
      // The page's own parameters go along, with just this one replaced.
      const reply = await post(page.endpoint, { ...page.asked, [key]: text })
      return reply.ok && (page as unknown as Reading).read(reply).rows.some((row) => String(row[key]).split(',').includes(value))
    }
    // With 100001 listed, 100001 must find it in any filter, while 10000 must find it where people
    // type and must not where they choose.
    if (!await holds(value) || await holds(value.slice(0, -1)) !== isTyped) wrong.push(`${address} ${filter.label} ${value}`)
  }
  expect(wrong).toEqual([])
}, 100_000)
