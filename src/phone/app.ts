import { onIos, onPhone } from './platform'

const plugin = () => import('@capacitor/app')

/** Reports the phone's own back key. */
export async function onBackKey(pressed: () => void) {
  if (onPhone) await (await plugin()).App.addListener('backButton', pressed)
}

/** Leaves the app. A browser's window stays open: there is nothing to quit. */
export async function quit() {
  if (onPhone) await (await plugin()).App.exitApp()
}

/** Whether another app is installed, by its address scheme (iOS) or package (Android). */
export async function isInstalled(app: { scheme: string, package: string }): Promise<boolean> {
  if (!onPhone) return false
  const { AppLauncher } = await import('@capacitor/app-launcher')
  return (await AppLauncher.canOpenUrl({ url: onIos ? app.scheme : app.package })).value
}
