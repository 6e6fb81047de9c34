import { createApp } from 'vue'
import { startApp } from './start'
import Judge from '@/pages/guide/judge'
import JudgeView from '@/pages/guide/judge.vue'
import Login from '@/pages/login/login'
import LoginView from '@/pages/login/login.vue'
import App from '@/shell/App.vue'
import { firstPages } from '@/shell/pages'

// Whoever opens the app sees one of these first: no further file stands in the way.
firstPages['/pages/guide/judge'] = { Page: Judge, view: JudgeView }
firstPages['/pages/login/login'] = { Page: Login, view: LoginView }

// Not awaited here: the first page's own file waits until this one has run.
startApp().then(() => {
  createApp(App).mount('#app')
  // While the user looks at the first page, what all others need arrives.
  setTimeout(() => import('./shell/all-pages'), 500)
})
