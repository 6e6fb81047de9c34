import { shallowReactive } from 'vue'

interface Dialog {
  title: string
  content?: string
  /** Leave out for a dialog that can only be confirmed. */
  cancel?: string
  confirm: string
  answer: (confirmed: boolean) => void
}

interface Sheet {
  title?: string
  choices: string[]
  /** What each choice belongs to; those of a group stand together, below its name. */
  groups?: string[]
  answer: (choice: number | undefined) => void
}

/** What lies over the pages at the moment. */
export const feedback = shallowReactive({
  toast: '',
  /** How many messages there have been: the same one may come again. */
  told: 0,
  /** The last message, until the field that it asks for is touched */
  said: '',
  waiting: '',
  dialogs: [] as Dialog[],
  sheet: undefined as Sheet | undefined,
})

/** How long a toast stays, in milliseconds. */
export const hinttime = 2500

let timer: ReturnType<typeof setTimeout> | undefined

/** Shows a short message; an empty one shows nothing. */
export function toast(message: string) {
  if (!message) return
  clearTimeout(timer)
  feedback.toast = message
  feedback.told++
  feedback.said = message
  timer = setTimeout(() => feedback.toast = '', hinttime)
}

/** A question takes the place of the message before it, which would cover it. */
const clearToast = () => feedback.toast = ''

/** Shows a dialog; after `patience` milliseconds without an answer it counts as confirmed. */
function dialog(options: Omit<Dialog, 'answer'>, patience?: number): Promise<boolean> {
  clearToast()
  return new Promise((resolve) => {
    const shown: Dialog = {
      ...options,
      answer(confirmed) {
        feedback.dialogs = feedback.dialogs.filter((other) => other !== shown)
        resolve(confirmed)
      },
    }
    feedback.dialogs = [...feedback.dialogs, shown]
    if (patience) setTimeout(() => shown.answer(true), patience)
  })
}

/** Asks a question; gives true when the user confirms. */
export const confirm = (title: string, content?: string, texts: { cancel?: string, confirm?: string } = {}, patience?: number) =>
  dialog({ title, content, cancel: '取消', confirm: '确定', ...texts }, patience)

/** Asks whether the user gives up what isn't saved; gives true when they do. */
export const givesUp = (unsaved: string) => confirm('温馨提示', unsaved, { cancel: '继续编辑', confirm: '离开' })

/** Tells something that must be read. */
export const alert = (title: string, content: string, button = '确定') => dialog({ title, content, confirm: button })

/** Offers some choices from below; gives the position of the chosen one. */
export const choose = (choices: string[], title?: string, groups?: string[]): Promise<number | undefined> =>
  new Promise((resolve) => {
    clearToast()
    feedback.sheet = {
      title,
      choices,
      groups,
      answer(choice) {
        feedback.sheet = undefined
        resolve(choice)
      },
    }
  })

/** Covers the screen with a loading mark while something must not be disturbed. */
export async function wait<T>(text: string, work: Promise<T>): Promise<T> {
  feedback.waiting = text
  try {
    return await work
  } finally {
    feedback.waiting = ''
  }
}

/** Closes the dialog that is open, as if the user had cancelled it; false when there is none. */
export function closeDialog(): boolean {
  const asked = feedback.dialogs.at(-1)
  if (feedback.waiting) return true
  if (asked) asked.answer(false)
  else if (feedback.sheet) feedback.sheet.answer(undefined)
  else return false
  return true
}
