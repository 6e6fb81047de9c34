import { setpushnumber } from './badge'
import { onAndroid, onPhone } from './platform'

export interface PushPayload {
  /** "1" to-do item, "2" announcement, "3" task, "4" service bill */
  type: string
  /** The announcement, task or service bill */
  id: string
  title: string
  content: string
  /** The count on the app's icon */
  number: string | number
}

const remote = () => import('@capacitor/push-notifications')
const local = () => import('@capacitor/local-notifications')

let clientId = ''

/** Where the server reaches this phone; empty until the phone has registered, and in a browser. */
export const pushClientId = () => clientId

interface Message {
  title?: string
  body?: string
  /** `aps` marks what Apple's service has delivered. */
  data: PushPayload & { aps?: unknown }
}

/** A message arrives while the app is open. The phone shows those with a text of their own; the others the app has to show. */
async function show({ title, body, data }: Message) {
  if (!title && !body && !data.aps) {
    const id = Date.now() % 2 ** 31
    await (await local()).LocalNotifications.schedule({ notifications: [{ id, title: data.title, body: data.content, extra: data }] })
  }
  await setpushnumber(data.number)
}

/** What the app's own part on Android tells */
interface PushSetup { check(): Promise<{ complete: boolean }> }

/** Without the push service's settings in the build, Android would close the app as soon as it registers. */
async function mayRegister(): Promise<boolean> {
  if (!onAndroid) return onPhone
  const { registerPlugin } = await import('@capacitor/core')
  return (await registerPlugin<PushSetup>('PushSetup').check()).complete
}

/** Listens for messages, and reports the one that the user has tapped. */
export async function startPush(tapped: (payload: PushPayload | undefined) => void) {
  if (!await mayRegister()) return
  const { PushNotifications: push } = await remote()
  await push.addListener('registration', ({ value }) => clientId = value)
  await push.addListener('pushNotificationReceived', show)
  await push.addListener('pushNotificationActionPerformed', ({ notification }) => tapped(notification.data))
  await (await local()).LocalNotifications.addListener('localNotificationActionPerformed', ({ notification }) => tapped(notification.extra))
  if ((await push.requestPermissions()).receive === 'granted') await push.register()
}
