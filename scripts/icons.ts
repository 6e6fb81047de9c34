// Draws the pictures of the app from the drawings in "art": the logo, the tab bar and the icons of the phone projects.
import { readFileSync } from 'node:fs'
import { launchBrowser } from './browser.ts'

const logo = readFileSync('art/logo.svg', 'utf8')
const tabs: Record<string, string> = JSON.parse(readFileSync('art/tabs.json', 'utf8'))
const browser = await launchBrowser()
const page = await browser.newPage()

async function draw(svg: string, size: number, path: string, omitBackground = true) {
  // The viewport is exactly as large as the drawing, so the screenshot has size × size pixels.
  await page.setViewportSize({ width: size, height: size })
  await page.setContent(`<style>body{margin:0}svg{display:block;width:${size}px;height:${size}px}</style>${svg}`)
  await page.screenshot({ path, omitBackground })
}

await draw(logo, 192, 'public/static/logo.png')
for (const [name, path] of Object.entries(tabs))
  for (const [state, colour, fill] of [[1, '#0b7a6f', '#0b7a6f26'], [2, '#68757b', 'none']] as const)
    await draw(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="${fill}" stroke="${colour}" stroke-width="1.7"
      stroke-linejoin="round" stroke-linecap="round"><path d="${path}"/></svg>`, 72, `public/static/tab_btn_${name}_${state}.png`)

const androidIcons = 'android/app/src/main/res'
/**
 * The wider view of 144 units leaves 24 free on each side, so the drawing keeps to the middle two
 * thirds. The viewBox must stand in logo.svg exactly as written here, or it stays as it is.
 */
const inner = logo.replace(/<rect[^>]*>/, '').replace('viewBox="0 0 96 96"', 'viewBox="-24 -24 144 144"')
for (const [density, size] of [['mdpi', 48], ['hdpi', 72], ['xhdpi', 96], ['xxhdpi', 144], ['xxxhdpi', 192]] as const) {
  for (const name of ['ic_launcher', 'ic_launcher_round']) await draw(logo, size, `${androidIcons}/mipmap-${density}/${name}.png`)
  // An adaptive icon's foreground measures 108 dp against 48 dp for the plain icon, hence 2.25: 48
  // pixels become 108, and 192 become 432.
  await draw(inner, size * 2.25, `${androidIcons}/mipmap-${density}/ic_launcher_foreground.png`)
}
// The page's white background stays in, because an iOS app icon mustn't be transparent.
await draw(logo, 1024, 'ios/App/App/Assets.xcassets/AppIcon.appiconset/AppIcon-512@2x.png', false)

await browser.close()
