export { ShowOrderLine as default } from '@/families/orders/order-line'
