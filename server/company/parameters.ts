import type { Company } from './company'

/** The values of an option list */
export const valuesOf = ({ parameters }: Pick<Company, 'parameters'>, list: unknown): string[] =>
  parameters.filter(({ ls }) => ls === list).map(({ mc }) => mc)

export const grades = '商品等级'
/** The first choice among the grades of goods, whatever it is called: it alone is kept in stock. */
export const bestGrade = (company: Pick<Company, 'parameters'>) => valuesOf(company, grades)[0]
