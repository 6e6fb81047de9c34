import { mayTakePhotos, takePhoto } from '@/phone/camera'
import { toast } from '@/shell/feedback'

/** Takes a photo. There is none when the user changes their mind, or doesn't allow the camera. */
export async function photograph(): Promise<File[]> {
  if (!await mayTakePhotos()) {
    toast('您拒绝了相机授权，请在应用设置中手动打开')
    return []
  }
  const photo = await takePhoto()
  return photo ? [photo] : []
}
