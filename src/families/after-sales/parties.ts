/** The parties to a service, each a firm, an employee or a customer: the field of their name, to which `bm` adds that of their code. The address of their chooser counts from 1. */
export const parties = [['介绍人', 'jsr'], ['设计师', 'sjs'], ['项目经理', 'xmjl'], ['安装师傅', 'azsf']] as const

export const partyChooser = '/pages/aftersaleservice/aftersaleservice_choice'
