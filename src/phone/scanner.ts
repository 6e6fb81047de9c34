/** Reads one QR or bar code with the camera; nothing when the user closes the scanner or refuses the camera. */
export async function scan(): Promise<string | undefined> {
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
