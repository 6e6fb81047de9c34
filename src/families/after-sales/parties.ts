/** The parties to a service, each a firm, an employee or a customer: the field of their name, to which `bm` adds that of their code, and the tab in which most of them are found. The address of their chooser counts from 1. */
export const parties = [['介绍人', 'jsr', '往来单位'], ['设计师', 'sjs', '往来单位'], ['项目经理', 'xmjl', '员工'], ['安装师傅', 'azsf', '员工']] as const

export const partyChooser = '/pages/aftersaleservice/aftersaleservice_choice'
