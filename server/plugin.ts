/*
 * Hands requests under /api to a handler built from the server code. For each one handlerOf has
 * Vite load that code, and builds a new handler only where the loaded function differs from the
 * last. The dev server does the loading itself; the preview opens a second Vite server just for
 * this and closes it along with its own.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { createServer, loadEnv, type Connect, type Plugin, type ViteDevServer } from 'vite'

type Handler = (request: IncomingMessage, response: ServerResponse) => Promise<void>

/** Serves the sample back end beside the app, while developing and for the built app. Changed server code starts it afresh. */
export function sampleBackend(): Plugin {
  let handler: Promise<Handler> | undefined
  let made: unknown

  async function handlerOf(loader: ViteDevServer): Promise<Handler> {
    const { createHandler } = await loader.ssrLoadModule('/server/http.ts')
    // Until the code changes, Vite gives back the same function. Nothing is awaited from here to
    // the new handler, so requests that arrive together share one.
    if (made !== createHandler) {
      made = createHandler
      const { SAMPLE_PASSWORD } = loadEnv('', process.cwd(), 'SAMPLE_')
      handler = createHandler({ password: SAMPLE_PASSWORD })
      console.log(`\n  样例公司：企业账号 10001，个人账号 admin、limin、wangqiang、fenxiao、kaoqin、anzhuang，密码 ${SAMPLE_PASSWORD}\n`)
    }
    return handler!
  }

  const answer = (loader: ViteDevServer): Connect.NextHandleFunction => (request, response, next) => {
    handlerOf(loader).then((handle) => handle(request, response)).catch(next)
  }

  return {
    name: 'sample-back-end',
    configureServer(server) {
      server.middlewares.use('/api', answer(server))
      server.httpServer?.once('listening', () => setTimeout(() => handlerOf(server), 300))
    },
    async configurePreviewServer(preview) {
      const loader = await createServer({ server: { middlewareMode: true, hmr: false, ws: false }, appType: 'custom', logLevel: 'error' })
      preview.middlewares.use('/api', answer(loader))
      preview.httpServer.once('close', () => loader.close())
    },
  }
}
