/** The prices of 销售价格查询 that can be hidden, each by a right of its own */
export const hiddenPrices = [
  { field: 'jzdj', label: '家装单价', right: 'upms:xsjgcx:ycjz' },
  { field: 'gcdj', label: '工程单价', right: 'upms:xsjgcx:ycgc' },
  { field: 'fxdja', label: '分销单价A', right: 'upms:xsjgcx:ycfxa' },
  { field: 'fxdjb', label: '分销单价B', right: 'upms:xsjgcx:ycfxb' },
  { field: 'fxdjc', label: '分销单价C', right: 'upms:xsjgcx:ycfxc' },
  { field: 'fxdjd', label: '分销单价D', right: 'upms:xsjgcx:ycfxd' },
  { field: 'fxdje', label: '分销单价E', right: 'upms:xsjgcx:ycfxe' },
  { field: 'zdxj', label: '最低限价', right: 'upms:xsjgcx:zdxj' },
  { field: 'khdj', label: '客户单价', right: 'upms:xsjgcx:khdj' },
  { field: 'khedj', label: '考核单价', right: 'upms:xsjgcx:khedj' },
] as const
