import { toast } from '@/shell/feedback'
import { onPhone } from './platform'

/** A browser's scanner would open without a camera as well, and never close. */
async function hasCamera(): Promise<boolean> {
  if (onPhone) return true
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true })
    for (const track of stream.getTracks()) track.stop()
    return true
  } catch {
    return false
  }
}

/** Reads one QR or bar code with the camera; nothing when the user closes the scanner or refuses the camera. */
export async function scan(): Promise<string | undefined> {
  if (!await hasCamera()) {
    toast('没有可用的摄像头')
    return
  }
  const { CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint } = await import('@capacitor/barcode-scanner')
  try {
    const { ScanResult } = await CapacitorBarcodeScanner.scanBarcode({
      hint: CapacitorBarcodeScannerTypeHint.ALL,
      scanInstructions: '将二维码或条码放入框内',
    })
    return ScanResult || undefined
  } catch {
    return
  }
}
