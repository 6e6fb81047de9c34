import { onPhone } from './platform'

async function contents(files: { blob?: Blob, webPath?: string, name: string, mimeType: string }[]): Promise<File[]> {
  return Promise.all(files.map(async ({ blob, webPath, name, mimeType }) =>
    new File([blob ?? await (await fetch(webPath!)).blob()], name, { type: mimeType })))
}

/** Lets the user pick files; none when they change their mind. */
export async function pickFiles(types?: string[]): Promise<File[]> {
  try {
    const { FilePicker } = await import('@capawesome/capacitor-file-picker')
    return await contents((await FilePicker.pickFiles({ types })).files)
  } catch {
    return []
  }
}

/** Lets the user pick pictures from the album. */
export async function pickPictures(limit = 0): Promise<File[]> {
  try {
    const { FilePicker } = await import('@capawesome/capacitor-file-picker')
    return await contents((await FilePicker.pickImages({ limit })).files)
  } catch {
    return []
  }
}

/** Opens a document with the app that the phone has for it. */
export async function openDocument(url: string, name: string) {
  if (!onPhone) return void window.open(url, '_blank', 'noopener')
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const { FileViewer } = await import('@capacitor/file-viewer')
  const { path } = await Filesystem.downloadFile({ url, path: name, directory: Directory.Cache })
  await FileViewer.openDocumentFromLocalPath({ path: path! })
}
