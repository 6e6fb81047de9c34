/** Uploaded files, by the path under which they are served. */
export class FileStore {
  private files = new Map<string, File>()

  add(id: number, file: File): string {
    const path = `${id}/${encodeURIComponent(file.name)}`
    this.files.set(path, file)
    return path
  }

  /** In bytes */
  get size(): number { return [...this.files.values()].reduce((sum, file) => sum + file.size, 0) }

  remove(path: string) {
    this.files.delete(path)
  }

  serve(path: string): Response {
    const file = this.files.get(path)
    if (!file) return new Response('', { status: 404 })
    // Uploaded pages and drawings must not run in the app's name.
    const headers = { 'content-type': file.type, 'content-security-policy': 'sandbox', 'x-content-type-options': 'nosniff' }
    return new Response(file, { headers })
  }
}
