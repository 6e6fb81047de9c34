export { OrderLine as default } from '@/families/orders/order-line'
