export { QuantityDeliveryLine as default } from '@/families/deliveries/delivery-line'
