export { ReturnLine as default } from '@/families/returns/return-line'
