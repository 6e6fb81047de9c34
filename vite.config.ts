import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import components from 'unplugin-vue-components/vite'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import { sampleBackend } from './server/plugin.ts'

const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'))
const libraries = Object.keys(dependencies).filter((name) => !/@capacitor\/(android|ios)$/.test(name))
const vant = 'node_modules/vant/es'
const vantStyles = readdirSync(vant).filter((name) => existsSync(`${vant}/${name}/style/index.mjs`)).map((name) => `vant/es/${name}/style/index`)

/** The icons come inside a style sheet, where they would hold up the first page by a third of its size: as a file they arrive beside it. */
const iconFile: Plugin = {
  name: 'icon-file',
  apply: 'build',
  enforce: 'pre',
  transform(code, id) {
    const [data, font] = /data:font\/woff2;[^,]*,([^)]+)/.exec(id.includes('vant/es/icon/') ? code : '') ?? []
    if (!data) return
    const file = this.emitFile({ type: 'asset', name: 'icons.woff2', source: Buffer.from(font!, 'base64') })
    return code.replace(data, `__VITE_ASSET__${file}__`)
  },
}

/** The name of the app stands above its style sheets, which would otherwise hold it back until they are there. */
const stylesAtEnd: Plugin = {
  name: 'styles-at-end',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(html) {
      const sheets = / *<link rel="stylesheet".*\n/g
      return html.replace(sheets, '').replace(/ *<\/body>/, (end) => html.match(sheets)!.join('') + end)
    },
  },
}

export default defineConfig({
  base: './',
  // Two servers at a time need a cache each.
  cacheDir: process.env.VITE_CACHE ?? 'node_modules/.vite',
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  plugins: [
    vue({ features: { optionsAPI: false } }),
    components({ dts: 'src/components.d.ts', dirs: [], resolvers: [VantResolver()] }),
    sampleBackend(),
    iconFile,
    stylesAtEnd,
  ],
  // All libraries at once: one found later would reload the page under the user's hands.
  optimizeDeps: { include: [...libraries, 'vant/es', ...vantStyles] },
  server: { host: '127.0.0.1' },
  preview: { host: '127.0.0.1' },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 1000,
    // What is always needed together comes together: on a phone each further file costs a way to the server and back.
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: 'start', test: /modulepreload-polyfill|src\/((main|start)\.ts|shell\/(?!all-pages|TabBar|AppScreen|[Ss]oon)|pages\/(guide\/judge|login\/login)\.)/, priority: 2 },
            { name: 'families', test: /src\/(families|components|core|shared)\//, priority: 1 },
          ],
        },
      },
    },
  },
  test: {
    server: { deps: { inline: ['vant'] } },
    projects: [
      { extends: true, test: { name: 'unit', environment: 'happy-dom', include: ['src/**/*.test.ts', 'server/**/*.test.ts'], setupFiles: 'tests/clock.ts', testTimeout: 20_000, hookTimeout: 20_000 } },
      { extends: true, test: { name: 'browser', environment: 'node', include: ['tests/*.test.ts'], testTimeout: 60_000, hookTimeout: 60_000 } },
    ],
  },
})
