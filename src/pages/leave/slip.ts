import type { Leave } from '@/shared/kinds/leave'

/** 任职机构, 任职部门 and 担任职务 in one line */
export const positionOf = ({ rzjg, rzbm, drzw }: Pick<Leave, 'rzjg' | 'rzbm' | 'drzw'>) => [rzjg, rzbm, drzw].filter(Boolean).join('/')
