import { isSame } from '@/core/edited-rows'
import { confirm } from '@/shell/feedback'

/** Somebody else has changed what the user is editing: asks whether they want to see it, with what they have typed put on it. */
export const wantsNewer = (name: string, error: string) =>
  confirm(`${name}已被修改`, `${error}重新读取后，您填写的内容会留在对方没有改过的地方，请核对后再保存。`, { cancel: '暂不读取', confirm: '重新读取' })

/** Puts what was typed on a newer record, wherever that still says what the user had read. */
export function putOn<Fields extends object>(newer: Fields, typed: Fields, before: Partial<Fields>) {
  for (const field of Object.keys(typed) as (keyof Fields)[])
    if (!isSame(typed[field], before[field]) && isSame(newer[field], before[field])) newer[field] = typed[field]
}
