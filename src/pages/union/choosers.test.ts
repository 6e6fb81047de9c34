/*
 * Opens two member choosers above a page that has the fields they write to, and checks what that
 * page holds after a choice. One takes at least one member and writes `memberinfo`; the other
 * writes `param`, even empty, or with `type=2` a single name into `gxcy`.
 */
import { beforeEach, expect, test } from 'vitest'
import { logInAs, openList, startBackend } from '../../../server/testing'
import type { Chooser } from '@/families/chooser/chooser'
import { feedback } from '@/shell/feedback'
import { front, open } from '@/shell/stack'

interface Member { member_id: number, cymc: string }
const declared = () => ({ isscreen: 0, gxcy: '', param: { ids: [1], sqcy: '旧' }, memberinfo: { list: [], name: '请选择', client: '7' } })

async function openChooser(address: string) {
  // The opener must lie below the chooser with its fields already in place, since the chooser
  // reads the earlier choice from there.
  const opener = Object.assign((await open('/pages/some/opener'))!, declared())
  const chooser = await openList<Chooser<Member>>(`/pages/${address}`)
  return { opener, chooser, rows: chooser.list.rows }
}

beforeEach(async () => {
  startBackend()
  await logInAs('admin')
})

test('customers are shared with at least one member; those chosen before are ticked, also after a search', async () => {
  const { opener, chooser, rows: [first, second] } = await openChooser('yixiang/choose_member')
  chooser.confirm()
  expect([feedback.toast, front()!.page]).toEqual(['请选择联盟成员信息！', chooser])
  chooser.tap(second!)
  await chooser.search()
  // Tapped second before first: the members are written in the order of the taps, and the tick
  // from before the search is still there.
  chooser.tap(first!)
  chooser.confirm()
  // `client` is left as it was; only the list and the name are replaced.
  const chosen = { list: [second, first], name: `${second!.cymc},${first!.cymc}`, client: '7' }
  expect([opener.memberinfo, front()!.page]).toEqual([chosen, opener])
  const again = await openList<Chooser<Member>>('/pages/yixiang/choose_member')
  again.confirm()
  expect(opener.memberinfo).toEqual(chosen)
})

test('nobody may be authorised as well; as a filter one member is taken at a tap, the company itself too', async () => {
  const share = await openChooser('union/choose_union')
  expect(share.chooser.chosen).toEqual([{ member_id: 1, cymc: '旧' }])
  share.chooser.selection.clear()
  share.chooser.confirm()
  expect([share.opener.param, share.opener.isscreen]).toEqual([{ ids: [], sqcy: '' }, 1])
  const filter = await openChooser('union/choose_union?type=2')
  filter.chooser.tap(filter.rows[0]!)
  expect([filter.opener.gxcy, front()!.page, share.rows.some(({ cymc }) => cymc === '云锦建材')]).toEqual(['云锦建材', filter.opener, false])
})
