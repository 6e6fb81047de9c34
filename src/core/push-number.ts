import { setpushnumber } from '@/phone/badge'
import { post } from './request'

/** Shows on the app's icon how much is waiting for the user; without an answer the number stays. */
export async function getpushnumber() {
  const reply = await post('newsall', { type: 5 })
  if (reply.ok) await setpushnumber(reply.data.pushNumer)
}
