import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { findBrowser } from './browser.mjs'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Node.js 20.19 or newer is required, but this is ${process.version}.`)
  process.exit(1)
}

export const run = (command, args, options = {}) =>
  spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32', ...options })
    .status === 0

/** Installs the npm packages if they are missing or older than package-lock.json. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs)
    return
  console.log('Installing npm packages …')
  if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel', 'error'])) process.exit(1)
}

/** Installs a package with apt-get, if possible. Returns true on success. */
function installSystemPackage(name) {
  if (process.getuid?.() !== 0 || spawnSync('apt-get', ['--version']).error) return false
  const quiet = {
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    stdio: ['ignore', 'ignore', 'inherit'],
  }
  run('apt-get', ['update', '-q'], quiet)
  return run('apt-get', ['install', '-qy', name], quiet)
}

/** Installs Chromium, which runs the browser tests and renders the app icons, unless there is a browser already. */
export function installBrowser() {
  if (!findBrowser()) {
    console.log('No Chromium, Chrome or Edge found. Installing Chromium …')
    installSystemPackage('chromium')
    // If apt-get can't install it, Playwright downloads a copy, which it also finds by itself.
    if (!findBrowser() && !run('npx', ['playwright-core', 'install', 'chromium'])) {
      console.error(
        'Chromium could not be installed. Install Chromium or Chrome, or set CHROME_PATH.',
      )
      process.exit(1)
    }
  }
  // Without a Chinese font on Linux, Chinese texts have no width, and tests can't tap them.
  if (spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout !== '') return
  console.log('No Chinese font found. Installing one …')
  if (!installSystemPackage('fonts-wqy-microhei'))
    console.warn('The font could not be installed. The browser will not show Chinese texts.')
}
