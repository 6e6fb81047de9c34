import { isBuilt } from '@/core/menu-tree'
import { post, type Reply } from '@/core/request'
import { jurisdiction, session } from '@/core/session'
import { read, remove, write } from '@/phone/store'
import { Page } from '@/shell/page'
import { open } from '@/shell/stack'

declare module '@/phone/store' {
  interface Stored {
    /** The keywords that were searched for, the oldest first */
    searchhistory: string[]
  }
}

interface Found {
  rows: { spbm: string, spmc?: string }[]
  total: number
}

/** A place where goods are looked up, and the page that tells more */
interface Section {
  title: string
  page: string
  right: string
  find: (search: string) => Promise<Found | undefined>
  found?: Found
}

/** What a reply brought, as far as it did */
function take<T>(reply: Reply<T>, rows: (data: T) => Found['rows'], total = (data: T) => rows(data).length): Found | undefined {
  return reply.ok ? { rows: rows(reply.data) ?? [], total: total(reply.data) } : undefined
}

const goods = (isfenxiao?: true): Section => ({
  title: '商品档案', page: '/pages/goodsrecord/goodsrecord_list', right: 'upms:goods:read',
  find: async (search) => take(await post('goosrecord_list', { search, offset: 0, limit: 3, isfenxiao }), ({ data }) => data, ({ total }) => total),
})

const forStaff = (): Section[] => [goods(), {
  title: '销售价格查询', page: '/pages/xhstatement/market_price', right: 'upms:intentionalBB:xsjgcx',
  find: async (search) => take(await post('standard_price_search', { search }), (rows) => rows),
}, {
  title: '库存汇总查询', page: '/pages/chstatement/inventory_summary', right: 'upms:kchzcx:read',
  find: async (search) => take(await post('search_summary_list', { search }), ({ rows }) => rows),
}]

const forDistributors = (): Section[] => [goods(true), {
  title: '查价格', page: '/pages/fenxiao/check_price', right: 'upms:FenxiaoCJG:read',
  find: async (search) => take(await post('standard_price_search', { search, isfenxiao: true }), (rows) => rows),
}, {
  title: '查库存', page: '/pages/fxstatement/check_inventory', right: 'upms:FenxiaoCKC:read',
  find: async (search) => take(await post('check_inventory_search', { search }), ({ rows }) => rows),
}]

/** Looks goods up in their records, the prices and the stock at once. */
export default class Search extends Page {
  val = ''
  searchhistory: string[] = read('searchhistory') ?? []
  /** What was searched for last. Once there is something, the history gives way to what is found. */
  searched = ''
  searching = false

  private searches = 0
  private sections = (session()?.distributor ? forDistributors() : forStaff()).filter(({ right, page }) => jurisdiction(right) && isBuilt(page))

  get issearch() { return Boolean(this.searched) }
  /** Some places have not told what they have. */
  get isIncomplete() { return !this.searching && this.sections.some(({ found }) => !found) }
  get results() { return this.sections.filter(({ found }) => found?.rows.length) }

  async searchevent(keyword = this.val) {
    const search = keyword.trim()
    if (!search) return
    this.val = this.searched = search
    if (!this.searchhistory.includes(search)) this.searchhistory.push(search)
    write('searchhistory', this.searchhistory)

    const mine = ++this.searches
    this.searching = true
    await Promise.all(this.sections.map(async (section) => {
      section.found = undefined
      const found = await section.find(search)
      if (mine === this.searches) section.found = found
    }))
    if (mine === this.searches) this.searching = false
  }

  ondel() {
    this.searchhistory = []
    return remove('searchhistory')
  }

  /** Opens the page of a section, with a goods code, the keyword or nothing. */
  onskip({ page }: Section, search?: string) {
    return open(page, { search })
  }
}
