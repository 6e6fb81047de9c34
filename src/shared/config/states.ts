/** Where a bill stands in its workflow, a record in its progress, or an employee in the company. */
export type FlowState = '制订' | '生效' | '待审批' | '跟踪' | '财务审核' | '未完成' | '已完成'
  | '在职' | '离职' | '已开通' | '未开通' | '未发布' | '已发布' | '未处理' | '已处理' | '同意' | '拒绝' | '已过期' | '未结转' | '已结转'

/** `seal` is what has been approved and holds, `red` is trouble. */
type Colour = 'green' | 'red' | 'blue' | 'seal'

/** The colour of a state's tag. */
export const lcztcss: Record<FlowState, Colour> = {
  制订: 'green', 生效: 'seal', 待审批: 'blue', 跟踪: 'blue', 财务审核: 'blue', 未完成: 'green', 已完成: 'seal',
  在职: 'blue', 离职: 'red', 已开通: 'blue', 未开通: 'red',
  未发布: 'green', 已发布: 'seal', 未处理: 'blue', 已处理: 'seal', 同意: 'seal', 拒绝: 'red', 已过期: 'red', 未结转: 'green', 已结转: 'seal',
}
