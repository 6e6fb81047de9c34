// Everything that must hold before a change lands: types, rules, tests, the build, and the built app in a real browser.
import { spawnSync } from 'node:child_process'
import { launchBrowser } from './browser.ts'

const steps = [
  ['类型', 'vue-tsc --noEmit'],
  ['规则', 'oxlint --deny-warnings'],
  ['测试', 'vitest run --project unit'],
  ['构建', 'vite build --logLevel warn'],
  ['浏览器', 'vitest run --project browser'],
] as const

for (const [name, command] of steps) {
  console.log(`\n== ${name}：${command}`)
  if (name === '浏览器') await (await launchBrowser()).close()
  const started = Date.now()
  const { status } = spawnSync(command, { shell: true, stdio: 'inherit' })
  if (status !== 0) {
    console.error(`\n${name}没有通过。`)
    process.exit(status ?? 1)
  }
  console.log(`${name}通过，${Math.round((Date.now() - started) / 100) / 10} 秒`)
}
