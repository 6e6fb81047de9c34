import type { PriceTerms } from '@/shared/endpoints/goods-records'

/** What sets the prices of the same goods apart */
export const termsOf = ({ zxjg, fhdd, khmc, xgsj }: PriceTerms) => [khmc, zxjg, fhdd, xgsj && `${xgsj.slice(0, 10)} 起`].filter(Boolean).join(' · ')
