import { onPhone } from './platform'

/** Asks for the camera where the phone wants that; false when the user has refused it. */
export async function mayTakePhotos(): Promise<boolean> {
  if (!onPhone) return true
  const { Camera } = await import('@capacitor/camera')
  return (await Camera.requestPermissions({ permissions: ['camera'] })).camera !== 'denied'
}

/** Takes a photo; none when the user changes their mind. A browser offers its camera or a file. */
export async function takePhoto(): Promise<File | undefined> {
  if (!onPhone) return choose()
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera')
  try {
    const photo = await Camera.getPhoto({ source: CameraSource.Camera, resultType: CameraResultType.Uri, quality: 80 })
    const blob = await (await fetch(photo.webPath!)).blob()
    return new File([blob], `${Date.now()}.${photo.format}`, { type: blob.type })
  } catch {
    return
  }
}

function choose(): Promise<File | undefined> {
  return new Promise((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*' })
    input.setAttribute('capture', 'environment')
    input.onchange = () => resolve(input.files?.[0])
    input.oncancel = () => resolve(undefined)
    input.click()
  })
}
