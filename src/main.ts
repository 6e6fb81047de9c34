import { createApp } from 'vue'
import { startApp } from './start'
import App from './shell/App.vue'
import './theme.css'

await startApp()
createApp(App).mount('#app')
