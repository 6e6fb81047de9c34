/*
 * Finds a Chromium or Chrome on the machine and starts it through Playwright, installing one first
 * when the search finds nothing. The search runs again after an installation, so a file that
 * exists, and not the installer's exit status, decides whether there is a browser to start.
 */
import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { chromium, type Browser } from 'playwright-core'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge']
const elsewhere = ['/Applications/Google Chrome.app/Contents/MacOS/Google Chrome', 'C:/Program Files/Google/Chrome/Application/chrome.exe']

const succeeds = (command: string, ...options: string[]) => {
  try {
    execFileSync(command, options, { stdio: 'inherit' })
    return true
  } catch {
    return false
  }
}

function installed(): string | undefined {
  const folders = (process.env.PATH ?? '').split(process.platform === 'win32' ? ';' : ':')
  const paths = names.flatMap((name) => folders.map((folder) => `${folder}/${name}`))
  // The order is the precedence: CHROME_PATH beats whatever is on the PATH. Unset, it is an empty
  // string, which `path &&` skips; a CHROME_PATH that names no existing file is passed over
  // without a message.
  return [process.env.CHROME_PATH ?? '', ...paths, ...elsewhere, chromium.executablePath()].find((path) => path && existsSync(path))
}

function install() {
  const isRoot = process.getuid?.() === 0
  if (isRoot && existsSync('/usr/bin/apt-get')) {
    console.log('没有找到 Chromium，用 apt-get 安装（含中文字体）…')
    // When either apt-get step fails, the code goes on to Playwright's own installation.
    if (succeeds('apt-get', 'update', '-q') && succeeds('apt-get', 'install', '-yq', '--no-install-recommends', 'chromium', 'fonts-noto-cjk')) return
  }
  console.log('没有找到 Chromium，由 Playwright 安装…')
  succeeds('npx', 'playwright-core', 'install', '--with-deps', 'chromium')
}

/** An installed Chromium or Chrome; one is installed when there is none. */
export async function launchBrowser(): Promise<Browser> {
  if (!installed()) install()
  const executablePath = installed()
  if (!executablePath) throw new Error('需要 Chromium 或 Chrome：请安装，或用 CHROME_PATH 指明它在哪里。')
  return chromium.launch({ executablePath, args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'] })
}
