import { setpushnumber } from './badge'
import { onIos, onPhone } from './platform'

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

/** A message that arrives while the app is open isn't shown by the phone, so the app shows it itself. */
async function show(payload: PushPayload & { aps?: unknown }) {
  if (!(onIos && payload.aps)) {
    const { title, content } = payload
    const id = Date.now() % 2 ** 31
    await (await local()).LocalNotifications.schedule({ notifications: [{ id, title, body: content, extra: payload }] })
  }
  await setpushnumber(payload.number)
}

/** Listens for messages, and reports the one that the user has tapped. */
export async function startPush(tapped: (payload: PushPayload | undefined) => void) {
  if (!onPhone) return
  const { PushNotifications: push } = await remote()
  await push.addListener('registration', ({ value }) => clientId = value)
  await push.addListener('pushNotificationReceived', ({ data }) => show(data))
  await push.addListener('pushNotificationActionPerformed', ({ notification }) => tapped(notification.data))
  await (await local()).LocalNotifications.addListener('localNotificationActionPerformed', ({ notification }) => tapped(notification.extra))
  if ((await push.requestPermissions()).receive === 'granted') await push.register()
}
