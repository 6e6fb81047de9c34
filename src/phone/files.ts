import type { FilePickerPlugin, PickFilesResult } from '@capawesome/capacitor-file-picker'
import { onPhone } from './platform'

/** What the user picks; nothing when they change their mind. */
async function pick(ask: (picker: FilePickerPlugin) => Promise<PickFilesResult>): Promise<File[]> {
  try {
    const { FilePicker } = await import('@capawesome/capacitor-file-picker')
    const { files } = await ask(FilePicker)
    return await Promise.all(files.map(async ({ blob, webPath, name, mimeType }) =>
      new File([blob ?? await (await fetch(webPath!)).blob()], name, { type: mimeType })))
  } catch {
    return []
  }
}

export const pickFiles = () => pick((picker) => picker.pickFiles())

/** Pictures from the album; 0 sets no limit. */
export const pickPictures = (limit = 0) => pick((picker) => picker.pickImages({ limit }))

/** Opens a document with the app that the phone has for it. */
export async function openDocument(url: string, name: string) {
  if (!onPhone) return void window.open(url, '_blank', 'noopener')
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const { FileViewer } = await import('@capacitor/file-viewer')
  const { path } = await Filesystem.downloadFile({ url, path: name, directory: Directory.Cache })
  await FileViewer.openDocumentFromLocalPath({ path: path! })
}
