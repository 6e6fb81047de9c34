const longestSide = 2048
const quality = 0.5

/** A smaller copy of a picture; other files, and pictures that the browser can't read, stay as they are. */
export async function compress(file: File): Promise<File> {
  if (!file.type.startsWith('image/') || file.type === 'image/gif') return file
  try {
    const picture = await createImageBitmap(file)
    const scale = Math.min(1, longestSide / Math.max(picture.width, picture.height))
    const canvas = document.createElement('canvas')
    canvas.width = picture.width * scale
    canvas.height = picture.height * scale
    canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height)
    const smaller = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality))
    if (!smaller || smaller.size >= file.size) return file
    return new File([smaller], file.name.replace(/\.\w+$/, '.jpg'), { type: smaller.type })
  } catch {
    return file
  }
}
