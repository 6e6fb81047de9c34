import SoonView from './SoonView.vue'
import { Page as AnyPage } from './page'

/** Stands at every address whose page isn't built yet. */
export class Page extends AnyPage {}
export const view = SoonView
