/** The irregularities of attendance, in the order in which every page shows them. Their number is the place from 1 on. */
export const exceptions = [
  { name: '迟到', key: 'belate' },
  { name: '早退', key: 'leaveearly' },
  { name: '缺卡', key: 'lackofcard' },
  { name: '旷工', key: 'absenteeism' },
  { name: '外勤', key: 'work' },
  { name: '加班', key: 'overtime' },
  { name: '请假', key: 'leave' },
] as const

/** How many people an irregularity has */
export const count = (people: object = {}) => Object.keys(people).length
