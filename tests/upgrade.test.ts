/*
 * Feeds made-up release notes to the update dialog and compares the HTML that comes out with the
 * exact markup expected. The reply is replaced before the login, so that no earlier request gets
 * the real one.
 */
import { expect, test } from 'vitest'
import { logIn } from '../scripts/visit.ts'
import { useApp } from './app.ts'

const app = useApp()

const bz = `<p onclick="steal()" style="position:fixed">更新：</p><ul><li>更快</li></ul><script>steal()</script><img src="x" onerror="steal()">
  <form action="https://a.cn"><input name="password"></form><a href="javascript:steal()">甲</a><a href="#/pages/user/zx">乙</a><a href="https://a.cn/">丙</a>`

test('release notes are shown formatted, without what could run, send or disguise something', async () => {
  const page = await app.newPhone()
  await page.route('**/version_list/*', (route) => route.fulfill({ json: { code: 1, data: [{ versionNumber: '9.0.0', size: '1M', bz, uurl: '' }] } }))
  await logIn(page, app.url, 'admin')
  await page.goto(`${app.url}/#/pages/user/us`)
  await page.getByText('当前版本').click()
  const notes = page.getByRole('dialog', { name: '发现新版本' }).locator('.notes')
  // The form, script, handlers and inline style are gone. Links keep their text, but only the
  // https one keeps its address and opens in a new tab. The replace removes the line break left
  // between the picture and the links.
  expect((await notes.innerHTML()).replace(/\s*\n\s*/, '')).toBe('<p>更新：</p><ul><li>更快</li></ul><img src="x">'
    + '<a>甲</a><a>乙</a><a href="https://a.cn/" target="_blank" rel="noopener noreferrer">丙</a>')
})
