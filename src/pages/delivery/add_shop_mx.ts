export { DeliveryLine as default } from '@/families/deliveries/delivery-line'
