import type { AttendanceGroup, AttendancePlace } from './endpoints/attendance'

/** The lists of a group: entry after entry those of its places belong together, and those of its networks. */
interface GroupLists {
  kqdd: AttendancePlace[]
  dkfw: string[]
  longitude: string[]
  latitude: string[]
  wifi: string[]
  bssid: string[]
}

export const placeLists = ['kqdd', 'dkfw', 'longitude', 'latitude'] as const
export const networkLists = ['wifi', 'bssid'] as const

/** 考勤组 with its lists as such: so an editor and the server hold it. */
export type OpenGroup = Omit<AttendanceGroup, keyof GroupLists> & GroupLists

export const newGroup = (): OpenGroup => ({
  id: '', mc: '', fzr: '', kqzd: '固定制', bcmc: '1天1次上下班', sbsj1: '', xbsj1: '', sbsj2: '', xbsj2: '', sbsj3: '', xbsj3: '', xxsjc: '', xxsjd: '',
  kqrq: '', zdpx: '', kqdd: [], dkfw: [], longitude: [], latitude: [], wifi: [], bssid: [], dktj: 1, wqdk: 1, dkxbz: 0, dkxpz: 0, sspz: 0, bz: '',
})

/** A list that has come as text; that of a group without any is empty text. */
export const listOf = <T = string>(text: string): T[] => text ? JSON.parse(text) : []

/** iPhones leave out the leading zeros of a BSSID. */
const withZeros = (bssid: string) => bssid.split(':').map((part) => part.padStart(2, '0')).join(':')

/** Whether a phone is connected to one of a group's networks */
export const hasNetwork = ({ bssid }: AttendanceGroup, connected: string): boolean =>
  connected !== '' && listOf(bssid).map(withZeros).includes(withZeros(connected))
