import { randomUUID } from 'node:crypto'

/** What stands before the paths of files where they are served */
export const domain = '/api/files/'

/** Uploaded files, by the path under which they are served: whoever knows it may read the file, so nobody can guess it. */
export class FileStore {
  private files = new Map<string, File>()

  add(file: File): string {
    const path = `${randomUUID()}/${encodeURIComponent(file.name)}`
    this.files.set(path, file)
    return path
  }

  /** In bytes */
  get size(): number { return [...this.files.values()].reduce((sum, file) => sum + file.size, 0) }

  remove(path: string) {
    this.files.delete(path)
  }

  get(path: string) { return this.files.get(path) }
}

/** The file that one of some companies keeps under a path */
export function serveFile(companies: { files: FileStore }[], path: string): Response {
  const file = companies.map(({ files }) => files.get(path)).find(Boolean)
  if (!file) return new Response('', { status: 404 })
  // Uploaded pages and drawings must not run in the app's name.
  const headers = { 'content-type': file.type, 'content-security-policy': 'sandbox', 'x-content-type-options': 'nosniff' }
  return new Response(file, { headers })
}
