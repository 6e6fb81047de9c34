import type { Browser, Page } from 'playwright-core'
import { preview, type PreviewServer } from 'vite'
import { afterAll, beforeAll } from 'vitest'
import { launchBrowser } from '../scripts/browser.ts'
import { phone } from '../scripts/visit.ts'

/** The built app with its own sample company, for all tests of a file. */
export function useApp() {
  let server: PreviewServer
  let browser: Browser

  beforeAll(async () => {
    server = await preview({ preview: { port: 0 }, logLevel: 'error' })
    browser = await launchBrowser()
  })
  afterAll(async () => {
    await browser?.close()
    await server?.close()
  })

  return {
    get url() {
      return server.resolvedUrls!.local[0]!.replace(/\/$/, '')
    },
    /** A phone of its own, with nothing stored. */
    newPhone: async (): Promise<Page> => (await browser.newContext(phone)).newPage(),
  }
}
