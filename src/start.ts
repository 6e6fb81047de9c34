import { onBackKey } from '@/phone/app'
import { startPush, type PushPayload } from '@/phone/push'
import { openStore, read, remove } from '@/phone/store'
import { anewlogin } from '@/core/request'
import { toast } from '@/shell/feedback'
import { open, pressBack, startStack } from '@/shell/stack'

/** What a tapped notification opens, by its type. */
const notified: Record<string, string> = {
  2: '/pages/news/add_news', 3: '/pages/task/add_task', 4: '/pages/aftersaleservice/add_aftersaleservice',
}

function openNotified(payload: PushPayload | undefined) {
  if (payload?.type === '1') open('/pages/todoList/todoList')
  else if (payload && notified[payload.type]) open(notified[payload.type], { id: payload.id })
}

/** Renews the session of the last run unseen, unless the user had logged out. Without one the first page sees to it. */
async function renewSession() {
  if (read('wllogout')) await remove('userinfo')
  else if (read('userinfo') && read('logininfo')) anewlogin()
}

export async function startApp() {
  window.addEventListener('unhandledrejection', ({ reason }) => {
    console.error(reason)
    toast('操作失败，请重试')
  })
  await openStore()
  await renewSession()
  onBackKey(pressBack)
  await startStack()
  // A notification that started the app opens its page above the first one.
  startPush(openNotified)
}
