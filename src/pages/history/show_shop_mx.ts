export { default } from './add_shop_mx'
