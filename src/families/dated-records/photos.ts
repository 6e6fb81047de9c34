import { compress } from '@/components/attachments/compress'
import { photograph } from '@/components/attachments/photograph'
import type { Endpoint } from '@/shared/endpoints'
import type { Id } from '@/shared/id'
import { change, upload, type Wish } from '@/core/request'
import { pickPictures } from '@/phone/files'
import { choose, toast } from '@/shell/feedback'
import { Model } from '@/shell/model'
import type { Page } from '@/shell/page'

export interface Photo {
  /** Where the page finds it */
  url: string
  /** What was picked, until the server has it */
  file?: File
  /** The server's id, once it has it */
  id?: Id
}

/**
 * Photos of something that is being entered. Those that are new go out with it, all in one upload:
 * `photos.picked.length ? photos.send(endpoint, fields, wish) : change(plainEndpoint, body, wish)`.
 * `PhotoStrip` draws them.
 */
export class Photos extends Model {
  list: Photo[] = []
  private host: Pick<Page, 'act'>
  private removed?: (photo: Photo) => void

  /** `removed` is told of photos that the server had. */
  constructor(host: Pick<Page, 'act'>, removed?: (photo: Photo) => void) {
    super()
    this.host = host
    this.removed = removed
  }

  get picked() { return this.list.flatMap(({ file }) => file ?? []) }

  private async take(cameraOnly: boolean): Promise<File[]> {
    const source = cameraOnly ? 0 : await choose(['拍照', '相册'], '添加照片')
    if (source === undefined) return []
    return source === 1 ? pickPictures() : photograph()
  }

  async add(cameraOnly = false) {
    const taken = await this.take(cameraOnly)
    // What they belong to isn't sent before they are ready.
    return this.host.act(async () => {
      const files = await Promise.all(taken.map(compress))
      this.list.push(...files.map((file) => ({ file, url: URL.createObjectURL(file) })))
    })
  }

  /** Takes a photo away; one that the server has is deleted there at once, or stays. */
  remove(photo: Photo) {
    return this.host.act(async () => {
      if (photo.id) {
        const reply = await change('attachment_remove', { ids: photo.id })
        if (!reply.ok) return toast(reply.error)
        this.removed?.(photo)
      } else URL.revokeObjectURL(photo.url)
      this.list = this.list.filter(({ url }) => url !== photo.url)
    })
  }

  /** Shows these photos, and forgets what else was picked. */
  fill(photos: Photo[]) {
    for (const photo of this.list) if (photo.file && !photos.includes(photo)) URL.revokeObjectURL(photo.url)
    this.list = [...photos]
  }

  /** `texts` are those that the server wants in the address. */
  send<E extends Endpoint>(endpoint: E, fields: Record<string, string | number>, wish: Wish, texts?: Record<string, string>) {
    const { picked } = this
    const files = Object.fromEntries(picked.map((file, index) => [`image${index}`, file]))
    return upload(endpoint, files, { ...fields, filenumer: picked.length }, wish, texts)
  }
}
