import { scan } from '@/phone/scanner'
import { toast } from '@/shell/feedback'
import { open } from '@/shell/stack'

/** What a scanned code says about a web page that waits for its user */
function connectionIn(code: string): unknown {
  try {
    return JSON.parse(code)?.pageConnection
  } catch {
    return
  }
}

/** Scans the code of a web page, to sign in there. */
export async function scanLogin() {
  const code = await scan()
  if (!code) return
  const pageConnection = connectionIn(code)
  if (!pageConnection) return toast('未能识别!')
  return open('/pages/scanQrcode/confirm', { pageConnection })
}
