export { GoodsChooser as default } from '@/families/goods/choose-goods'
