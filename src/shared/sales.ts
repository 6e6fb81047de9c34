export const orders = ['dinhuo', 'costdinhuo'] as const
/** Goods that went out to customers, and goods that came back: entered with their money or by quantities alone, they count alike. */
export const deliveries = ['delivery', 'amountdelivery'] as const
export const returns = ['returndetail', 'amountreturndetail'] as const
/** Goods that came in from suppliers */
export const storages = ['entrybank', 'amountentrybank'] as const
