import { showImagePreview } from 'vant'
// A function call brings no styles with it, as a tag in a template does.
import 'vant/es/image-preview/style/index'
import { overlay } from '@/shell/stack'

/** Shows pictures over the whole screen, beginning with one of them; the back key closes them. */
export function showPictures(images: string[], startPosition = 0) {
  const preview = showImagePreview({ images, startPosition, closeable: true, onClose: () => release() })
  const release = overlay(() => preview.close())
}
