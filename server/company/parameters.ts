import type { Company } from './company'

/** The values of an option list */
export const valuesOf = ({ parameters }: Pick<Company, 'parameters'>, list: unknown): string[] =>
  parameters.filter(({ ls }) => ls === list).map(({ mc }) => mc)
