import type { Call } from '../calls/call'
import type { Row } from '../company/bill-store'
import type { Company } from '../company/company'
import { perCompany } from '../company/per-company'
import { Refusal } from '../calls/reply'
import type { User } from '../company/records'

interface Notice {
  /** The kind of message, as users read it */
  messageType: string
  messageTitle: string
  /** The sender */
  messageFrom: string
  /** What it says; formatted text in `<p>` */
  messageBody: string
  /** What the answer to a question needs to know */
  subject?: Row
}

/** 系统消息: a notice of the server, or a question of another company */
export interface SystemMessage extends Notice {
  messageId: number
  pubTime: number
  /** Who finds it: a user by their id, or whoever holds this right */
  to: number | string
  /** Who has opened it */
  readers: Set<number>
  /** What was answered to a question, by the first who did */
  answer: '' | '已同意' | '已拒绝'
}

const messages = perCompany((): SystemMessage[] => [])

/** Leaves a message with a user (`to` is their id), or with whoever holds a right. */
export function leaveMessage(company: Company, to: SystemMessage['to'], notice: Notice, pubTime = Date.now()) {
  messages(company).unshift({ ...notice, messageId: company.newId(), pubTime, to, readers: new Set(), answer: '' })
}

type Answer = (call: Call, message: SystemMessage, agrees: boolean) => void

/** What follows from an answer, by the title of the question */
const questions = new Map<string, Answer>()

/** Makes a question of all messages with a title: one of those who find it answers for all. */
export const declareQuestion = (messageTitle: string, answered: Answer) => void questions.set(messageTitle, answered)

const isFor = ({ userId, rights }: User, { to }: SystemMessage) =>
  typeof to === 'number' ? to === userId : rights.some(({ permissionValue }) => permissionValue === to)

/** A question is settled by its answer, any other message once it is opened. */
export function actionOf(message: SystemMessage, { userId }: User): string {
  return questions.has(message.messageTitle) ? message.answer : message.readers.has(userId) ? '已读' : ''
}

/** What a user finds, the newest first */
export const messagesFor = (company: Company, user: User): SystemMessage[] => messages(company).filter((message) => isFor(user, message))

export const unhandledMessages = (company: Company, user: User) => messagesFor(company, user).filter((message) => !actionOf(message, user))

/** Answers a question. The first answer counts. */
export function answerMessage(call: Call, message: SystemMessage, agrees: boolean) {
  const answered = questions.get(message.messageTitle)
  if (!answered) throw new Refusal('此消息不需要处理！')
  if (message.answer) throw new Refusal(`此消息${message.answer}，不能重复处理！`)
  answered(call, message, agrees)
  message.answer = agrees ? '已同意' : '已拒绝'
}
