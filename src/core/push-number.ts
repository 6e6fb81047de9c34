import { setpushnumber } from '@/phone/badge'
import { waiting } from '@/shell/stack'
import { post } from './request'

/** Shows on the app's icon how much is waiting for the user; without an answer the number stays. */
export async function getpushnumber() {
  const reply = await post('newsall', { type: 5 })
  if (reply.ok) await setpushnumber(reply.data.pushNumer)
}

export const messageCentre = '/pages/xiaoxi/xiaoxi'

/** Shows on the tab 消息 how many to-dos are open. */
export async function countToDos() {
  const reply = await post('newsall', { type: 1 })
  if (reply.ok) waiting.set(messageCentre, Number(reply.data.info))
}
