/*
 * Drives the list through fake fetches that answer from the offset and limit they get, and
 * compares the rows, the state and the offsets asked for. The cases cover growth to the end,
 * shifted rows, failures with a retry, and replies that come out of order.
 */
import { expect, test } from 'vitest'
import { Paging } from './paging'
import type { Reply } from './request'

type Range = { offset: number, limit: number }
/**
 * The total is 12 whatever the count, as a server would tell it with every page.
 */
const rows = (count: number): Reply<unknown> => ({ ok: true, code: 1, data: Array.from({ length: count }, (_, id) => id), total: 12 })

test('a list grows page by page until an empty one', async () => {
  const asked: number[] = []
  const list = new Paging<number>(async ({ offset }: Range) => {
    asked.push(offset)
    return rows([10, 2, 0][offset / 10]!)
  })
  await list.restart()
  expect([list.rows.length, list.total, list.state]).toEqual([10, 12, 'idle'])
  // The first call sets the state to loading before it waits, so the second one returns without a
  // request.
  await Promise.all([list.more(), list.more()])
  await list.more()
  await list.more()
  expect([list.rows.length, list.state, asked]).toEqual([12, 'done', [0, 10, 20]])
})

test('rows that others have moved onto a later page are not listed twice, and the list goes on', async () => {
  // The second page brings nothing new but isn't empty, so the list stays idle and goes on at
  // offset 6.
  const pages = [[5, 4, 3], [5, 4, 3], [3, 2, 1], []]
  const list = new Paging<number>(async ({ offset, limit }: Range) => ({ ok: true, code: 1, data: pages[offset / limit], total: 5 }), { limit: 3, idOf: (id) => id })
  await list.restart()
  for (const _ of pages) await list.more()
  expect([list.rows, list.state]).toEqual([[5, 4, 3, 2, 1], 'done'])
})

test('a page that failed is asked for again by the user alone, for what the rows answer', async () => {
  let online = false
  let search = 'a'
  const asked: string[] = []
  const list = new Paging<number, { search: string }>(async ({ offset }: Range, question) => {
    asked.push(question.search + offset)
    return offset && !online ? { ok: false, error: '请求失败！' } : rows(10)
  }, { question: () => ({ search }) })
  // Does nothing: before a first page has arrived there is no next one.
  await list.more()
  await list.restart()
  search = 'ab'
  // Only the first scroll sends a request; its error stops the other two.
  for (let scroll = 0; scroll < 3; scroll++) await list.more()
  expect([list.state, list.error, list.rows.length, list.asksAnew]).toEqual(['error', '请求失败！', 10, true])
  online = true
  await list.retry()
  expect([list.rows.length, asked]).toEqual([20, ['a0', 'a10', 'a10']])
})

test('a list that could not be brought up to date is asked for as a whole again', async () => {
  let online = true
  const list = new Paging<number>(async ({ limit }: Range) => online ? rows(limit) : { ok: false, error: '请求失败！' })
  await list.restart()
  await list.more()
  online = false
  await list.refresh()
  online = true
  // The retry repeats the range of 20 rows and empties the list when they arrive, so they replace
  // the old ones instead of making 40.
  await list.retry()
  expect([list.rows.length, list.state]).toEqual([20, 'idle'])
})

test('a reply that a newer load has overtaken is dropped', async () => {
  const answers: ((reply: Reply<unknown>) => void)[] = []
  const list = new Paging<number>(() => new Promise((resolve) => answers.push(resolve)))
  const [old, fresh] = [list.restart(), list.restart()]
  answers[1]!(rows(3))
  // The older load answers last and must not add its 9 rows.
  answers[0]!(rows(9))
  await Promise.all([old, fresh])
  expect(list.rows).toHaveLength(3)
})
