export { QuantityReturnLine as default } from '@/families/returns/return-line'
