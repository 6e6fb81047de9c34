export { default } from './add_part_mx'
