import type { IncomingMessage, ServerResponse } from 'node:http'
import { Readable } from 'node:stream'
import type { ReadableStream } from 'node:stream/web'
import { createBackend } from './backend'
import { newCompany } from './data/company'

/** The sample back end as a handler of a web server's requests. */
export function createHandler(settings: { password?: string }) {
  const backend = createBackend(newCompany(settings.password))
  return async (request: IncomingMessage, response: ServerResponse) => {
    const { method = 'GET', headers } = request
    const answer = await backend.fetch(new Request(`http://localhost/api${request.url}`, {
      method,
      headers: headers as Record<string, string>,
      body: method === 'GET' ? undefined : Readable.toWeb(request) as BodyInit,
      // @ts-expect-error -- Node asks for it with a streamed body, the browser's types don't know it
      duplex: 'half',
    }))
    response.writeHead(answer.status, Object.fromEntries(answer.headers))
    if (answer.body) Readable.fromWeb(answer.body as ReadableStream).pipe(response)
    else response.end()
  }
}
